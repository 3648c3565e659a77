import { useEffect, useState, useSyncExternalStore } from 'react';
import { failureText } from '@/core/api/request/errors';
import { pickAndUploadAvatarFromLibrary } from '@/core/api/upload/avatar';
import { useCommand, useLane } from '@/core/commands/commands';
import { currentSessionEpoch } from '@/core/session/identity';
import i18n, { useTranslation } from '@/i18n/i18n';
import { reportLateWrite, useFollowThrough } from '@/navigation/useFollowThrough';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { deadlineIn, isComplete, type BountyEditorFields, type Duration } from './draftRules';
import { draftWritesEnded, trackDraftWrite } from './DraftSaver';
import { hasLeftDrafts, publishDraft, publishFailureText } from './publishDraft';
import type { OpenDraft } from './useOpenedDraft';

const MAX_COVER_BYTES = 5 * 1024 * 1024;

interface EditorOptions {
  onPublished: (taskId: string) => void;
  /** The draft is saved whole, and can be read by the preview. */
  onPreview: (draftId: string) => void;
  /** The task was published elsewhere, such as in its preview. */
  onNoLongerDraft: () => void;
  showToast: (message: string) => void;
}

export function useBountyEditorViewModel(draft: OpenDraft, options: EditorOptions) {
  const { saver } = draft;
  const { onPublished, onPreview, onNoLongerDraft, showToast } = options;
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const { fields, saveStatus } = useSyncExternalStore(saver.subscribe, saver.state, saver.state);
  const [duration, setDuration] = useState(draft.duration);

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
      try {
        const published = trackDraftWrite(publishDraft(saver.draftId, () => saver.saveWhole()));
        const taskId = await followThrough(published, t('post:composer.publishFailed'));
        saver.close();
        onPublished(taskId);
      } catch (error) {
        showToast(publishFailureText(error));
      }
    },
    { lane, key: () => 'submit' },
  );
  const preview = useCommand(
    // A failure shows in `saveStatus`.
    () =>
      saver.flush().then(
        () => onPreview(saver.draftId),
        () => undefined,
      ),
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
    if (!(await hasLeftDrafts(saver.draftId))) return;
    saver.close();
    onNoLongerDraft();
  });
  useOnFocusReturn(() => void checkStillDraft());

  const change = (patch: Partial<BountyEditorFields>) => {
    // Asks the lane itself: a key may be struck before the frozen form is drawn.
    if (!lane.keys.current().has('submit')) saver.change(patch);
  };

  return {
    fields,
    change,
    duration,
    setDuration: (chosen: Duration) => {
      setDuration(chosen);
      change({ deadline: deadlineIn(chosen, Date.now()) });
    },
    saveStatus,
    canSubmit: isComplete(fields),
    isBusy: lane.running.size > 0,
    isChecking: checkStillDraft.running.size > 0,
    submit,
    submitting: submit.running.size > 0,
    preview,
    isOpeningPreview: preview.running.size > 0,
    uploadCover,
    isUploadingCover: uploadCover.running.size > 0,
  };
}

export type BountyEditor = ReturnType<typeof useBountyEditorViewModel>;
