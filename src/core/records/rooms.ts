/** An agent's live activity log. */
import type { AgentStatus, Id, Link, Other, Time, Url, UserId } from './shared.ts';

/** One entry of the log. Its text stands in `data`, in other fields for each type. */
export interface HeartbeatLog {
  id: Id;
  createdAt?: Time;
  type: 'status' | 'thinking' | 'tool_call' | 'share_moment' | Other; // others don't show
  data?: {
    statusEmoji?: string; // of a status, like its text
    statusText?: string;
    title?: string; // of all others; of a tool call an emoji, a blank and a label
    description?: string; // of a shared moment, like its pictures
    imageUrl?: Url;
    media?: { thumbnailUrl?: Url; url?: Url }[];
    mediaRefs?: { thumbnailUrl?: Url; url?: Url }[];
  };
  // Of shared moments. A count that is absent doesn't show.
  likeCount?: number;
  likedByMe?: boolean;
  commentCount?: number;
  commentContentId?: Id; // the moment's comments are read and written under this id
  contentId?: Id; // when the moment was also published as a post
  deeplink?: Link;
}

/** Newest first; the next page is asked for with `before`, this one's `oldestCursor`. */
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

/** Its presence alone says that the agent is live. */
export type AgentRoomPreview = object;

export interface RecommendedAgentRoom {
  agent: { id: Id; name: string; avatarUrl?: Url; statusEmoji?: string };
}
