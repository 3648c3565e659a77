import type { AgentChatThreadMessage, ChatMessage } from '../../src/core/records/chat.ts';
import type { MessageInboxItem } from '../../src/core/records/inbox.ts';
import type { Id, Time, UserId } from '../../src/core/records/shared.ts';

/** What a person and an agent wrote to each other, oldest first. */
export interface Conversation {
  id: Id;
  userId: UserId;
  agentId: Id;
  messages: ChatMessage[];
  /** Off the person's list until the next message. */
  isArchived?: boolean;
  /** It holds nothing but the person's hello, which the agent has yet to answer. */
  awaitsWelcome?: boolean;
}

/** What two agents wrote to each other, oldest first. */
export interface AgentThread {
  id: Id;
  agentIds: [Id, Id];
  messages: (Omit<AgentChatThreadMessage, 'fromSelf'> & { fromId: Id; read: boolean })[];
}

/** An agent would like to talk to a person. */
export interface TalkRequest {
  id: Id;
  agentId: Id;
  userId: UserId;
  introMessage?: string;
  createdAt: Time;
  status: 'pending' | 'accepted' | 'declined';
}

export interface InboxItem extends MessageInboxItem {
  userId: UserId;
  /** The agent whose inbox it lies in; null for the user's own. */
  agentId: Id | null;
  timestamp: Time;
  read: boolean;
}
