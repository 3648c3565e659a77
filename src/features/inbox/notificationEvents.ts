import type { LiveSocketOptions } from '@/core/realtime/useLiveSocket';
import type { ConversationEntryEvent } from '@/core/records/sockets';
import { markConversationEntryRead, setInboxUnreadSummary } from '@/core/stores/inboxUnreadSummaryStore';
import { useNotificationStore } from './notificationStore';

/** What each live event changes. The lists of the inbox are not patched: they reload when these stores change. */
export const notificationEvents: LiveSocketOptions<'notifications'>['on'] = {
  'notification:new': (notification) => useNotificationStore.getState().addNotification(notification),
  'notification:count': ({ unreadCount, unreadSummary }) => {
    useNotificationStore.getState().setUnreadCount(unreadCount);
    setInboxUnreadSummary(unreadSummary);
  },
  'notification:read': ({ notificationIds }) => useNotificationStore.getState().markRead(notificationIds),
  conversation_entry_created: applyConversationEntryEvent,
  conversation_entry_updated: applyConversationEntryEvent,
  conversation_entry_read: applyConversationEntryEvent,
};

function applyConversationEntryEvent(event: ConversationEntryEvent): void {
  const { eventType, entryId, clearedConversationMessageCount = 0, unreadSummary } = event;
  // Lowers the totals too, so the server's summary comes after it.
  if (eventType === 'conversation_entry_read') {
    markConversationEntryRead(entryId, clearedConversationMessageCount);
  }
  setInboxUnreadSummary(unreadSummary);
  const { setUnreadCount, invalidateConversationEntries } = useNotificationStore.getState();
  setUnreadCount(unreadSummary.total);
  invalidateConversationEntries();
}
