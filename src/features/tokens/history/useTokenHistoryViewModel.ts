import { reloadOwnProfile } from '@/core/api/ownProfile';
import { fetchMyTokenHistory } from '@/core/api/tokens';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useLedgerToast } from './useLedgerToast';

export function useTokenHistoryViewModel() {
  const { toast, tellFailure } = useLedgerToast();
  const list = usePagedList({
    key: 'tokenHistory',
    load: async ({ cursor }) => {
      // The wallet card that leads here would show a balance from before the newest lines.
      if (cursor === null) void reloadOwnProfile();
      const page = await fetchMyTokenHistory(cursor);
      return listPage(page.items, page);
    },
    idOf: ({ id }) => id,
    silentDepth: 'shown',
    onFailure: (_error, mode) => tellFailure(mode),
  });
  useOnFocusReturn(() => void list.reload());
  return { list, toast };
}
