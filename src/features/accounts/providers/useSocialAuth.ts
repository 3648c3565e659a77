/*
 * Runs a sign-in with Apple, Google or Discord under the shared flow lock and reports its outcome
 * to the screen and to analytics. A press takes the lock, turns the submitting state on, and hands
 * over to authenticateWithSocialProvider, which gives a session, null for a cancelled attempt, or
 * an error. After a session the caller's onAuthenticated is awaited before submitting ends. Once
 * the lease has ended, a late failure or cancellation no longer reaches the screen.
 */
import { useClerk, useSSO } from '@clerk/expo';
import { useSignInWithGoogle } from '@clerk/expo/google';
import { isRecord } from '@/core/format/untyped';
import {
  trackAuthClerkRateLimited,
  trackAuthOAuthCompleted,
  trackAuthOAuthFailed,
  trackLogin,
  trackSignUp,
} from '../attempt/authAnalytics';
import { authFailureText, summarizeAuthError } from '../attempt/authError';
import {
  isSocialAuthProvider,
  useActiveAuthFlow,
  type AuthFlow,
  type SocialAuthMethod,
} from '../attempt/authFlowLock';
import { useAuthAttempt } from '../attempt/useAuthAttempt';
import { authenticateWithSocialProvider, SOCIAL_AUTH_PROVIDERS } from './socialAuth';

interface SocialAuthOptions {
  /** False: a press does nothing. */
  isReady?: boolean;
  setError: (text: string | null) => void;
  /**
   * Called with true once the lock is held, and with false when the attempt is over or its lease
   * ends.
   */
  setSubmitting?: (isSubmitting: boolean) => void;
  /** Awaited after a successful sign-in. */
  onAuthenticated?: () => Promise<void>;
  fallbackErrorMessage: string;
  inFlightErrorMessage: string;
}

export function useSocialAuth({
  isReady = true,
  setError,
  setSubmitting,
  onAuthenticated,
  fallbackErrorMessage,
  inFlightErrorMessage,
}: SocialAuthOptions) {
  const { startSSOFlow } = useSSO();
  const { startGoogleAuthenticationFlow } = useSignInWithGoogle();
  const clerk = useClerk();
  const activeFlow = useActiveAuthFlow();
  const attempt = useAuthAttempt({
    onRefused: () => setError(inFlightErrorMessage),
    // The provider's page may still be open; a word about it would only confuse.
    onLeaseEnd: () => setSubmitting?.(false),
  });

  /** The sheet answers alike when it is closed and when the service leaves the account unfinished. */
  const startGoogleSheet = async () => {
    // Compares the ids of the client's sign-in and sign-up before and after the sheet. Unchanged
    // ids count as 'cancel', which ends quietly; if they went from sia_1 to sia_2, the result is
    // 'success', which without a session becomes an error the user sees.
    const attempts = () => [clerk.client?.signIn.id, clerk.client?.signUp.id].join();
    const former = attempts();
    const answer = await startGoogleAuthenticationFlow();
    return { ...answer, authSessionResult: { type: attempts() === former ? 'cancel' : 'success' } };
  };

  const signIn = async (method: SocialAuthMethod, flow: AuthFlow, isLate: () => boolean) => {
    // A function, so that the duration is measured at the moment of each event.
    const about = () => ({ durationMs: Date.now() - flow.startedAt, flowId: flow.id, method });
    // Separates a failed sign-in from a failure after it: once there is a session, an error from
    // onAuthenticated is still shown but is not tracked as a failed OAuth attempt.
    let hasSession = false;
    try {
      const result = await authenticateWithSocialProvider(SOCIAL_AUTH_PROVIDERS[method], {
        startSSOFlow,
        startNativeFlow: method === 'google' ? startGoogleSheet : undefined,
        setActive: clerk.setActive,
      });
      if (!result) {
        if (!isLate()) trackAuthOAuthFailed({ ...about(), reason: 'cancelled' });
        return;
      }
      hasSession = true;
      // Not guarded by isLate: a session that arrives after the lease is still tracked and still
      // leads to onAuthenticated.
      trackAuthOAuthCompleted({ ...about(), signedUp: result.signedUp });
      if (result.signedUp) trackSignUp(method);
      // Follows a sign-up too, so a new account counts as both a sign-up and a login.
      trackLogin(method);
      await onAuthenticated?.();
    } catch (failure) {
      if (isLate()) return;
      const error = summarizeAuthError(failure);
      if (!hasSession) {
        trackAuthOAuthFailed({ ...about(), reason: 'failed', error });
        if (error.isRateLimited) {
          trackAuthClerkRateLimited({ activeFlow: flow, error, flowId: flow.id, method, phase: 'oauth' });
        }
      }
      console.warn('[social-auth]', method, describe(failure));
      setError(authFailureText(failure, fallbackErrorMessage));
    }
  };

  const handleSocialAuth = async (method: SocialAuthMethod): Promise<void> => {
    if (!isReady) return;
    // Submitting is turned on only inside the lock, so a refused press shows its message without
    // touching that state.
    await attempt.run({ method, phase: 'oauth', source: 'social_auth' }, async (flow, isLate) => {
      setSubmitting?.(true);
      setError(null);
      await signIn(method, flow, isLate);
      // When late, onLeaseEnd has already turned it off; doing so again could end the submitting
      // state of a newer attempt.
      if (!isLate()) setSubmitting?.(false);
    });
  };

  // This hook's own attempt comes first, then the flow that holds the lock elsewhere. If that flow
  // is by email, no provider is shown as submitting.
  const holder = attempt.running ?? activeFlow;
  return {
    handleSocialAuth,
    /** The provider whose sign-in runs, here or on another screen. */
    socialSubmitting: holder && isSocialAuthProvider(holder.method) ? holder.method : null,
  };
}

/**
 * Errors that carry a list are written out as JSON, so that the log shows each entry instead of a
 * general message.
 */
const describe = (failure: unknown): unknown => {
  if (isRecord(failure) && 'errors' in failure) return JSON.stringify(failure.errors);
  return failure instanceof Error ? failure.message : failure;
};
