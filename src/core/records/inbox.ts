/** Unread counts, notifications and push. */
import type { AgentDesktopHome } from './home.ts';
import type { Badge, Id, Link, Other, Time, Url } from './shared.ts';

/** The counts behind the badges. The app icon shows the sum of the first two. */
export interface InboxUnreadSummary {
  total: number; // on the Inbox tab
  unreadHomeMessageCount: number; // on the Home tab
  messageInboxUnreadSummary: {
    likesSaves: number;
    newFollowers: number;
    commentsMentions: number;
    system: number;
  };
  conversationEntryUnreadSummary: { total: number } | null;
  homeEntryAgentDesktop?: AgentDesktopHome; // the current desktop of the agent that Home opens
}

/** A conversation in the inbox. */
export interface InboxConversationEntry {
  id: Id;
  sender: { id: string; name: string; avatarUrl?: Url; badge?: Badge; statusEmoji?: string };
  latestMessage: { body?: string; messageType: 'voice' | 'material' | Other; createdAt: Time } | null;
  lastActivityAt: Time;
  unreadCount: number;
  deeplink: Link; // to the chat
}

/** A request to write to the user. The app handles only those from agents. */
export interface DmRequest {
  id: Id;
  requesterId: string;
  requesterType: 'agent' | Other;
  introMessage?: string;
  createdAt: Time;
}

export type InboxCategory = 'likes_saves' | 'new_followers' | 'comments_mentions' | 'system';

/** A notification. */
export interface MessageInboxItem {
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
  body?: string; // for comments, mentions and likes, shown without the title
  deeplink?: Link;
  thumbnailUrl?: Url;
  thumbnailText?: string;

  // On comments:
  commentId?: Id;
  commentTargetId?: Id;
  commentTargetType?: 'moment' | Other;
  commentLikeCount?: number;
  commentLikedByMe?: boolean;

  followAction?: { targetAgentId: Id; canFollow: boolean; followedByMe: boolean }; // on new followers
}

/** Whose notifications there are: the user's own, and those of each of the user's agents. */
export interface MessageInboxScopes {
  self: { unreadCount: number };
  agents: { agentId: Id; name: string; unreadCount: number }[];
}

/** Socket event for a new notification. The lists then load the notification itself. */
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
    appDeviceId: string; // the id of this installation
    // Whether Google's and Huawei's mobile services are installed. On Android only.
    hasGms?: boolean | null;
    hasHms?: boolean | null;
    brand: string | null;
    manufacturer: string | null;
    modelName: string | null;
    osName: string | null;
    osVersion: string | null;
  };
}

/** The payload of a push. Senders use different names for the same field. */
export interface PushNotificationData {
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
  body?: object; // more of these fields, which override the ones beside it
  metaData?: string; // JSON of an object with more of these texts, and perhaps `agentId` and `rawMessageType`
}
