/*
 * Serves the onboarding questions and takes in the answers. Which questions somebody gets depends
 * on the questionnaire in the user record, and both handlers work them out anew through configOf.
 * Completing checks the version and the name, then saves the profile and the answers, and replies
 * with the same kind of session as the first request.
 */
import type { OnboardingSession } from '../../../src/core/records/account.ts';
import { operations } from '../../operations.ts';
import { conflict, invalid } from '../../refusals.ts';
import { longOnboardingSteps } from '../../seeds/people/longOnboardingSteps.ts';
import { onboardingSteps } from '../../seeds/people/onboardingSteps.ts';
import type { Language, User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { userOf } from '../lookups.ts';
import { onboardingProfileOf } from './personViews.ts';
import { changeProfile } from './profile.ts';

/** The questions asked of somebody new. */
export const onboarding = operations({
  'GET users/me/onboarding': ({ me, state, language }) => ({
    data: sessionOf(state, userOf(state, me), language),
  }),

  'POST users/me/onboarding/complete': ({ me, state, body, language }) => {
    const user = userOf(state, me);
    const { version, steps } = configOf(state, user, language);
    // Compared before anything is saved, so answers to another set of questions leave the user
    // untouched.
    if (body.configVersion !== version) {
      throw conflict('These questions have changed. Please go through them once more.');
    }
    // The named fields belong to the profile; whatever else was sent lands in `answers` and is
    // sifted below.
    const { name, avatarUrl, bio, birthDate, ...answers } = body.profile ?? {};
    if (typeof name !== 'string' || name.trim() === '') throw invalid('Please tell us your name.');
    changeProfile(state, user, { name, avatarUrl, bio, birthDate });
    const asked = steps.map(({ profileField }) => profileField);
    // Keeps only fields that one of the steps asks for, so a `balance` sent along is dropped. The
    // result replaces earlier answers as a whole.
    user.answers = Object.fromEntries(Object.entries(answers).filter(([field]) => asked.includes(field)));
    // Going through the questions again keeps the time of the first completion.
    user.onboardedAt ??= state.time();
    return { data: sessionOf(state, user, language) };
  },
});

const configOf = (state: State, { questionnaire }: User, language: Language): OnboardingSession['config'] =>
  questionnaire === 'long'
    ? { version: '2025-1-long', steps: longOnboardingSteps(language, state.now()) }
    : { version: '2025-1', steps: onboardingSteps(language, state.now()) };

/**
 * No halfway point is stored, so the index knows two values: 0 before completion, and the number
 * of steps, one past the last, after it.
 */
function sessionOf(state: State, user: User, language: Language): OnboardingSession {
  const config = configOf(state, user, language);
  const completed = user.onboardedAt !== null;
  return {
    config,
    profile: onboardingProfileOf(state, user),
    progress: {
      completed,
      completedAt: user.onboardedAt,
      currentStepIndex: completed ? config.steps.length : 0,
    },
  };
}
