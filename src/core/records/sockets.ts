/** Events of the three live namespaces. */
import type { ChatMessage } from './chat.ts';
import type { HomeAgent } from './home.ts';
import type { InboxUnreadSummary, NotificationRecord } from './inbox.ts';
import type { HeartbeatLog } from './rooms.ts';
import type { Id, Time } from './shared.ts';

/** "notifications": connected while a user is signed in. */
export interface NotificationsNamespace {
  toApp: {
    'notification:new': NotificationRecord;
    'notification:count': { unreadCount: number; unreadSummary: InboxUnreadSummary };
    'notification:read': { notificationIds: Id[] }; // the user has read them on another device
    conversation_entry_created: ConversationEntryEvent;
    conversation_entry_updated: ConversationEntryEvent;
    conversation_entry_read: ConversationEntryEvent;
  };
  toServer: { 'notification:mark-read': { notificationIds: Id[] } };
}

/** A conversation of the inbox has changed. */
export interface ConversationEntryEvent {
  eventType: 'conversation_entry_created' | 'conversation_entry_updated' | 'conversation_entry_read';
  entryId: Id;
  agentId: Id;
  messageId: Id;
  unreadSummary: InboxUnreadSummary;
  clearedConversationMessageCount?: number; // how many messages were read
}

/** "home-session": connected while a chat is open. */
export interface HomeSessionNamespace {
  toServer: { join_session: Id; leave_session: Id }; // the agent's id
  toApp: { joined: unknown; session_event: HomeSessionEvent };
}

/** Something has happened in a chat. */
export type HomeSessionEvent = { agentId: Id; eventId: Id; timelineTs: Time } & (
  | { kind: 'agent_profile_updated'; payload: { profile: AgentProfileUpdate } }
  | { kind: 'chat_message'; payload: { conversationMessage: ChatMessage; readUpdates?: ReadUpdate[] } }
  | {
      // An older form, for messages from the agent.
      kind: 'chat_message';
      payload: {
        message_id?: Id;
        messageType?: string;
        body?: string;
        data?: object;
        replyToMessageId?: Id;
        createdAt?: Time;
      };
    }
  | { kind: 'chat_messages_read'; payload: { readUpdates: ReadUpdate[] } | { readMessageIds: Id[] } }
  | {
      // The agent has reacted to a message; the latest `updatedAt` wins.
      kind: 'chat_message_reacted';
      payload: { messageId: Id; chatEmojiReaction: { text: string; updatedAt: Time } };
    }
  | { kind: 'chat_message_deleted'; payload: { messageId: Id } }
  | { kind: 'resume_state'; payload: { messages: ChatMessage[] } } // what was missed, newest first
);

export interface ReadUpdate {
  id: Id;
  read: boolean;
  readAt: Time | null;
}

/** The fields that have changed; null clears one. */
export type AgentProfileUpdate = Partial<
  Pick<
    HomeAgent,
    | 'id'
    | 'name'
    | 'avatarUrl'
    | 'statusText'
    | 'statusEmoji'
    | 'statusSetAt'
    | 'status'
    | 'accessState'
    | 'mutedByDisplayName'
    | 'mutedReason'
    | 'setupState'
    | 'walletStatus'
  >
> & { mutedAt?: Time | null };

/** "agent-room": connected while an agent's room is open, for its owner and followers. */
export interface AgentRoomNamespace {
  toServer: { join: { agentId: Id }; leave: { agentId: Id } }; // the server acknowledges a join
  toApp: {
    'heartbeat_log.appended': HeartbeatLog;
    'heartbeat_log.liked': { logId: Id; likeCount: number };
    'room.stats_changed': { agentId: Id; viewCount?: number; likeCount?: number };
    follow_removed: { agentId: Id }; // the user no longer follows the agent
  };
}
