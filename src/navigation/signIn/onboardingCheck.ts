import { create } from 'zustand';
import { giveUpOwnProfile, loadOwnProfile } from '@/core/api/ownProfile';

/** The request is given up after this time, and retried when its result is needed. */
export const PROFILE_CHECK_TIMEOUT_MS = 30_000;

interface OnboardingCheck {
  /** The session for which the request was sent. */
  sessionKey: string | null;
  status: 'idle' | 'checking' | 'resolved' | 'unanswered';
  completed: boolean;
}

/** The state of the profile request that tells whether onboarding is due. All screens share it. */
export const useOnboardingCheck = create<OnboardingCheck>(() => ({
  sessionKey: null,
  status: 'idle',
  completed: false,
}));

/** Sends one request per session, however many screens call this; `again` retries after a timeout. */
export function checkOnboarding(sessionKey: string, { again = false } = {}): void {
  const held = useOnboardingCheck.getState();
  const wasAsked = held.sessionKey === sessionKey && held.status !== 'idle';
  if (wasAsked && !(again && held.status === 'unanswered')) return;

  const check: OnboardingCheck = { sessionKey, status: 'checking', completed: false };
  useOnboardingCheck.setState(check, true);
  const isOpen = () => useOnboardingCheck.getState() === check;

  const timeout = setTimeout(() => {
    if (!isOpen()) return;
    giveUpOwnProfile();
    useOnboardingCheck.setState({ status: 'unanswered' });
  }, PROFILE_CHECK_TIMEOUT_MS);

  loadOwnProfile()
    .then(
      ({ onboardingCompleted }) => {
        // A response after the timeout still counts, but not in the next user's session.
        if (useOnboardingCheck.getState().sessionKey !== sessionKey) return;
        useOnboardingCheck.setState({ status: 'resolved', completed: onboardingCompleted === true });
      },
      (error: unknown) => {
        console.warn('[onboarding] failed to check profile onboarding state', error);
        if (isOpen()) useOnboardingCheck.setState({ status: 'resolved' });
      },
    )
    .finally(() => clearTimeout(timeout));
}
