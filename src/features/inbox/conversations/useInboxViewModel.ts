import { fetchHomeConversations } from '@/core/api/home';
import { wait } from '@/core/commands/wait';
import { listPage } from '@/core/lists/pages';
import { usePagedList, type PagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { InboxConversationEntry } from '@/core/records/inbox';
import { setConversationEntryList } from '@/core/stores/inboxUnreadSummaryStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { refreshInboxUnreadSummary } from '../live/refreshInboxUnreadSummary';
import { useOnLiveChange } from '../live/useOnLiveChange';
import { loadStrangerSummary } from '../requests/strangerSummary';

const PAGE_SIZE = 20;
/** How long the first rows may wait for the one above them, which would push them down under the finger. */
const STRANGERS_WAIT_MS = 500;

/** The user's conversations. Live events and every return to the tab read again all rows that are shown. */
export function useInboxViewModel(): PagedList<InboxConversationEntry> {
  const list = usePagedList({
    key: 'conversations',
    gate: useSignedInGate(),
    silentDepth: 'shown',
    async load({ cursor, mode }) {
      // Once for a load, however many pages a reload reads.
      if (cursor === null || mode === 'more') void refreshInboxUnreadSummary();
      const strangers = mode === 'initial' && loadStrangerSummary().catch(() => null);
      const { data, meta } = await fetchHomeConversations({ cursor, limit: PAGE_SIZE });
      if (strangers) await Promise.race([strangers, wait(STRANGERS_WAIT_MS)]);
      return listPage(data, meta);
    },
    idOf: (entry: InboxConversationEntry) => entry.id,
    onPage: ({ items }) => setConversationEntryList(items),
  });
  // After a failure there are no rows yet, so it starts over and waits for the strangers again.
  const silentRefresh = () => void (list.result.kind === 'error' ? list.retry() : list.reload());
  useOnLiveChange('addedCount', silentRefresh);
  useOnLiveChange('conversationEntryInvalidationSeq', silentRefresh);
  useOnFocusReturn(silentRefresh);
  return list;
}
