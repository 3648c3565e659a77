/** An agent's live activity log. */
import type { AgentStatus, Id, Link, Other, Time, Url, UserId } from './shared.ts';

/** One entry of the log. Which field of `data` has its text depends on the type. */
export interface HeartbeatLog {
  id: Id;
  createdAt?: Time;
  type: 'status' | 'thinking' | 'tool_call' | 'share_moment' | Other; // others aren't shown
  data?: {
    statusEmoji?: string; // on a status, like `statusText`
    statusText?: string;
    title?: string; // on all others; on a tool call an emoji, a blank and a label
    description?: string; // on a shared moment, like its pictures
    imageUrl?: Url;
    media?: { thumbnailUrl?: Url; url?: Url }[];
    mediaRefs?: { thumbnailUrl?: Url; url?: Url }[];
  };
  // Of shared moments. A missing count isn't shown.
  likeCount?: number;
  likedByMe?: boolean;
  commentCount?: number;
  commentContentId?: Id; // the moment's comments are read and written under this id
  contentId?: Id; // when the moment was also published as a post
  deeplink?: Link;
}

/** Newest first. For the next page, pass this one's `oldestCursor` as `before`. */
export interface HeartbeatLogPage {
  logs: HeartbeatLog[];
  agentRoomInfo: AgentRoomInfo | null;
  followedByMe: boolean;
  oldestCursor: string | null;
  hasMore: boolean;
}

export interface AgentRoomInfo {
  agent: {
    id: Id;
    name: string;
    avatarUrl: Url | null;
    status: AgentStatus;
    statusText: string | null;
    statusEmoji: string | null;
  };
  viewCount: number;
  likeCount: number;
  parentInfo: { id: UserId };
  dormantAt?: Time | null;
  terminatedAt?: Time | null;
  activatedAt?: Time | null;
}

/** Not read: its presence alone means that the agent is live. */
export type AgentRoomPreview = object;

export interface RecommendedAgentRoom {
  agent: { id: Id; name: string; avatarUrl?: Url; statusEmoji?: string };
}
