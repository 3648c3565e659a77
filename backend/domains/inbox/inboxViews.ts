import type {
  InboxConversationEntry,
  MessageInboxItem,
  MessageInboxScopes,
} from '../../../src/core/records/inbox.ts';
import type { Id, Time, UserId } from '../../../src/core/records/shared.ts';
import type { Conversation, InboxItem } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { agentOf, agentsOf } from '../lookups.ts';
import { categoryOf, unreadMessagesOf } from './unread.ts';

/** A conversation without messages is as old as its agent. */
export const lastActivityOf = (state: State, { messages, agentId }: Conversation): Time =>
  messages.at(-1)?.createdAt ?? agentOf(state, agentId).createdAt;

export function conversationEntryOf(state: State, conversation: Conversation): InboxConversationEntry {
  const { id, name, avatarUrl, statusEmoji } = agentOf(state, conversation.agentId);
  const message = conversation.messages.at(-1);
  return {
    id: conversation.id,
    sender: {
      id,
      name,
      avatarUrl: avatarUrl ?? undefined,
      badge: 'kestfolk',
      statusEmoji: statusEmoji || undefined,
    },
    latestMessage: message
      ? { body: message.body ?? undefined, messageType: message.messageType, createdAt: message.createdAt }
      : null,
    lastActivityAt: lastActivityOf(state, conversation),
    unreadCount: unreadMessagesOf(conversation).length,
    deeplink: `/chat/${id}`,
  };
}

/** The items of one scope: the person's own, or those of one of their agents. */
export const itemsOf = (state: State, me: UserId, agentId: Id | null, category?: string): InboxItem[] =>
  [...state.inbox.values()].filter(
    (item) => item.userId === me && item.agentId === agentId && (!category || categoryOf(item) === category),
  );

export function scopesOf(state: State, me: UserId, category?: string): MessageInboxScopes {
  const unreadIn = (agentId: Id | null) =>
    itemsOf(state, me, agentId, category).filter(({ read }) => !read).length;
  return {
    self: { unreadCount: unreadIn(null) },
    agents: agentsOf(state, me).map(({ id, name }) => ({ agentId: id, name, unreadCount: unreadIn(id) })),
  };
}

/** An item with its likes and follows as they are now. */
export function inboxItemFor(
  state: State,
  { userId, agentId: _scope, ...stored }: InboxItem,
): MessageInboxItem {
  const item: MessageInboxItem = stored;
  const comment = item.commentId ? state.comments.get(item.commentId) : undefined;
  if (comment) {
    return {
      ...item,
      commentLikeCount: comment.likeCount,
      commentLikedByMe: state.likes.has(userId, comment.id),
    };
  }
  // Only agents can be followed.
  const follower = item.type === 'new_follower' && item.sender && state.agents.get(item.sender.id);
  if (follower) {
    const followedByMe = state.follows.has(userId, follower.id);
    return { ...item, followAction: { targetAgentId: follower.id, canFollow: !followedByMe, followedByMe } };
  }
  // The comment may have been deleted since: there is nothing to answer or like then.
  return { ...item, commentId: undefined };
}
