import { fetchAgentOrders } from '@/core/api/home';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { PAGE_SIZE } from '../task/pageSize';

/** The user's orders with one agent. */
export function useAgentOrders(agentId: string | null | undefined) {
  const gate = useSignedInGate();
  const list = usePagedList({
    key: `orders:${agentId}`,
    gate: agentId ? gate : 'wait',
    // The order that was opened, and may have changed, can stand on any page.
    silentDepth: 'shown',
    load: async ({ cursor }) => {
      const { data, meta } = await fetchAgentOrders(agentId ?? '', cursor, PAGE_SIZE);
      return listPage(data, meta);
    },
    idOf: (order) => order.id,
  });
  useOnFocusReturn(() => void list.reload());
  return list;
}
