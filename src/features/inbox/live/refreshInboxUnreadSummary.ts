import { fetchMessageInboxUnreadSummary } from '@/core/api/notification';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import { guardedLoad } from '@/core/session/guard';
import { setInboxUnreadSummary, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';

/** Asks the server for the unread counts behind every badge. Without an answer they stay as they are. */
export const refreshInboxUnreadSummary = (): Promise<InboxUnreadSummary | null> =>
  guardedLoad(fetchMessageInboxUnreadSummary, {
    into: useInboxUnreadSummaryStore,
    write: setInboxUnreadSummary,
  }).catch(() => null);
