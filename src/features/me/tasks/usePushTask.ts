/*
 * Turns a press into a push registration, tells the outcome by toast and, on success, informs the
 * caller. When permission can't be asked for again, it opens the system settings and tries once
 * more when the app becomes active. A ref links the two halves: the press sets it, and the return,
 * disabling or unmounting clears it.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { resolveNativePushDevice, type PushPermissionMode } from '@/features/inbox/shared/nativePushDevice';
import { registerNativePushDevice } from '@/features/inbox/shared/registerNativePushDevice';
import { useTranslation } from '@/i18n/i18n';
import { openSystemSettings } from '@/navigation/links/openDeeplink';
import { appState } from '@/platform/app/appState';

/** Each outcome is named as its toast. */
async function turnOnPushes(mode: PushPermissionMode) {
  const result = await resolveNativePushDevice(mode);
  switch (result.status) {
    case 'resolved':
      // Both handlers sit in one `then`, so a rejected registration becomes an outcome with a
      // toast of its own.
      return registerNativePushDevice(result.device).then(
        () => 'pushRegistered' as const,
        () => 'pushRegisterFailed' as const,
      );
    case 'permission_denied':
      return result.canAskAgain ? 'pushPermissionRequired' : 'pushPermissionSettings';
    case 'unsupported':
      return 'pushUnsupported';
    case 'failed':
      return 'pushRegisterFailed';
  }
}

interface PushTaskOptions {
  enabled: boolean;
  showToast(message: string): void;
  onRegistered(): Promise<void>;
}

/** Gives the press of the notification task. Whoever has refused for good goes to the system's settings and back. */
export function usePushTask({ enabled, showToast, onRegistered }: PushTaskOptions): () => Promise<void> {
  const { t } = useTranslation('tasks');
  const isInSettings = useRef(false);

  const run = async (mode: PushPermissionMode) => {
    const outcome = await turnOnPushes(mode);
    showToast(t(`tasks.toasts.${outcome}`));
    if (outcome === 'pushRegistered') await onRegistered();
    return outcome;
  };

  // An effect event sees the latest callbacks and texts, so the subscription depends on `enabled`
  // alone.
  const checkAfterSettings = useEffectEvent(() => void run('granted-only'));
  useEffect(() => {
    if (!enabled) return undefined;
    let lastPhase = appState.current();
    const stop = appState.subscribe((phase) => {
      const hasReturned = phase === 'active' && lastPhase !== 'active';
      // Noted before the early exit, or the next change would be compared with an outdated phase.
      lastPhase = phase;
      if (!hasReturned || !isInSettings.current) return;
      // Cleared first, so that later returns don't repeat the check.
      isInSettings.current = false;
      checkAfterSettings();
    });
    return () => {
      stop();
      isInSettings.current = false;
    };
  }, [enabled]);

  return async () => {
    if ((await run('request-if-needed')) !== 'pushPermissionSettings') return;
    // Set before the settings open, because the app may leave the foreground before that promise
    // settles.
    isInSettings.current = true;
    // The toast has said where to go, so the user can still get there by hand.
    await openSystemSettings().catch((error: unknown) =>
      console.warn('[tasks] failed to open the system settings', error),
    );
  };
}
