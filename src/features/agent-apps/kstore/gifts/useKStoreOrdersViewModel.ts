/*
 * Loads one agent's orders page by page, narrowed by a filter in local state, and loads them again
 * when the screen regains focus.
 */
import { useState } from 'react';
import { listStoreOrders } from '@/core/api/store';
import { usePagedList } from '@/core/lists/usePagedList';
import { useTranslation } from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { loadStorePage, STORE_PAGE_SIZE } from '../data/loadStorePage';
import { statusesOf, type OrderFilter } from '../kstoreRules';

export function useKStoreOrdersViewModel(agentId: string) {
  const { t } = useTranslation('common');
  const [filter, setFilter] = useState<OrderFilter>('all');
  // The filter is part of the key, so that 1001:all and 1001:done count as different lists.
  // Without an agent the list is empty and no request is made.
  const list = usePagedList({
    key: `${agentId}:${filter}`,
    gate: agentId ? 'load' : 'empty',
    silentDepth: 'shown',
    load: ({ cursor }) =>
      loadStorePage(
        listStoreOrders({ agentId, cursor, limit: STORE_PAGE_SIZE, giftOrderStatuses: statusesOf(filter) }),
        ({ listing }) => listing,
        t('kstore.errors.loadOrders'),
      ),
    idOf: ({ order }) => order.id,
  });
  useOnFocusReturn(() => void list.reload());
  return { list, filter, setFilter };
}
