import { getBountyTask } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { explainedFailure } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useToast } from '@/ui/useToast';
import { fieldsFromTask, isComplete, isSameDraft, previewActor, withFields } from './draftRules';
import { draftWritesEnded, findSaver, saverFor } from './DraftSaver';
import { publishDraft, publishFailureText } from './publishDraft';

export function useBountyPreviewViewModel(taskId: string, onPublished: (taskId: string) => void) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const { toast, showToast } = useToast();
  const profile = useUserProfileStore((state) => state.profile);
  const { result, retry, reload, update } = useLoad({
    key: `task:${taskId}`,
    gate: useAuthIdentity().isAuthenticated && taskId ? 'load' : 'wait',
    load: async () => {
      await draftWritesEnded();
      return (await findSaver(taskId)?.readAgain()) ?? getBountyTask({ path: { taskId } });
    },
  });
  // Meanwhile the draft may have been edited.
  useOnFocusReturn(() => void reload());
  const task = getData(result);

  const publish = useCommand(async () => {
    if (!task || !isComplete(fieldsFromTask(task))) return showToast(t('create.toasts.incomplete'));
    const saver = saverFor(task);
    const saveShown = async () => {
      // Also if nothing has changed here: the server may have carried out an older save late.
      await saver.saveWhole();
      const latest = withFields(task, saver.state().fields);
      if (isSameDraft(fieldsFromTask(latest), fieldsFromTask(task))) return;
      update(() => latest);
      throw explainedFailure(t('create.toasts.changed'));
    };
    const published = saver.publish(() => publishDraft(taskId, saveShown));
    await followThrough(published, t('post:composer.publishFailed')).then(onPublished, (error: unknown) =>
      showToast(publishFailureText(error)),
    );
  });

  return {
    result,
    retry,
    actor: task ? previewActor(task, profile) : null,
    publish,
    publishing: publish.running.size > 0,
    toast,
  };
}
