import { create } from 'zustand';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { useAgentDesktopHomeStore } from './agents/agentDesktopHomeStore';

interface InboxUnreadSummaryStore {
  summary: InboxUnreadSummary | null;
  conversationEntryUnreadById: Readonly<Record<Id, number>>;
  reset(): void;
}

/** The unread counts behind the badges. */
export const useInboxUnreadSummaryStore = create<InboxUnreadSummaryStore>()((set) => ({
  summary: null,
  conversationEntryUnreadById: {},
  reset: () => set({ summary: null, conversationEntryUnreadById: {} }),
}));

/** Replaces the summary, and updates the agent's desktop if the summary contains one. */
export function setInboxUnreadSummary(summary: InboxUnreadSummary): void {
  useInboxUnreadSummaryStore.setState({ summary });
  const desktopHome = summary.homeEntryAgentDesktop;
  if (desktopHome) {
    useAgentDesktopHomeStore.getState().remember({ agentId: desktopHome.agentId, desktopHome });
  }
}

/** Entries that aren't in the list keep their counts. */
export function setConversationEntryList(entries: readonly { id: Id; unreadCount: number }[]): void {
  const listed = Object.fromEntries(entries.map(({ id, unreadCount }) => [id, unreadCount]));
  useInboxUnreadSummaryStore.setState(({ conversationEntryUnreadById }) => ({
    conversationEntryUnreadById: { ...conversationEntryUnreadById, ...listed },
  }));
}

/** Optimistic: lowers the counts of the entry and the totals before the server sends new ones. */
export function markConversationEntryRead(entryId: Id, readCount: number): void {
  useInboxUnreadSummaryStore.setState((state) => {
    const unread = state.conversationEntryUnreadById[entryId] ?? 0;
    const read = Math.min(unread, readCount);
    if (read <= 0) return state;
    return {
      conversationEntryUnreadById: { ...state.conversationEntryUnreadById, [entryId]: unread - read },
      summary: state.summary && lowerTotals(state.summary, read),
    };
  });
}

function lowerTotals(summary: InboxUnreadSummary, read: number): InboxUnreadSummary {
  const conversations = summary.conversationEntryUnreadSummary;
  return {
    ...summary,
    total: Math.max(0, summary.total - read),
    conversationEntryUnreadSummary: conversations && {
      ...conversations,
      total: Math.max(0, conversations.total - read),
    },
  };
}
