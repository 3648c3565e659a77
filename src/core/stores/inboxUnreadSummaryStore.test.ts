/*
 * Checks how reading a conversation entry lowers the unread counts, and how a summary hands its
 * desktop on to the desktop store. The tests call the functions on the real stores and then look
 * at the resulting state. The stores aren't reset in between, so each test first sets what it
 * depends on.
 */
import type { AgentDesktopHome, AgentDesktopItem } from '@/core/records/home';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import { useAgentDesktopHomeStore } from './agents/agentDesktopHomeStore';
import {
  markConversationEntryRead,
  setConversationEntryList,
  setInboxUnreadSummary,
  useInboxUnreadSummaryStore,
} from './inboxUnreadSummaryStore';

const summary: InboxUnreadSummary = {
  total: 7,
  unreadHomeMessageCount: 0,
  messageInboxUnreadSummary: { likesSaves: 0, newFollowers: 0, commentsMentions: 0, system: 0 },
  conversationEntryUnreadSummary: { total: 1 },
};

// With 5 read of 2 unread, just 2 are taken off: the total goes from 7 to 5, and the
// conversations' total stops at 0 instead of 1 - 2 = -1. Zero and negative counts change nothing.
it.each([
  { read: 1, entry: 1, total: 6, conversations: 0 },
  { read: 5, entry: 0, total: 5, conversations: 0 },
  { read: 0, entry: 2, total: 7, conversations: 1 },
  { read: -1, entry: 2, total: 7, conversations: 1 },
])('lowers the counts by $read of 2', ({ read, entry, total, conversations }) => {
  setInboxUnreadSummary(summary);
  setConversationEntryList([{ id: 'e1', unreadCount: 2 }]);
  markConversationEntryRead('e1', read);
  // An entry without a count has 0 unread, so nothing is read here and the totals don't fall by 3
  // more.
  markConversationEntryRead('unknown', 3);
  expect(useInboxUnreadSummaryStore.getState()).toMatchObject({
    conversationEntryUnreadById: { e1: entry },
    summary: { total, conversationEntryUnreadSummary: { total: conversations } },
  });
});

it('refreshes the desktop that comes along, and what its agent may do with it stays', () => {
  const item = (id: string, label: string): AgentDesktopItem => ({ id, label, icon: '🗒️', deeplink: null });
  const desktop = (agentId: string, label: string): AgentDesktopHome => ({
    agentId,
    widgetItems: [],
    recentItems: [],
    appItems: [item('album', label)],
    dockItems: [item('album', 'Dock'), item('k_chat', 'Chat')],
  });
  const { remember, findItem } = useAgentDesktopHomeStore.getState();
  remember({ agentId: 'a1', desktopHome: desktop('a1', 'Old'), canUseDesktopLayout: true });
  // The summary says nothing about `canUseDesktopLayout`, so the value remembered above must
  // survive.
  setInboxUnreadSummary({ ...summary, homeEntryAgentDesktop: desktop('a1', 'New') });
  expect(useAgentDesktopHomeStore.getState().byAgentId.a1?.canUseDesktopLayout).toBe(true);
  expect([findItem('a1', 'album')?.label, findItem('a1', 'k_chat')?.label]).toEqual(['New', 'Chat']);

  // The desktop belongs to a2 but is remembered for a1. Neither agent may have an entry
  // afterwards.
  remember({ agentId: 'a1', desktopHome: desktop('a2', 'Of another') });
  expect(useAgentDesktopHomeStore.getState().byAgentId).toEqual({});
});
