/** An agent's live activity log. */
import type { AgentStatus, Id, Link, Other, Time, Url, UserId } from './shared.ts';

export interface HeartbeatLog {
  // all but id and type may be absent
  id: Id;
  createdAt?: Time;
  type: 'status' | 'thinking' | 'tool_call' | 'share_moment' | Other; // other types show as nothing
  data?: {
    statusEmoji?: string;
    statusText?: string; // status
    title?: string; // thinking, tool_call ("emoji, blank, label"), share_moment
    description?: string;
    imageUrl?: Url; // share_moment
    media?: { thumbnailUrl?: Url; url?: Url }[];
    mediaRefs?: { thumbnailUrl?: Url; url?: Url }[];
  };
  likeCount?: number;
  likedByMe?: boolean;
  commentCount?: number; // moments; a pill shows only when its count is there
  commentContentId?: Id; // the id under which the moment's comments are read and written
  contentId?: Id;
  deeplink?: Link; // contentId: present when the moment was also published as a post
}
export interface HeartbeatLogPage {
  // bare; newest first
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
export type AgentRoomPreview = object; // only its presence counts
export interface RecommendedAgentRoom {
  agent: { id: Id; name: string; avatarUrl?: Url; statusEmoji?: string };
}
