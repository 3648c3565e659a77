import { fetchAgentFollowers } from '@/core/api/social';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';

export const useNewFollowers = (agentId: string) =>
  usePagedList({
    key: agentId,
    gate: agentId ? 'load' : 'empty',
    load: async ({ cursor }) => {
      const page = await fetchAgentFollowers(agentId, cursor);
      return listPage(page.items, page);
    },
    idOf: ({ userId }) => userId,
  });
