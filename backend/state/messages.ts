import type { ChatMessage } from '../../src/core/records/chat.ts';
import type { MessageInboxItem } from '../../src/core/records/inbox.ts';
import type { Id, Time, UserId } from '../../src/core/records/shared.ts';

/** What a person and an agent wrote to each other, oldest first. */
export interface Conversation {
  id: Id;
  userId: UserId;
  agentId: Id;
  messages: ChatMessage[];
}

export interface InboxItem extends MessageInboxItem {
  userId: UserId;
  /** The agent whose inbox it lies in; null for the user's own. */
  agentId: Id | null;
  timestamp: Time;
  read: boolean;
}
