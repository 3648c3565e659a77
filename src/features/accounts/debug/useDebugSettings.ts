import { useEffect, useState } from 'react';
import { failureText } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import { isValidApiBaseUrl, useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { useTranslation } from '@/i18n/i18n';
import { updates } from '@/platform/app/updates';

/** Restarts the app from the bundle that runs now. */
export const reloadApp = (): Promise<void> => updates.reload();

/** The settings as the screen edits them. They count only once they are confirmed, which restarts the app. */
export function useDebugSettings(showToast: (message: string) => void) {
  const { t } = useTranslation('me');
  const draft = useDebugSettingsStore();
  const [isRestarting, setIsRestarting] = useState(false);
  const [isHotfixBusy, setIsHotfixBusy] = useState(false);

  // What was left unconfirmed on an earlier visit is dropped.
  useEffect(() => useDebugSettingsStore.getState().resetDraft(), []);

  const confirm = useCommand(async () => {
    if (isRestarting || isHotfixBusy) return;
    if (!isValidApiBaseUrl(draft.draftApiBaseUrl)) {
      return showToast(t('settings.debug.invalidApiAddress'));
    }
    setIsRestarting(true);
    try {
      await draft.saveDraft();
      await reloadApp();
    } catch (error) {
      showToast(failureText(error, t('settings.debug.applyError')));
      setIsRestarting(false);
    }
  });

  return {
    isEnabled: draft.draftDebugEnabled,
    setEnabled: draft.setDraftDebugEnabled,
    apiBaseUrl: draft.draftApiBaseUrl,
    setApiBaseUrl: draft.setDraftApiBaseUrl,
    isRestarting,
    isLocked: isRestarting || isHotfixBusy,
    setIsHotfixBusy,
    confirm,
  };
}
