import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { explainedFailure, failureText } from '@/core/api/request/errors';
import { pickAndUploadAvatarFromLibrary } from '@/core/api/upload/avatar';
import { useCommand, useLane } from '@/core/commands/commands';
import { inTime } from '@/core/commands/inTime';
import { currentSessionEpoch } from '@/core/session/identity';
import i18n, { useTranslation } from '@/i18n/i18n';
import { reportLateWrite, useFollowThrough } from '@/navigation/useFollowThrough';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { appState, type AppPhase } from '@/platform/app/appState';
import {
  deadlineIn,
  isComplete,
  isSameDraft,
  openingDeadline,
  type BountyEditorFields,
  type Duration,
} from './draftRules';
import { ANSWER_WAIT_MS, draftWritesEnded, type DraftSaver } from './DraftSaver';
import { publishDraft, publishFailureText } from './publishDraft';

const MAX_COVER_BYTES = 5 * 1024 * 1024;
const REQUIRED_TEXTS = { title: 'title', brief: 'brief', rewardPerSlot: 'reward' } as const;

const durationUntil = (deadline: string | null) => openingDeadline(deadline, false, Date.now()).duration;

interface EditorOptions {
  onPublished: (taskId: string) => void;
  /** The draft is saved whole, and can be read by the preview. */
  onPreview: (draftId: string) => void;
  /** The task was published elsewhere, such as in its preview. */
  onNoLongerDraft: () => void;
  showToast: (message: string) => void;
}

export function useBountyEditorViewModel(saver: DraftSaver, options: EditorOptions) {
  const { onPublished, onPreview, onNoLongerDraft, showToast } = options;
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const { fields, saveStatus, isPublishing } = useSyncExternalStore(
    saver.subscribe,
    saver.state,
    saver.state,
  );
  const { deadline } = fields;
  // Kept, so that the wheel doesn't run down while the form is open.
  const duration = useMemo(() => durationUntil(deadline), [deadline]);
  const setDuration = (chosen: Duration) => saver.change({ deadline: deadlineIn(chosen, Date.now()) });

  useEffect(() => {
    const epoch = currentSessionEpoch();
    return () =>
      void saver.flush().catch(() => {
        if (epoch === currentSessionEpoch()) reportLateWrite(i18n.t('bounty:create.save.error'));
      });
  }, [saver]);

  // One of these at a time: a bounty posted during an upload would lack its cover.
  const lane = useLane();
  const submit = useCommand(
    async () => {
      if (!isComplete(saver.state().fields)) return showToast(t('create.toasts.incomplete'));
      // The form may have been open for days: the time on the wheel counts from now.
      setDuration(duration);
      try {
        const { fields: shown } = saver.state();
        const saveShown = async () => {
          await saver.saveWhole();
          // The save has waited for a read.
          if (!isSameDraft(shown, saver.state().fields)) throw explainedFailure(t('create.toasts.changed'));
        };
        const published = saver.publish(() => publishDraft(saver.draftId, saveShown));
        onPublished(await followThrough(published, t('post:composer.publishFailed')));
      } catch (error) {
        showToast(publishFailureText(error));
      }
    },
    { lane },
  );
  const preview = useCommand(
    async () => {
      setDuration(duration);
      const isSaved = await saver.saveWhole().then(
        () => true,
        // Shows in `saveStatus`.
        () => false,
      );
      if (!isSaved) return;
      const missing = saver.unsavable().map((name) => t(`create.fields.${REQUIRED_TEXTS[name]}`));
      // The preview would show, and post, what stood there before.
      if (missing.length > 0) showToast(t('create.toasts.missing', { fields: missing.join(' · ') }));
      else onPreview(saver.draftId);
    },
    { lane },
  );
  const uploadCover = useCommand(
    async () => {
      const messages = {
        invalidImage: t('create.thumbnail.invalid'),
        tooLarge: t('create.thumbnail.tooLarge'),
      };
      await pickAndUploadAvatarFromLibrary({ maxSizeBytes: MAX_COVER_BYTES, messages }).then(
        (stored) => stored && saver.change({ imageUrl: stored.avatarUrl }),
        (error: unknown) => showToast(failureText(error, t('create.thumbnail.failed'))),
      );
    },
    { lane },
  );

  const checkStillDraft = useCommand(async () => {
    // The preview may have been left while it was publishing.
    await draftWritesEnded();
    if (!saver.isClosed && (await inTime(saver.readAgain(), ANSWER_WAIT_MS).catch(() => true))) return;
    saver.close();
    onNoLongerDraft();
  });
  // The check covers the form, which whoever was in another app wants to go on with.
  useOnFocusReturn(() => void checkStillDraft(), 'pages');
  useEffect(() => {
    const exchange = async (phase: AppPhase) => {
      if (phase === 'active') await saver.readAgain();
      await saver.flush();
    };
    // A failure shows in `saveStatus`.
    return appState.subscribe((phase) => void exchange(phase).catch(() => undefined));
  }, [saver]);

  return {
    fields,
    change: (patch: Partial<BountyEditorFields>) => saver.change(patch),
    duration,
    setDuration,
    saveStatus,
    canSubmit: isComplete(fields),
    isBusy: lane.running.size > 0 || isPublishing,
    isChecking: checkStillDraft.running.size > 0,
    submit,
    /** Also when an earlier editor, or the preview, has begun it. */
    submitting: submit.running.size > 0 || isPublishing,
    preview,
    isOpeningPreview: preview.running.size > 0,
    uploadCover,
    isUploadingCover: uploadCover.running.size > 0,
  };
}

export type BountyEditor = ReturnType<typeof useBountyEditorViewModel>;
