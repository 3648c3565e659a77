/*
 * Tests the rules for going on from a step, for the fields sent to the server and for merging a
 * stored draft into the server's session. Two helpers build steps and sessions, so a row names
 * only what matters to it. Objections are compared with the real English texts, which ties these
 * tests to the translations.
 */
import { renderHook } from '@testing-library/react-native';
import type { OnboardingProgress, OnboardingSession, OnboardingStep } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { createRequestProfile, mergeDraftIntoRemoteSession } from './sessionRules';
import { getStepValidationError } from './stepRules';

/**
 * Each step stores its answer under the same field unless a row says otherwise, so a test can set
 * any step's answer through one key.
 */
const step = (kind: string, fields: Partial<OnboardingStep> = {}): OnboardingStep => ({
  id: kind,
  kind,
  title: kind,
  profileField: 'answer',
  ...fields,
});

function session(
  answers: object,
  progress: Partial<OnboardingProgress> = {},
  version = 1,
): OnboardingSession {
  // The JSON round trip gives an untyped value, which lets a row store answers of the wrong type,
  // and it drops fields that are undefined.
  const profile: OnboardingSession['profile'] = JSON.parse(
    JSON.stringify({ id: 'ben', email: 'b@x.test', ...answers }),
  );
  // Five steps make 4 the last index and 5 the position after the end, which the merge tests below
  // rely on.
  return {
    config: { version, steps: ['break', 'input', 'date', 'choice', 'avatar'].map((kind) => step(kind)) },
    profile,
    progress: { completed: false, completedAt: null, currentStepIndex: 0, ...progress },
  };
}

const bounds = { date: { from: '1900-01-01', to: '2024-02-29' } };
const choice = (limits: object, skip = false) => step('choice', { skip, choice: { options: [], ...limits } });

// Skipping excuses an empty answer, not a bad one: 2023-02-29 is refused on a skippable date, and
// a single 'a' still falls short of two choices. The number 7 is no valid choice, so [7] counts as
// none, and a minimum of 0 is raised to 1.
test.each<[OnboardingStep, unknown, string | null]>([
  [step('input'), '  ', 'Complete this step first'],
  [step('preset-avatar', { skip: true }), '', null],
  [step('input', { profileField: undefined }), '', null],
  [step('slider'), '', null],
  [step('date', bounds), ' 2024-02-29 ', null],
  [step('date', { skip: true }), undefined, null],
  [step('date', { skip: true }), '2023-02-29', 'Enter a valid date in YYYY-MM-DD format'],
  [step('date', bounds), '1899-12-31', 'Date cannot be earlier than 1900-01-01'],
  [step('date', bounds), '2024-03-01', 'Date cannot be later than 2024-02-29'],
  [choice({ min: 2 }, true), [], null],
  [choice({ min: 2 }, true), 'a', 'Choose at least 2'],
  [choice({ min: 0 }), [7], 'Choose at least 1'],
  [choice({ max: 2 }), ['a', 'b', 'c'], 'Choose at most 2'],
])('step %#: %j answered with %j', async (asked, answer, objection) => {
  const { result } = await renderHook(() => useTranslation('onboarding').t);
  expect(getStepValidationError(session({ answer }), asked, result.current)).toBe(objection);
});

test('only answers are sent, null among them', () => {
  const draft = session({ name: 'Ben', bio: null, answer: ['a'], onboardingCompleted: false });
  // The id, email and onboardingCompleted stay out, and the missing avatarUrl must not appear even
  // as an undefined key, which toStrictEqual would notice.
  expect(createRequestProfile(draft)).toStrictEqual({ name: 'Ben', bio: null, answer: ['a'] });
});

// The server stands at index 1. A usable draft wins with its name even when it is behind; 7.8 is
// cut to 7 and then held at 4, and NaN counts as 0.
test.each<[string, OnboardingSession, string, number]>([
  ['is further', session({ name: 'Draft' }, { currentStepIndex: 3 }), 'Draft', 3],
  ['is behind', session({ name: 'Draft' }), 'Draft', 1],
  ['is past the end', session({ name: 'Draft' }, { currentStepIndex: 7.8 }), 'Draft', 4],
  ['has no index', session({ name: 'Draft' }, { currentStepIndex: NaN }), 'Draft', 1],
  ['is of another version', session({ name: 'Draft' }, { currentStepIndex: 3 }, 2), 'Server', 1],
  ['is of another user', session({ name: 'Draft', id: 'ada' }, { currentStepIndex: 3 }), 'Server', 1],
])('a draft that %s', (_, draft, name, currentStepIndex) => {
  const merged = mergeDraftIntoRemoteSession(session({ name: 'Server' }, { currentStepIndex: 1 }), draft);
  expect(merged).toMatchObject({
    profile: { id: 'ben', name },
    progress: { currentStepIndex, completed: false },
  });
});

test('a completed draft completes the session', () => {
  // A completed side may stand at 5, one past the last step, where an unfinished one would be held
  // at 4.
  const done = { completed: true, completedAt: '2026-01-01T00:00:00Z', currentStepIndex: 5 };
  const merged = mergeDraftIntoRemoteSession(session({}), session({}, done));
  expect(merged).toMatchObject({ progress: done, profile: { onboardingCompleted: true } });
});
