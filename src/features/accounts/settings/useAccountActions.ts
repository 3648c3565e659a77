import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { deleteMyAccount } from '@/core/api/account';
import { failureText, isRefusal } from '@/core/api/request/errors';
import { useCommand, useLane } from '@/core/commands/commands';
import { inTime } from '@/core/commands/inTime';
import { currentSessionEpoch, getAuthIdentity, useAuthIdentity } from '@/core/session/identity';
import { SIGN_OUT_TIMEOUT_MS, useSignOut } from '@/core/session/signOut';
import { clearPostDraftsOf } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { resetSocialAuthSessionInFlight } from '../providers/socialAuth';

type AccountAction = 'signOut' | 'deleteAccount';
type AccountStatus = 'idle' | 'signingOut' | 'deletingAccount';

/** Signing out and deleting the account: each asks first, and at most one of them runs. */
export function useAccountActions(showToast: (message: string) => void) {
  const router = useRouter();
  const { t } = useTranslation('me');
  const signOutOfSession = useSignOut();
  const [dialog, setDialog] = useState<AccountAction | null>(null);
  const lane = useLane();
  const { isAuthenticated } = useAuthIdentity();
  const mayBeDeleted = useRef(false);

  const leave = () => {
    // Not with a session that ends unasked, as after an update: its user's drafts wait for their return.
    const { identity, formerIdentity } = getAuthIdentity();
    void clearPostDraftsOf(identity ?? formerIdentity);
    resetSocialAuthSessionInFlight();
    setDialog(null);
    // With this screen, everything that lies under it closes.
    router.dismissTo(APP_ROUTES.world);
    router.replace(APP_ROUTES.auth);
  };
  const stay = (reason: string) => {
    setDialog(null);
    showToast(reason);
  };

  // An account may be deleted although the answer was lost or is still on its way. Its session then ends by itself, and
  // the next user must not be led back here.
  const leaveIfDeleted = useEffectEvent(() => {
    if (mayBeDeleted.current) leave();
  });
  useEffect(() => {
    if (!isAuthenticated) leaveIfDeleted();
  }, [isAuthenticated]);

  const signOut = useCommand(
    async () => {
      try {
        await signOutOfSession();
      } catch {
        return stay(t('settings.signOutError'));
      }
      leave();
    },
    { lane },
  );

  const deleteAccount = useCommand(
    async () => {
      const { identity, sessionEpoch } = getAuthIdentity();
      const wasInDoubt = mayBeDeleted.current;
      mayBeDeleted.current = true;
      try {
        await inTime(deleteMyAccount(), SIGN_OUT_TIMEOUT_MS);
      } catch (error) {
        mayBeDeleted.current = wasInDoubt || !isRefusal(error);
        return stay(failureText(error, t('settings.deleteAccountError')));
      }
      // A link may have closed this screen, and somebody else may have signed in by now.
      void clearPostDraftsOf(identity);
      if (sessionEpoch !== currentSessionEpoch()) return;
      await signOutOfSession({ accountDeleted: true }).catch(() => undefined);
    },
    { lane },
  );

  const status: AccountStatus =
    signOut.running.size > 0 ? 'signingOut' : deleteAccount.running.size > 0 ? 'deletingAccount' : 'idle';
  const change = (next: AccountAction | null) => {
    if (status === 'idle') setDialog(next);
  };

  return { status, dialog, ask: change, closeDialog: () => change(null), signOut, deleteAccount };
}
