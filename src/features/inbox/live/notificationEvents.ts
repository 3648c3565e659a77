import { wait } from '@/core/commands/wait';
import type { LiveSocketOptions } from '@/core/realtime/useLiveSocket';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import type { ConversationEntryEvent } from '@/core/records/sockets';
import { guardedSave } from '@/core/session/guard';
import {
  markConversationEntryRead,
  setInboxUnreadSummary,
  useInboxUnreadSummaryStore,
} from '@/core/stores/inboxUnreadSummaryStore';
import { useNotificationStore } from './notificationStore';

/** What each live event changes. The lists of the inbox are not patched: they reload when these stores change. */
export const notificationEvents: LiveSocketOptions<'notifications'>['on'] = {
  'notification:new': (notification) => useNotificationStore.getState().addNotification(notification),
  'notification:count': ({ unreadCount, unreadSummary }) => {
    useNotificationStore.getState().setUnreadCount(unreadCount);
    applySummary(unreadSummary);
  },
  'notification:read': ({ notificationIds }) => useNotificationStore.getState().markRead(notificationIds),
  conversation_entry_created: applyConversationEntryEvent,
  conversation_entry_updated: applyConversationEntryEvent,
  conversation_entry_read: applyConversationEntryEvent,
};

/** Events come in bursts. The summaries of so long a time go in together, and the badges are drawn once for them. */
export const GATHER_MS = 100;
let gathering: Promise<void> | null = null;

const gathered = (): Promise<void> =>
  (gathering ??= wait(GATHER_MS).then(() => {
    gathering = null;
  }));

/** Goes in like the answer to a save: a refresh that began earlier may know less, so it asks once more. */
function applySummary(summary: InboxUnreadSummary): void {
  void guardedSave(gathered, {
    into: useInboxUnreadSummaryStore,
    write: () => setInboxUnreadSummary(summary),
  });
}

function applyConversationEntryEvent(event: ConversationEntryEvent): void {
  const { eventType, entryId, clearedConversationMessageCount = 0, unreadSummary } = event;
  // Lowers the totals too, so the server's summary comes after it.
  if (eventType === 'conversation_entry_read') {
    markConversationEntryRead(entryId, clearedConversationMessageCount);
  }
  applySummary(unreadSummary);
  const { setUnreadCount, invalidateConversationEntries } = useNotificationStore.getState();
  setUnreadCount(unreadSummary.total);
  invalidateConversationEntries();
}
