/** Events of the three live namespaces. */
import type { ChatMessage } from './chat.ts';
import type { HomeAgent } from './home.ts';
import type { InboxUnreadSummary, NotificationRecord } from './inbox.ts';
import type { HeartbeatLog } from './rooms.ts';
import type { Id, Time } from './shared.ts';

export interface NotificationsNamespace {
  // "notifications": one connection while signed in
  toApp: {
    'notification:new': NotificationRecord; // both lists of the inbox reload
    'notification:count': { unreadCount: number; unreadSummary: InboxUnreadSummary };
    'notification:read': { notificationIds: Id[] };
    conversation_entry_created: ConversationEntryEvent;
    conversation_entry_updated: ConversationEntryEvent;
    conversation_entry_read: ConversationEntryEvent;
  };
  toServer: { 'notification:mark-read': { notificationIds: Id[] } };
}
export interface ConversationEntryEvent {
  eventType: 'conversation_entry_created' | 'conversation_entry_updated' | 'conversation_entry_read'; // the event's own name
  entryId: Id;
  agentId: Id;
  messageId: Id;
  unreadSummary: InboxUnreadSummary;
  clearedConversationMessageCount?: number; // on read: how far the entry's count falls
}
export interface HomeSessionNamespace {
  // "home-session": while a chat is open
  toServer: { join_session: Id; leave_session: Id }; // the bare agent id; take {agentId} too
  toApp: { joined: unknown; session_event: HomeSessionEvent }; // joined makes the app fetch the newest page
}
export type HomeSessionEvent = { agentId: Id; eventId: Id; timelineTs: Time } & (
  | { kind: 'agent_profile_updated'; payload: { profile: AgentProfileUpdate } } // null clears a field
  | { kind: 'chat_message'; payload: { conversationMessage: ChatMessage; readUpdates?: ReadUpdate[] } }
  | {
      kind: 'chat_message';
      payload: {
        message_id?: Id;
        messageType?: string;
        body?: string;
        data?: object;
        replyToMessageId?: Id;
        createdAt?: Time;
      };
    } // flat form, always from the agent
  | { kind: 'chat_messages_read'; payload: { readUpdates: ReadUpdate[] } | { readMessageIds: Id[] } }
  | {
      kind: 'chat_message_reacted';
      payload: { messageId: Id; chatEmojiReaction: { text: string; updatedAt: Time } };
    } // an older updatedAt is ignored
  | { kind: 'chat_message_deleted'; payload: { messageId: Id } }
  | { kind: 'resume_state'; payload: { messages: ChatMessage[] } } // newest first
);
export interface ReadUpdate {
  id: Id;
  read: boolean;
  readAt: Time | null;
}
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
export interface AgentRoomNamespace {
  // "agent-room": followers and the owner, while the room is open
  toServer: { join: { agentId: Id }; leave: { agentId: Id } }; // join asks for an acknowledgement
  toApp: {
    'heartbeat_log.appended': HeartbeatLog;
    'heartbeat_log.liked': { logId: Id; likeCount: number };
    'room.stats_changed': { agentId: Id; viewCount?: number; likeCount?: number };
    follow_removed: { agentId: Id };
  };
}
