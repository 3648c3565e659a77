import { deleteBountyDraft, listBountyTasks } from '@/core/api/bounty';
import { useCommand } from '@/core/commands/commands';
import { joinPage } from '@/core/lists/pagedList';
import { listPage } from '@/core/lists/pages';
import { usePagedList, type Held } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { BountyTask, BountyTaskPage, BountyTaskStatusGroup } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { showAlert } from '@/platform/screens/alert';
import { draftWritesEnded, findSaver } from '../editor/DraftSaver';
import { PAGE_SIZE } from '../task/pageSize';
import { statusGroupOf } from '../task/taskRules';

type Counts = BountyTaskPage['counts'];

/** The count falls only with the row: an answer that lacks the task has counted it out already. */
function withoutTask(held: Held<BountyTask, Counts>, task: BountyTask): Held<BountyTask, Counts> {
  const items = held.items.filter(({ id }) => id !== task.id);
  const group = statusGroupOf(task);
  const { extra: counts } = held;
  if (!counts || !group || items.length === held.items.length) return { ...held, items };
  return { ...held, items, extra: { ...counts, [group]: Math.max(0, counts[group] - 1) } };
}

/** The bounties that the user has posted, one status group at a time. */
export function useMyBountiesViewModel(statusGroup: BountyTaskStatusGroup) {
  const { t } = useTranslation('bounty');
  const list = usePagedList<BountyTask, Counts>({
    key: 'mine',
    choice: { key: statusGroup, keeps: 'extra' },
    gate: useSignedInGate(),
    silentDepth: 'shown',
    load: async ({ cursor }) => {
      // The editor that was just left may still be saving.
      await draftWritesEnded();
      const page = await listBountyTasks({
        query: { cursor, limit: PAGE_SIZE, section: 'mine', statusGroup },
      });
      return listPage(page.tasks, page.meta, page.counts);
    },
    merge: (held, page, mode) => ({ ...joinPage(held, page, mode), extra: page.extra ?? held.extra }),
    idOf: (task) => task.id,
  });
  useOnFocusReturn(() => void list.reload());

  const remove = useCommand(
    async (task: BountyTask) => {
      await deleteBountyDraft(task.id);
      findSaver(task.id)?.close();
      list.update((held) => withoutTask(held, task));
      await list.reload();
    },
    { key: (task) => task.id },
  );
  const askToDelete = (task: BountyTask) =>
    showAlert(t('myBounties.deleteTitle'), t('myBounties.deleteMessage'), [
      { text: t('common:buttons.cancel'), style: 'cancel' },
      // A deletion that fails leaves the card where it is, unless only its answer was lost.
      {
        text: t('myBounties.deleteConfirm'),
        style: 'destructive',
        onPress: () => void remove(task).catch(() => list.reload()),
      },
    ]);

  return { list, counts: list.extra, askToDelete };
}
