import { useState } from 'react';
import { listBountyTasks } from '@/core/api/bounty';
import { failureText } from '@/core/api/request/errors';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { BountySort, BountyTask, BountyTaskFilters, BountyTaskStatus } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useToast } from '@/ui/useToast';
import { PAGE_SIZE } from '../task/pageSize';

export type MarketplaceSegment = 'service' | 'bounty';

/** The marketplace's bounties or services, with the user's choice of categories, status and order. */
export function useBountyMarketplaceTasksViewModel(taskType: MarketplaceSegment) {
  const { t } = useTranslation('common');
  const { toast, showToast } = useToast();
  const [tagKeys, setTagKeys] = useState<readonly string[]>([]);
  const [status, setStatus] = useState<BountyTaskStatus | null>(null);
  const [sort, setSort] = useState<BountySort>('default');
  const listKey = [taskType, sort, status ?? 'all', tagKeys.join('\u0001')].join(':');

  const list = usePagedList<BountyTask, BountyTaskFilters | undefined>({
    key: taskType,
    // The strips keep their categories while the next choice loads.
    choice: { key: listKey, keeps: 'extra' },
    gate: useSignedInGate(),
    silentDepth: 'shown',
    load: async ({ cursor }) => {
      const filterTagKeys = tagKeys.length > 0 ? tagKeys : undefined;
      const page = await listBountyTasks({
        query: {
          cursor,
          limit: PAGE_SIZE,
          section: 'bounties',
          taskType,
          filterTagKeys,
          status: status ?? undefined,
          sort,
        },
      });
      return listPage(page.tasks, page.meta, page.filters);
    },
    idOf: (task) => task.id,
    onFailure: (error, mode) => {
      if (mode === 'refresh' || mode === 'more') showToast(failureText(error, t('states.error')));
    },
  });
  // The user may have published a bounty. Services stand in two columns, where a new one would move all others: that
  // must not happen to somebody who is choosing.
  useOnFocusReturn(() => void (taskType === 'bounty' ? list.reload() : list.reloadIfOld()));

  const choices = {
    filterTags: list.extra?.filterTags ?? [],
    sorts: list.extra?.sorts.length ? list.extra.sorts : [sort],
    statuses: list.extra?.statuses ?? [],
    selectedFilterTagKeys: tagKeys,
    selectedStatus: status,
    selectedSort: sort,
    hasActiveFilter: tagKeys.length > 0 || status !== null || sort !== 'default',
    toggleFilterTag: (key: string) =>
      setTagKeys((keys) => (keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key])),
    clearFilterTags: () => setTagKeys([]),
    setStatus,
    setSort,
  };
  return { list, listKey, choices, toast };
}

export type MarketplaceTasks = ReturnType<typeof useBountyMarketplaceTasksViewModel>;
export type FilterChoices = MarketplaceTasks['choices'];
