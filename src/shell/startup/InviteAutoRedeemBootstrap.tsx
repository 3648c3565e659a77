import { useEffect, useRef } from 'react';
import { redeemInviteCode } from '@/core/api/redeemInviteCode';
import { useAuthIdentity } from '@/core/session/identity';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { resolveAutoRedeemAction } from './inviteAutoRedeem';

/** Redeems an invite code that arrived before the sign-in, as soon as a user is signed in. */
export function InviteAutoRedeemBootstrap() {
  const { initialized, isAuthenticated, identity } = useAuthIdentity();
  const { inviteCode, hasHydrated, hydrate, clearInviteCode } = usePendingActivationInviteStore();
  const inviteGranted = useActivationTaskResultStore((state) => state.taskResult?.inviteGranted ?? false);
  const attempt = useRef<{ identity: string | null; code: string } | null>(null);

  useEffect(() => void hydrate(), [hydrate]);

  useEffect(() => {
    const action = resolveAutoRedeemAction({
      authInitialized: initialized,
      isAuthenticated,
      pendingHydrated: hasHydrated,
      pendingCode: inviteCode,
      inviteGranted,
      // A code refused for one user may be valid for the next.
      attemptedCode: attempt.current?.identity === identity ? attempt.current.code : null,
    });
    if (action.kind === 'clear') void clearInviteCode();
    if (action.kind !== 'submit') return;
    attempt.current = { identity, code: action.code };
    // A refused code stays stored: the activation screen offers it again and says what is wrong with it.
    redeemInviteCode(action.code).catch(() => undefined);
  }, [initialized, isAuthenticated, identity, hasHydrated, inviteCode, inviteGranted, clearInviteCode]);

  return null;
}
