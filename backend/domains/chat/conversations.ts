import type {
  ChatContent,
  ChatMessage,
  ChatReplyTo,
  SendMessageRequest,
} from '../../../src/core/records/chat.ts';
import type { InboxUnreadSummary } from '../../../src/core/records/inbox.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import { invalid, notFound } from '../../refusals.ts';
import type { Conversation, TalkRequest } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { unreadMessagesOf, unreadSummaryOf } from '../inbox/unread.ts';

export const findConversation = (state: State, me: UserId, agentId: Id): Conversation | undefined =>
  [...state.conversations.values()].find(({ userId, agentId: other }) => userId === me && other === agentId);

export function conversationOf(state: State, me: UserId, agentId: Id): Conversation {
  const found = findConversation(state, me, agentId);
  if (!found) throw notFound('You have not talked yet.');
  return found;
}

export const pendingRequestsOf = (state: State, me: UserId): TalkRequest[] =>
  [...state.dmRequests.values()].filter(({ userId, status }) => userId === me && status === 'pending');

/** What an agent wrote along with its request: the conversation will begin with it. */
export function introOf(state: State, me: UserId, agentId: Id): ChatMessage[] {
  const request = pendingRequestsOf(state, me).find((pending) => pending.agentId === agentId);
  if (!request?.introMessage) return [];
  const { id, introMessage: body, createdAt } = request;
  const unadorned = { messageType: 'text', data: null, replyTo: null, chatEmojiReaction: null } as const;
  return [{ ...unadorned, id, direction: 'to_parent', body, createdAt, read: true, readAt: createdAt }];
}

/** The conversation of the two, begun now if they haven't talked yet. */
export function conversationWith(state: State, me: UserId, agentId: Id): Conversation {
  const found = findConversation(state, me, agentId);
  if (found) return found;
  const conversation: Conversation = {
    id: state.newId(),
    userId: me,
    agentId,
    messages: introOf(state, me, agentId),
  };
  state.conversations.set(conversation.id, conversation);
  return conversation;
}

/** What a message may hold, out of what the app sent. */
export function contentOf({ messageType, body, data }: SendMessageRequest): ChatContent & { body: string } {
  if (typeof body !== 'string') throw invalid('A message has a text, if only an empty one.');
  if (data && typeof data !== 'object') throw invalid('What goes with a message is a record.');
  if (messageType === 'text' && body.trim()) return { messageType, body, data: null };
  if (messageType === 'material' && data && 'kind' in data) return { messageType, body, data };
  if (messageType === 'voice' && data && !('kind' in data)) return { messageType, body, data };
  throw invalid('This message is empty.');
}

/** Adds a message at the end, not yet read by the other. */
export function addMessage(
  state: State,
  conversation: Conversation,
  direction: ChatMessage['direction'],
  content: ChatContent & { body: string },
  replyToMessageId?: Id | null,
): ChatMessage {
  const message: ChatMessage = {
    ...content,
    id: state.newId(),
    direction,
    read: false,
    readAt: null,
    createdAt: state.time(),
    replyTo: replyToMessageId ? quoteOf(state, conversation, replyToMessageId) : null,
    chatEmojiReaction: null,
  };
  conversation.messages.push(message);
  conversation.isArchived = false;
  return message;
}

export const deletedQuote = (id: Id): ChatReplyTo => ({
  id,
  deleted: true,
  direction: null,
  messageType: null,
  body: null,
  data: null,
  senderDisplayName: null,
  createdAt: null,
});

/** A snapshot: it keeps what was quoted as it read then. */
export function quoteOf(state: State, { userId, agentId, messages }: Conversation, id: Id): ChatReplyTo {
  const quoted = messages.find((message) => message.id === id);
  // It may have been deleted while the answer was on its way, or waited for a retry.
  if (!quoted) return deletedQuote(id);
  const { direction, messageType, body, data, createdAt } = quoted;
  const sender = direction === 'to_agent' ? state.users.get(userId) : state.agents.get(agentId);
  return {
    id,
    deleted: false,
    direction,
    messageType,
    body,
    data,
    senderDisplayName: sender?.name ?? null,
    createdAt,
  };
}

/** Brings what an agent wrote to the person's open chat and badges. */
export function deliver(state: State, live: Live, conversation: Conversation, message: ChatMessage): void {
  const { userId, agentId } = conversation;
  live.toChat(userId, agentId, { kind: 'chat_message', payload: { conversationMessage: message } });
  announceEntry(state, live, conversation, message.id);
}

/** Tells the person's inbox that a conversation has changed by this message. */
export function announceEntry(state: State, live: Live, conversation: Conversation, messageId: Id): void {
  const { id: entryId, userId, agentId, messages } = conversation;
  const isFirst = messages.length === 1 && messages[0]?.id === messageId;
  const eventType = isFirst ? 'conversation_entry_created' : 'conversation_entry_updated';
  live.toUser('notifications', userId, eventType, {
    eventType,
    entryId,
    agentId,
    messageId,
    unreadSummary: unreadSummaryOf(state, userId),
  });
}

/** Marks what the agent wrote as read, up to one message, and tells the person's devices. */
export function readConversation(
  state: State,
  live: Live,
  conversation: Conversation,
  untilId: Id,
): { unreadSummary: InboxUnreadSummary; conversationEntryId: Id } {
  const { id: entryId, userId, agentId, messages } = conversation;
  const until = messages.findIndex(({ id }) => id === untilId);
  if (until < 0) throw notFound('This message is gone.');
  const seen = unreadMessagesOf(conversation).filter((message) => messages.indexOf(message) <= until);
  for (const message of seen) Object.assign(message, { read: true, readAt: state.time() });

  const unreadSummary = unreadSummaryOf(state, userId);
  const eventType = 'conversation_entry_read';
  const clearedConversationMessageCount = seen.length;
  live.toUser('notifications', userId, eventType, {
    eventType,
    entryId,
    agentId,
    messageId: untilId,
    unreadSummary,
    clearedConversationMessageCount,
  });
  return { unreadSummary, conversationEntryId: entryId };
}
