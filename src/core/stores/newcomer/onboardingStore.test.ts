/*
 * Runs the onboarding store against storage and checks both sides: the state in memory and the
 * texts left under the three keys. The usual path is to store texts, hydrate and compare. All
 * tests share one store, so those that read storage begin with `startWith`, which empties it.
 */
import { wait } from '@/core/commands/wait';
import { storage } from '@/platform/storage';
import { useOnboardingStore } from './onboardingStore';

const DRAFT = 'mirethal:onboarding:draft:v1';
const COMPLETED = 'mirethal:onboarding:completed:v1';
const PROMPT = 'mirethal:onboarding:prompt-state:v1';
type Texts = Record<string, string>;

/**
 * The least that the store accepts as a draft: objects for `config`, `profile` and `progress`, and
 * an array of steps.
 */
const draft = (completed: boolean) =>
  JSON.stringify({ config: { version: 1, steps: [] }, profile: {}, progress: { completed } });
const shown = (skip: unknown) => JSON.stringify({ hasShownOnboardingThisLaunch: true, skip });

const store = () => useOnboardingStore.getState();

/**
 * `clearAll` also makes `hydrateDraft` read again. Its removals aren't awaited by the store, so
 * the wait lets them finish before the new texts go in.
 */
async function startWith(stored: Texts) {
  store().clearAll();
  await wait();
  await storage.multiSet(stored);
}
/**
 * Waits first, because the store doesn't hand out the promises of its writes. Keys without a text
 * are left out of the result.
 */
async function readStorage(): Promise<Texts> {
  await wait();
  const texts = Object.entries(await storage.multiGet([DRAFT, COMPLETED, PROMPT]));
  return Object.fromEntries(texts.flatMap(([key, text]) => (text === null ? [] : [[key, text]])));
}

// Without `left`, hydration must leave storage as it was. With it, hydration has either added the
// flag derived from the draft or removed a prompt state that completion has overtaken.
it.each<
  [what: string, stored: Texts, flags: [completed: boolean, shown: boolean, skip: boolean], left?: Texts]
>([
  ['nothing', {}, [false, false, false]],
  [
    'a flag that the draft contradicts',
    { [COMPLETED]: 'false', [DRAFT]: draft(true) },
    [false, false, false],
  ],
  [
    'a completed draft without a flag',
    { [DRAFT]: draft(true) },
    [true, false, false],
    { [COMPLETED]: 'true', [DRAFT]: draft(true) },
  ],
  ['onboarding put off', { [PROMPT]: shown(true) }, [false, true, true]],
  [
    'onboarding put off and completed since',
    { [COMPLETED]: 'true', [PROMPT]: shown(true) },
    [true, false, false],
    { [COMPLETED]: 'true' },
  ],
  ['a prompt that says nothing', { [PROMPT]: shown('yes') }, [false, false, false]],
])(
  'reads %s',
  async (_, stored, [onboardingCompleted, hasShownOnboardingThisLaunch, skip], left = stored) => {
    await startWith(stored);
    await store().hydrateDraft();
    expect(store()).toMatchObject({
      hasHydratedDraft: true,
      onboardingCompleted,
      hasShownOnboardingThisLaunch,
      skip,
    });
    expect(await readStorage()).toEqual(left);
  },
);

// The first text is no JSON, the second no object, and the third lacks `config`. Hydration then
// uses just what this run has written, and `startWith` has cleared every field, so the flag is
// false although storage holds 'true'.
it.each(['{', '5', '{"profile":{},"progress":{}}'])(
  'starts afresh from the draft %s, and leaves it where it is',
  async (text) => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    await startWith({ [DRAFT]: text, [COMPLETED]: 'true' });
    await store().hydrateDraft();
    expect(store()).toMatchObject({ draft: null, onboardingCompleted: false, hasHydratedDraft: true });
    expect(warn).toHaveBeenCalledWith('[onboarding] failed to hydrate draft', expect.any(Error));
    expect(await readStorage()).toEqual({ [DRAFT]: text, [COMPLETED]: 'true' });
  },
);

it('keeps an answer that comes while storage is read, and the draft beside it', async () => {
  await startWith({ [DRAFT]: draft(false), [PROMPT]: shown(true) });
  const hydration = store().hydrateDraft();
  // The new flag and the removal of the prompt state count over the stored texts, while the draft
  // still comes from storage.
  store().setOnboardingCompleted(true);
  await hydration;
  expect(store()).toMatchObject({ onboardingCompleted: true, hasShownOnboardingThisLaunch: false });

  store().patchDraftProfile({ name: 'Ada' });
  store().setCurrentStepIndex(2);
  expect(store().draft).toMatchObject({
    profile: { name: 'Ada' },
    progress: { completed: false, currentStepIndex: 2 },
  });
});

it('tells nobody of an answer that repeats what is known', () => {
  // Makes the flag true first, so that the call after `subscribe` is a real repeat.
  store().setOnboardingCompleted(true);
  const listener = jest.fn();
  const unsubscribe = useOnboardingStore.subscribe(listener);
  store().setOnboardingCompleted(true);
  unsubscribe();
  expect(listener).not.toHaveBeenCalled();
});
