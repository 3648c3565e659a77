/*
 * Counts what a person has not read and sends the numbers to their devices. Nothing is stored as a
 * counter: each summary is derived from the conversations and inbox items in state, so it can't
 * drift from them. Code that changes a read flag or adds an item calls announceUnread afterwards.
 */
import type { InboxCategory, InboxUnreadSummary } from '../../../src/core/records/inbox.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import type { Conversation, InboxItem } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { homeAgentOf, oracleOf, userOf } from '../lookups.ts';

/**
 * A type that is not listed here falls under "system" in categoryOf.
 */
const categories: Readonly<Record<string, InboxCategory>> = {
  new_like: 'likes_saves',
  new_follower: 'new_followers',
  new_comment: 'comments_mentions',
  comment_reply: 'comments_mentions',
  mention: 'comments_mentions',
};
export const categoryOf = ({ type }: InboxItem): InboxCategory => categories[type] ?? 'system';

/**
 * Only messages addressed to the person count, not those they sent.
 */
export const unreadMessagesOf = ({ messages }: Conversation) =>
  messages.filter(({ direction, read }) => direction === 'to_parent' && !read);

/**
 * The numbers on the badges. Messages of the agent that Home opens count there and nowhere else, since the app's
 * icon shows the sum of both badges.
 */
export function unreadSummaryOf(state: State, me: UserId): InboxUnreadSummary {
  const homeAgent = homeAgentOf(state, userOf(state, me));
  const unreadOf = (belongs: (agentId: Id) => boolean) =>
    [...state.conversations.values()]
      .filter(({ userId, agentId, isArchived }) => userId === me && !isArchived && belongs(agentId))
      .reduce((sum, conversation) => sum + unreadMessagesOf(conversation).length, 0);
  // Items in the inboxes of the person's agents carry an agentId and are left out of these
  // numbers; scopesOf counts them for each agent.
  const unreadItems = [...state.inbox.values()].filter(
    ({ userId, agentId, read }) => userId === me && agentId === null && !read,
  );
  const countOf = (category: InboxCategory) =>
    unreadItems.filter((item) => categoryOf(item) === category).length;

  // The Oracle is only ever met at the gate.
  const oracleId = oracleOf(state).id;
  // With two unread messages from another agent, one from the home agent and three own items, the
  // total is 5 and the home count 1. The icon then shows 6, with nothing counted twice.
  const inConversations = unreadOf((agentId) => agentId !== homeAgent.id && agentId !== oracleId);
  return {
    total: inConversations + unreadItems.length,
    unreadHomeMessageCount: unreadOf((agentId) => agentId === homeAgent.id),
    messageInboxUnreadSummary: {
      likesSaves: countOf('likes_saves'),
      newFollowers: countOf('new_followers'),
      commentsMentions: countOf('comments_mentions'),
      system: countOf('system'),
    },
    conversationEntryUnreadSummary: { total: inConversations },
    homeEntryAgentDesktop: homeAgent.desktop ?? undefined,
  };
}

/** Tells every device of the user about changed numbers. */
export function announceUnread(state: State, live: Live, me: UserId): InboxUnreadSummary {
  // Call this after the change is in state, since it counts what it finds there.
  const unreadSummary = unreadSummaryOf(state, me);
  live.toUser('notifications', me, 'notification:count', { unreadCount: unreadSummary.total, unreadSummary });
  return unreadSummary;
}
