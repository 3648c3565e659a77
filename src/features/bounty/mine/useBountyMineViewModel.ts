import { useState } from 'react';
import { listBountyOrders } from '@/core/api/bounty';
import { useOwnProfile } from '@/core/api/ownProfile';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { BountyServiceOrderItem } from '@/core/records/bounty';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { PAGE_SIZE } from '../task/pageSize';

export const SERVICE_STATUS_GROUPS = ['all', 'in_progress', 'completed', 'incomplete'] as const;

export function useBountyMineViewModel() {
  const profile = useOwnProfile();
  const [primaryTab, setPrimaryTab] = useState<'my_services' | 'my_bounties'>('my_services');
  const [serviceStatusGroup, setServiceStatusGroup] = useState<(typeof SERVICE_STATUS_GROUPS)[number]>('all');
  const gate = useSignedInGate();

  const orders = usePagedList<BountyServiceOrderItem>({
    key: `${primaryTab}:${serviceStatusGroup}`,
    gate: primaryTab === 'my_services' ? gate : 'empty',
    // The order that was opened, and may have changed, can stand on any page.
    silentDepth: 'shown',
    load: async ({ cursor }) => {
      const statusGroup = serviceStatusGroup === 'all' ? undefined : serviceStatusGroup;
      const page = await listBountyOrders({
        query: { tab: 'my_services', statusGroup, cursor, limit: PAGE_SIZE },
      });
      return listPage(page.items, page);
    },
    idOf: (order) => order.orderId,
  });
  useOnFocusReturn(() => void orders.reload());

  return { profile, primaryTab, setPrimaryTab, serviceStatusGroup, setServiceStatusGroup, orders };
}

export type BountyMine = ReturnType<typeof useBountyMineViewModel>;
