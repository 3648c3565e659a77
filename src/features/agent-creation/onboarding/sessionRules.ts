import type { OnboardingProgress, OnboardingSession, OnboardingStep } from '@/core/records/account';

const ALWAYS_SENT = ['name', 'avatarUrl', 'bio'];

const clampIndex = (index: number, last: number) => Math.max(0, Math.min(Math.trunc(index), last));

export const clampStepIndex = (index: number, steps: readonly OnboardingStep[]): number =>
  Number.isFinite(index) ? clampIndex(index, steps.length - 1) : 0;

/** Where the user stands in a session. */
export function positionIn(session: OnboardingSession | null) {
  const steps = session?.config.steps ?? [];
  const currentStepIndex = clampStepIndex(session?.progress.currentStepIndex ?? 0, steps);
  return { currentStepIndex, currentStep: steps[currentStepIndex] ?? null, totalSteps: steps.length };
}

/** The answers, and nothing else of the profile. Null is an answer; an absent field is none. */
export function createRequestProfile({ config, profile }: OnboardingSession): Record<string, unknown> {
  const fields = [...ALWAYS_SENT, ...config.steps.flatMap(({ profileField }) => profileField || [])];
  return Object.fromEntries(
    fields.flatMap((field) => (profile[field] === undefined ? [] : [[field, profile[field]]])),
  );
}

function indexReached({ completed, currentStepIndex }: OnboardingProgress, stepCount: number): number {
  const isCompleted = completed === true;
  if (!Number.isFinite(currentStepIndex)) return isCompleted ? stepCount : 0;
  return clampIndex(currentStepIndex, isCompleted ? stepCount : stepCount - 1);
}

/** The user goes on at the furthest step that either side has reached. */
export function mergeProgress(remote: OnboardingSession, local?: OnboardingSession): OnboardingProgress {
  const sides = local ? [remote.progress, local.progress] : [remote.progress];
  const completedSide = sides.find(({ completed }) => completed === true);
  const anyTime = remote.progress.completedAt ?? local?.progress.completedAt ?? null;
  return {
    completed: completedSide !== undefined,
    completedAt: completedSide ? (completedSide.completedAt ?? anyTime) : null,
    currentStepIndex: Math.max(...sides.map((side) => indexReached(side, remote.config.steps.length))),
  };
}

/** The draft's answers win, unless they were given to other questions or by somebody else. */
export function mergeDraftIntoRemoteSession(
  remote: OnboardingSession,
  draft: OnboardingSession | null,
): OnboardingSession {
  const usable =
    draft?.config.version === remote.config.version && draft.profile.id === remote.profile.id
      ? draft
      : undefined;
  const progress = mergeProgress(remote, usable);
  const answers = usable && createRequestProfile(usable);
  return {
    ...remote,
    progress,
    profile: { ...remote.profile, ...answers, onboardingCompleted: progress.completed },
  };
}

/** Where an uploaded picture goes. */
export const avatarFieldOf = ({ config }: OnboardingSession): string | undefined =>
  config.steps.find(({ kind }) => kind === 'avatar' || kind === 'preset-avatar')?.profileField;
