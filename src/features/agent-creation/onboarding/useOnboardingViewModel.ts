/*
 * Carries the onboarding from its first question to the finished profile. The draft kept on the
 * device is read first, then the server's session is fetched and merged with it; from there on,
 * answers and moves between steps change the draft in the store, and the hook derives the position
 * from it. Continuing checks the current step and then moves on or, at the last one, submits. A
 * completed session goes to the profile store and ends the draft, and a load result of true is
 * what shows the completion.
 */
import { useEffect } from 'react';
import { completeOnboarding, fetchOnboardingSession } from '@/core/api/account';
import { getData } from '@/core/api/loadState';
import { failureText, isRefusal } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { OnboardingSession } from '@/core/records/account';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { trackOnboardingCompleted } from './onboardingAnalytics';
import { avatarFieldOf, createRequestProfile, mergeDraftIntoRemoteSession, positionIn } from './sessionRules';
import { getStepValidationError } from './stepRules';
import { useAvatarUpload } from './useAvatarUpload';
import { useOnboardingExit } from './useOnboardingExit';

/** Commands act on the draft as it is when they run, which may be newer than the one that was drawn. */
const currentDraft = () => useOnboardingStore.getState().draft;

/**
 * Reads the stores by getState, since it runs after requests and outside of rendering, where hooks
 * can't be used.
 */
function keepCompleted({ profile }: OnboardingSession): void {
  useUserProfileStore.getState().setProfile(profile);
  useOnboardingStore.getState().clearDraft();
}

/** Brings the server's questions into the draft. True if there is nothing left to answer. */
async function loadSession(signal: AbortSignal): Promise<boolean> {
  // Compared again after the wait: once the epoch has moved on, the answer belongs to an earlier
  // session and must not reach the stores of the present one.
  const epoch = currentSessionEpoch();
  const remote = await fetchOnboardingSession();
  if (signal.aborted || epoch !== currentSessionEpoch()) return false;
  // A session completed on the server is taken as it is. Otherwise the draft is read only now,
  // after the wait, so answers given in the meantime are merged too.
  const session =
    remote.progress.completed === true ? remote : mergeDraftIntoRemoteSession(remote, currentDraft());
  if (session.progress.completed) keepCompleted(session);
  else useOnboardingStore.getState().setDraft(session);
  return session.progress.completed;
}

async function submitDraft(draft: OnboardingSession): Promise<void> {
  // Checked after each of the two requests, so answers given in one session are neither sent nor
  // stored in the next.
  const epoch = currentSessionEpoch();
  // Another phone may have finished it, and these answers would replace all that the profile has become since.
  const remote = await fetchOnboardingSession();
  if (epoch !== currentSessionEpoch()) return;
  if (remote.progress.completed) return keepCompleted(remote);

  const { version, steps } = draft.config;
  const session = await completeOnboarding({ configVersion: version, profile: createRequestProfile(draft) });
  if (epoch !== currentSessionEpoch()) return;
  // Ends in the error handler of submit, like a failed request, so the draft is kept and the user
  // gets a message.
  if (!session) throw new TypeError('The answer holds no session.');
  // Reached only by a submission made from here; a session found completed above has returned
  // before.
  trackOnboardingCompleted({ config_version: version, step_count: steps.length });
  keepCompleted(session);
}

export function useOnboardingViewModel(showToast: (message: string) => void) {
  const { t } = useTranslation('onboarding');
  const { isAuthenticated } = useAuthIdentity();
  const {
    draft: session,
    hasHydratedDraft,
    hydrateDraft,
    patchDraftProfile,
    setCurrentStepIndex,
  } = useOnboardingStore();
  const upload = useAvatarUpload(showToast);
  const continueNavigation = useOnboardingExit();

  useEffect(() => {
    if (!hasHydratedDraft) void hydrateDraft();
  }, [hasHydratedDraft, hydrateDraft]);

  // The gate holds the request back until the stored draft has been read, as the merge would miss
  // its answers otherwise, and until somebody is signed in.
  const { result, retry, reload, update } = useLoad({
    key: 'onboarding',
    gate: hasHydratedDraft && isAuthenticated ? 'load' : 'wait',
    load: ({ signal }) => loadSession(signal),
  });

  // Success turns the load result to true in place, without another fetch. After a refusal the
  // reload is awaited, so the command's promise settles only once the reload has.
  const submit = useCommand((draft: OnboardingSession) =>
    submitDraft(draft).then(
      () => update(() => true),
      async (error: unknown) => {
        showToast(failureText(error, t('profileFlow.errors.submitFailed')));
        // The questions may have changed meanwhile, and the server would go on refusing answers to the old ones.
        if (isRefusal(error)) await reload();
      },
    ),
  );
  const submitting = submit.running.size > 0;

  const setProfileValue = (field: string, value: string | string[]) => patchDraftProfile({ [field]: value });

  const continueStep = () => {
    const draft = currentDraft();
    if (!draft) return;
    // With five steps the index runs from 0 to 4: from 3 it moves on to 4, and at 4 the draft is
    // submitted.
    const { currentStep, currentStepIndex, totalSteps } = positionIn(draft);
    const objection = getStepValidationError(draft, currentStep, t);
    if (objection) showToast(objection);
    else if (currentStepIndex < totalSteps - 1) setCurrentStepIndex(currentStepIndex + 1);
    else void submit(draft);
  };

  const goBack = () => {
    const { currentStepIndex } = positionIn(currentDraft());
    if (currentStepIndex === 0) return;
    // Cancelled before the move, so a photo still on its way isn't stored after the user has gone
    // back.
    upload.cancel();
    setCurrentStepIndex(currentStepIndex - 1);
  };

  const uploadAvatar = () => {
    const draft = currentDraft();
    // Settled when the upload starts, so the photo reaches this field even if the user has
    // continued to another step by then.
    const field = draft && avatarFieldOf(draft);
    if (field && !submitting) void upload.start((avatarUrl) => setProfileValue(field, avatarUrl));
  };

  // Worked out from the draft being drawn, for display; the commands above work out their own.
  const position = positionIn(session);
  // canContinue asks the same rule as continueStep, so the two agree on the same draft.
  // avatarUploading follows the progress, which is null until the first report arrives.
  return {
    session,
    ...position,
    loading: result.kind === 'loading',
    error: result.kind === 'error' ? failureText(result.error, t('profileFlow.errors.loadFailed')) : null,
    showCompletion: getData(result) === true,
    submitting,
    avatarUploading: upload.progress !== null,
    avatarUploadProgress: upload.progress,
    canGoBack: position.currentStepIndex > 0,
    canContinue: session !== null && !getStepValidationError(session, position.currentStep, t),
    setProfileValue,
    uploadAvatar,
    showChoiceLimitToast: (count: number) => showToast(t('profileFlow.errors.tooManyChoices', { count })),
    showInputLimitToast: (count: number) => showToast(t('profileFlow.errors.tooManyCharacters', { count })),
    goBack,
    continueStep,
    continueNavigation,
    retry,
  };
}

export type OnboardingViewModel = ReturnType<typeof useOnboardingViewModel>;
