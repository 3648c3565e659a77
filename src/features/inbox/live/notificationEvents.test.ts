/*
 * Sends live events through the handler table and checks what they leave in the two stores: the
 * notification store, which changes at once, and the unread summary store, whose summaries wait
 * for `GATHER_MS`. Only the server request is mocked, so the last test can decide when each answer
 * arrives. Both stores are put back before each test, as they are shared by the whole module.
 */
import { fetchMessageInboxUnreadSummary } from '@/core/api/notification';
import { wait } from '@/core/commands/wait';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import type { ConversationEntryEvent } from '@/core/records/sockets';
import { setConversationEntryList, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { GATHER_MS, notificationEvents } from './notificationEvents';
import { useNotificationStore } from './notificationStore';
import { refreshInboxUnreadSummary } from './refreshInboxUnreadSummary';

jest.mock('@/core/api/notification', () => ({ fetchMessageInboxUnreadSummary: jest.fn() }));

const summaryOf = (total: number): InboxUnreadSummary => ({
  total,
  unreadHomeMessageCount: 0,
  messageInboxUnreadSummary: { likesSaves: 0, newFollowers: 0, commentsMentions: 0, system: 0 },
  conversationEntryUnreadSummary: { total },
});
const notifications = () => useNotificationStore.getState();
/**
 * Taken before any event. It holds the store's actions as well, which matters because `true` below
 * replaces the whole state instead of merging.
 */
const before = notifications();
beforeEach(() => {
  useNotificationStore.setState(before, true);
  useInboxUnreadSummaryStore.getState().reset();
});

it('keeps the fifty newest notifications and counts all', () => {
  for (let id = 1; id <= 51; id++) notificationEvents['notification:new']?.({ id: `${id}`, read: false });
  const { recentNotifications, unreadCount } = notifications();
  expect([recentNotifications.length, recentNotifications[0]?.id, unreadCount]).toEqual([50, '51', 51]);

  // Both ids lower the count, 51 - 2 = 49, though only one is still listed and can be marked read.
  notificationEvents['notification:read']?.({ notificationIds: ['51', 'unknown'] });
  expect(notifications().unreadCount).toBe(49);
  expect(notifications().recentNotifications.filter(({ read }) => read)).toHaveLength(1);
});

// Columns are the event, the messages it cleared and what stays unread of 5. A read that clears 3
// leaves 2, a missing number counts as 0, and an update ignores the number altogether.
it.each<[ConversationEntryEvent['eventType'], number | undefined, number]>([
  ['conversation_entry_read', 3, 2],
  ['conversation_entry_read', undefined, 5],
  ['conversation_entry_updated', 3, 5],
])('%s that cleared %s messages leaves %d unread there', async (eventType, cleared, left) => {
  setConversationEntryList([{ id: '7', unreadCount: 5 }]);
  notificationEvents[eventType]?.({
    eventType,
    entryId: '7',
    agentId: '1',
    messageId: '2',
    unreadSummary: summaryOf(12),
    clearedConversationMessageCount: cleared,
  });
  await wait(GATHER_MS);
  const { summary, conversationEntryUnreadById } = useInboxUnreadSummaryStore.getState();
  expect(conversationEntryUnreadById['7']).toBe(left);
  // The event's own 12 stands, not 12 less the cleared messages, because the summary is written
  // after the entry is marked read.
  expect(summary?.total).toBe(12);
  expect(notifications()).toMatchObject({ unreadCount: 12, conversationEntryInvalidationSeq: 1 });
});

it('shows the counts of a burst together, and ends on the last', async () => {
  const total = () => useInboxUnreadSummaryStore.getState().summary?.total;
  for (const count of [7, 9, 8]) {
    notificationEvents['notification:count']?.({ unreadCount: count, unreadSummary: summaryOf(count) });
    // Lets pending promise callbacks run between events, so a summary written too early would show
    // in the check below.
    await Promise.resolve();
  }
  expect(total()).toBeUndefined();
  await wait(GATHER_MS);
  // The last count wins, not the highest, which was 9.
  expect(total()).toBe(8);
});

it('keeps a live count when the answer to an older refresh comes after it', async () => {
  // Holds the resolver of each request in the order they were made, so `answer(0, …)` settles the
  // first and `answer(1, …)` the repeat.
  const answers: ((summary: InboxUnreadSummary) => void)[] = [];
  jest
    .mocked(fetchMessageInboxUnreadSummary)
    .mockImplementation(() => new Promise((resolve) => void answers.push(resolve)));
  const answer = async (request: number, total: number) => {
    answers[request]?.(summaryOf(total));
    await wait();
    return useInboxUnreadSummaryStore.getState().summary?.total;
  };

  // The order is the point: the refresh must start before the event for its answer to be outdated.
  const refreshed = refreshInboxUnreadSummary();
  notificationEvents['notification:count']?.({ unreadCount: 5, unreadSummary: summaryOf(5) });
  await wait(GATHER_MS);
  expect(await answer(0, 4)).toBe(5);
  // What it asks for again knows of the event.
  expect(await answer(1, 6)).toBe(6);
  // The caller of the first refresh gets the repeated request's answer, not the outdated 4.
  await expect(refreshed).resolves.toMatchObject({ total: 6 });
});
