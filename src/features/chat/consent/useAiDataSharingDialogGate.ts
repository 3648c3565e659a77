import { useIsFocused, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { APP_ROUTES } from '@/navigation/routes';
import { keyboard } from '@/platform/text/keyboard';
import { useAiDataSharingStore } from './aiDataSharingStore';

export function useAiDataSharingDialogGate() {
  const router = useRouter();
  const hydrate = useAiDataSharingStore((state) => state.hydrate);
  useEffect(() => void hydrate(), [hydrate]);
  // A link may take the user elsewhere before the dialog has opened, and then nobody would ever decide.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) consentNow().decline();
  }, [isFocused]);

  /** True if the user has consented or does so now. While the dialog is open for one action, others get false. */
  const ensureAiDataSharingAccepted = async (): Promise<boolean> => {
    await hydrate();
    const { accepted, activeRequest, beginRequest } = consentNow();
    if (accepted || activeRequest) return accepted;
    const decision = beginRequest();
    // It would cover the dialog's buttons.
    keyboard.dismiss();
    router.push(APP_ROUTES.aiDataSharingDialog);
    return decision;
  };
  return { ensureAiDataSharingAccepted };
}

const consentNow = () => useAiDataSharingStore.getState();
