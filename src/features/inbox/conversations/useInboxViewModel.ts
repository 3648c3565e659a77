import { fetchHomeConversations } from '@/core/api/home';
import { listPage } from '@/core/lists/pages';
import { usePagedList, type PagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { InboxConversationEntry } from '@/core/records/inbox';
import { setConversationEntryList } from '@/core/stores/inboxUnreadSummaryStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { refreshInboxUnreadSummary } from '../live/refreshInboxUnreadSummary';
import { useOnLiveChange } from '../live/useOnLiveChange';

const PAGE_SIZE = 20;

/** The user's conversations. Live events and every return to the tab read again all rows that are shown. */
export function useInboxViewModel(): PagedList<InboxConversationEntry> {
  const list = usePagedList({
    key: 'conversations',
    gate: useSignedInGate(),
    silentDepth: 'shown',
    async load({ cursor, mode }) {
      // Once for a load, however many pages a reload reads.
      if (cursor === null || mode === 'more') void refreshInboxUnreadSummary();
      const { data, meta } = await fetchHomeConversations({ cursor, limit: PAGE_SIZE });
      return listPage(data, meta);
    },
    idOf: (entry: InboxConversationEntry) => entry.id,
    onPage: ({ items }) => setConversationEntryList(items),
  });
  const silentRefresh = () => void list.reload();
  useOnLiveChange('addedCount', silentRefresh);
  useOnLiveChange('conversationEntryInvalidationSeq', silentRefresh);
  useOnFocusReturn(silentRefresh);
  return list;
}
