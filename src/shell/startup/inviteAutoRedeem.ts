export interface AutoRedeemSituation {
  authInitialized: boolean;
  isAuthenticated: boolean;
  /** The stored code has been read. */
  pendingHydrated: boolean;
  pendingCode: string | null | undefined;
  /** The user has been invited already. */
  inviteGranted: boolean;
  /** The code last tried for this user since the app started. */
  attemptedCode: string | null | undefined;
}

export type AutoRedeemAction = { kind: 'idle' } | { kind: 'clear' } | { kind: 'submit'; code: string };

export function resolveAutoRedeemAction(situation: AutoRedeemSituation): AutoRedeemAction {
  const { authInitialized, isAuthenticated, pendingHydrated, pendingCode, inviteGranted, attemptedCode } =
    situation;
  if (!authInitialized || !isAuthenticated || !pendingHydrated || !pendingCode) return { kind: 'idle' };
  if (inviteGranted) return { kind: 'clear' };
  return pendingCode === attemptedCode ? { kind: 'idle' } : { kind: 'submit', code: pendingCode };
}
