import { create } from 'zustand';
import { giveUpOwnProfile, loadOwnProfile } from '@/core/api/ownProfile';

/** After this long the question is given up; it is asked again when the answer matters. */
export const PROFILE_CHECK_TIMEOUT_MS = 30_000;

interface OnboardingCheck {
  /** The session that was asked about. */
  sessionKey: string | null;
  status: 'idle' | 'checking' | 'resolved' | 'unanswered';
  completed: boolean;
}

/** The one profile request by which every screen learns whether onboarding is due. */
export const useOnboardingCheck = create<OnboardingCheck>(() => ({
  sessionKey: null,
  status: 'idle',
  completed: false,
}));

/** Asks once for each session, however many screens want to know; `again` also after a question without an answer. */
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
        // Good news is welcome also after the question was given up, but not in the next user's session.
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
