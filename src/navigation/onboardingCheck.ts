import { create } from 'zustand';
import { loadOwnProfile } from '@/core/api/ownProfile';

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
  useOnboardingCheck.setState(check);
  const settle = (status: 'resolved' | 'unanswered', completed = false) => {
    clearTimeout(timeout);
    // A new session or a repeated question has replaced this one; a late answer still counts after the time-out.
    const current = useOnboardingCheck.getState();
    if (current.sessionKey === sessionKey && current.status !== 'resolved') {
      useOnboardingCheck.setState({ status, completed });
    }
  };
  const timeout = setTimeout(() => settle('unanswered'), PROFILE_CHECK_TIMEOUT_MS);

  loadOwnProfile().then(
    (profile) => settle('resolved', profile.onboardingCompleted === true),
    (error: unknown) => {
      console.warn('[onboarding] failed to check profile onboarding state', error);
      settle('resolved');
    },
  );
}
