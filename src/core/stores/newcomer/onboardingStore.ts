/*
 * Keeps the onboarding draft, the completion flag and the prompt state in memory, and mirrors them
 * to three texts in storage. `hydrateDraft` fills the memory; the other methods change the memory
 * first and then queue a write, which a read still running takes over the stored text. When the
 * flag becomes true, the prompt state falls back to not shown. Writes aren't awaited: a failed one
 * is logged, and the memory keeps its value.
 */
import { create } from 'zustand';
import { shallow } from 'zustand/shallow';
import { isRecord } from '@/core/format/untyped';
import type { OnboardingProfile, OnboardingSession } from '@/core/records/account';
import { persistFields } from '../persisted';

interface OnboardingState {
  draft: OnboardingSession | null;
  /** Null: unknown until the server's next response. */
  onboardingCompleted: boolean | null;
  /** False until storage has been read. */
  hasHydratedDraft: boolean;
  /** The user has left onboarding unfinished, so it no longer opens by itself. Stored across launches. */
  hasShownOnboardingThisLaunch: boolean;
  /**
   * Stored in one text with `hasShownOnboardingThisLaunch`; if either isn't a boolean there, both
   * are read as false.
   */
  skip: boolean;
}

interface OnboardingStore extends OnboardingState {
  /**
   * Does nothing once `hasHydratedDraft` is true, which `clearDraft` also sets. After `clearAll`
   * it reads again.
   */
  hydrateDraft(): Promise<void>;
  setDraft(draft: OnboardingSession | null): void;
  /**
   * Null removes the stored flag, so at the next hydration the draft's own `progress.completed`
   * decides.
   */
  setOnboardingCompleted(completed: boolean | null): void;
  patchDraftProfile(fields: Partial<OnboardingProfile>): void;
  /**
   * Without a draft this does nothing. The index isn't checked against the number of steps.
   */
  setCurrentStepIndex(index: number): void;
  markShownThisLaunch(skip: boolean): void;
  resetShownThisLaunch(): void;
  clearDraft(): void;
  clearAll(): void;
}

const persisted = persistFields({
  draft: 'mirethal:onboarding:draft:v1',
  completed: 'mirethal:onboarding:completed:v1',
  prompt: 'mirethal:onboarding:prompt-state:v1',
});

const FAILURES = {
  draft: ['[onboarding] failed to persist draft', '[onboarding] failed to clear draft'],
  completed: [
    '[onboarding] failed to persist completion state',
    '[onboarding] failed to clear completion state',
  ],
  prompt: ['[onboarding] failed to persist prompt state', '[onboarding] failed to clear prompt state'],
} as const;

/** Stores a value as JSON; null removes it. */
function store(field: keyof typeof FAILURES, value: object | boolean | null): void {
  const [notPersisted, notCleared] = FAILURES[field];
  // The promise can be dropped because `write` never rejects; it logs the message chosen here.
  if (value === null) void persisted.write(field, null, notCleared);
  else void persisted.write(field, JSON.stringify(value), notPersisted);
}

const NOT_PROMPTED = { hasShownOnboardingThisLaunch: false, skip: false };
const INITIAL: OnboardingState = {
  draft: null,
  onboardingCompleted: false,
  hasHydratedDraft: false,
  ...NOT_PROMPTED,
};

/** The answers given so far, and whether onboarding is complete or was put off. */
export const useOnboardingStore = create<OnboardingStore>()((set, get) => {
  // Takes the draft from the store at each call, so that successive changes build on one another,
  // and goes through `setDraft` to store the result too.
  const changeDraft = (change: (draft: OnboardingSession) => OnboardingSession) => {
    const { draft, setDraft } = get();
    if (draft) setDraft(change(draft));
  };

  return {
    ...INITIAL,

    async hydrateDraft() {
      // Calls made before the first read ends get past this check, but `persisted` lets them share
      // that read.
      if (get().hasHydratedDraft) return;
      await persisted.hydrate((textOf) => {
        // All parsing comes before `set`. If a text is invalid, the memory is still untouched when
        // `persisted` calls this function again with just the texts of this run.
        const draft = readDraft(textOf('draft'));
        const completed = parse(textOf('completed'));
        const prompt = readPrompt(textOf('prompt'));
        // A stored flag beats the draft: 'false' beside a completed draft gives false. Without a
        // flag, the completed draft gives true.
        const onboardingCompleted =
          completed === null ? draft?.progress.completed === true : completed === true;
        set({
          draft,
          onboardingCompleted,
          hasHydratedDraft: true,
          ...(onboardingCompleted ? NOT_PROMPTED : prompt),
        });
        // From here on the flag no longer depends on the draft, which may be cleared.
        if (onboardingCompleted && completed === null) store('completed', true);
        if (onboardingCompleted && prompt.hasShownOnboardingThisLaunch) store('prompt', null);
      }, '[onboarding] failed to hydrate draft');
    },

    setDraft(draft) {
      set({ draft });
      store('draft', draft);
    },

    setOnboardingCompleted(onboardingCompleted) {
      set((state) => {
        // Spreading false or null adds nothing, so the prompt state is reset only when the flag is
        // true.
        const next = { ...state, onboardingCompleted, ...(onboardingCompleted && NOT_PROMPTED) };
        // Most responses repeat the flag. Keep the state object then, or every guarded screen re-renders.
        return shallow(next, state) ? state : next;
      });
      // Written even if the memory already had this value. Before hydration the flag is false by
      // default, and a false set then must still win over a stored 'true'.
      store('completed', onboardingCompleted);
      if (onboardingCompleted) store('prompt', null);
    },

    patchDraftProfile: (fields) =>
      changeDraft((draft) => ({ ...draft, profile: { ...draft.profile, ...fields } })),

    setCurrentStepIndex: (currentStepIndex) =>
      changeDraft((draft) => ({ ...draft, progress: { ...draft.progress, currentStepIndex } })),

    markShownThisLaunch(skip) {
      const prompt = { hasShownOnboardingThisLaunch: true, skip };
      set(prompt);
      store('prompt', prompt);
    },

    resetShownThisLaunch() {
      set(NOT_PROMPTED);
      store('prompt', null);
    },

    clearDraft() {
      set({ draft: null, hasHydratedDraft: true });
      store('draft', null);
    },

    clearAll() {
      set(INITIAL);
      store('draft', null);
      store('completed', null);
      store('prompt', null);
    },
  };
});

const parse = (text: string | null): unknown => (text === null ? null : JSON.parse(text));

const isDraft = (value: unknown): value is OnboardingSession =>
  isRecord(value) &&
  isRecord(value.profile) &&
  isRecord(value.progress) &&
  isRecord(value.config) &&
  Array.isArray(value.config.steps);

/**
 * Throws on an invalid draft instead of returning null, so that hydration falls back as a whole
 * and the stored text stays.
 */
function readDraft(text: string | null): OnboardingSession | null {
  const draft = parse(text);
  if (draft === null || isDraft(draft)) return draft;
  throw new TypeError('The stored draft is no onboarding session.');
}

/** An unreadable prompt state is no error; it counts as not shown. */
function readPrompt(text: string | null): typeof NOT_PROMPTED {
  try {
    const prompt = parse(text);
    if (!isRecord(prompt)) return NOT_PROMPTED;
    const { hasShownOnboardingThisLaunch, skip } = prompt;
    if (typeof hasShownOnboardingThisLaunch !== 'boolean' || typeof skip !== 'boolean') return NOT_PROMPTED;
    // Picks the two fields, so that other keys in the stored text don't get into the state.
    return { hasShownOnboardingThisLaunch, skip };
  } catch {
    return NOT_PROMPTED;
  }
}
