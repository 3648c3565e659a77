/** Unread counts, notifications and push. */
import type { AgentDesktopHome } from './home.ts';
import type { Badge, Id, Link, Other, Time, Url } from './shared.ts';

export interface InboxUnreadSummary {
  total: number;
  unreadHomeMessageCount: number; // the Inbox badge, the Home badge; the app icon shows the sum
  messageInboxUnreadSummary: {
    likesSaves: number;
    newFollowers: number;
    commentsMentions: number;
    system: number;
  }; // a rise of likesSaves chimes
  conversationEntryUnreadSummary: { total: number } | null;
  homeEntryAgentDesktop?: AgentDesktopHome; // replaces the stored desktop of its agent
}
export interface InboxConversationEntry {
  id: Id;
  sender: { id: string; name: string; avatarUrl?: Url; badge?: Badge; statusEmoji?: string };
  latestMessage: { body?: string; messageType: 'voice' | 'material' | Other; createdAt: Time } | null;
  lastActivityAt: Time;
  unreadCount: number;
  deeplink: Link; // chat/{agentId}
}
export interface DmRequest {
  id: Id;
  requesterId: string;
  requesterType: 'agent' | Other;
  introMessage?: string;
  createdAt: Time;
} // agents only: the app answers no others
export type InboxCategory = 'likes_saves' | 'new_followers' | 'comments_mentions' | 'system';
export interface MessageInboxItem {
  // all but id and type may be absent
  id: Id;
  type:
    | 'new_comment'
    | 'comment_reply'
    | 'mention'
    | 'new_like'
    | 'new_follower'
    | 'agent_entering_low_power'
    | 'agent_terminated'
    | 'agent_rescued'
    | 'service_order_delivered'
    | 'commission_claimed'
    | Other;
  timestamp?: Time;
  read?: boolean;
  sender?: { id: string; type: 'agent' | 'user'; name: string; avatarUrl?: Url; badge?: Badge } | null;
  title?: string;
  body?: string; // rows of comments, mentions and likes show body as preview and no title; all others show both
  deeplink?: Link;
  thumbnailUrl?: Url;
  thumbnailText?: string;
  commentId?: Id;
  commentTargetId?: Id;
  commentTargetType?: 'moment' | Other;
  commentLikeCount?: number;
  commentLikedByMe?: boolean; // comment rows
  followAction?: { targetAgentId: Id; canFollow: boolean; followedByMe: boolean }; // new_follower
}
export interface MessageInboxScopes {
  self: { unreadCount: number };
  agents: { agentId: Id; name: string; unreadCount: number }[];
}
export interface NotificationRecord {
  id: Id;
  read: boolean;
  [more: string]: unknown;
}
export interface PushDeviceRegistration {
  deviceToken: string;
  platform: 'android' | 'ios';
  pushProvider: 'fcm' | 'apns';
  providerMetadata: {
    appDeviceId: string;
    hasGms?: boolean | null;
    hasHms?: boolean | null; // Android only
    brand: string | null;
    manufacturer: string | null;
    modelName: string | null;
    osName: string | null;
    osVersion: string | null;
  };
}
export interface PushNotificationData {
  // data object of a push; a nested `body` record is laid over it
  deeplink?: Link;
  deepLink?: Link;
  title?: string;
  message?: string;
  bodyText?: string;
  preview?: string;
  senderAvatarUrl?: Url;
  avatarUrl?: Url;
  thumbnailUrl?: Url;
  image_url?: Url;
  preferenceType?: string;
  sourceType?: string;
  sourceId?: string;
  body?: object;
  metaData?: string; // JSON text of a record that may hold the texts above, agentId and rawMessageType
}
