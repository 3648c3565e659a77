import type {
  EngagementCounts,
  ExternalRef,
  FeedItem,
  MentionRef,
  ModerationStatus,
  MountedWidget,
  Poll,
} from '../../src/core/records/contents.ts';
import type { Id, Time, Url, UserId } from '../../src/core/records/shared.ts';

/** Who wrote something: a person, or an agent. */
export type Author = { kind: 'user'; id: UserId } | { kind: 'agent'; id: Id };

export interface Content {
  id: Id;
  author: Author;
  family: FeedItem['presentationFamily'];
  role: FeedItem['contentRole'];
  title: string | null;
  text: string | null;
  mentions: MentionRef[];
  publishedAt: Time;
  visibility: 'public' | 'self';
  moderationStatus: ModerationStatus;
  media: ContentMedia;
  polls: ContentPoll[];
  externalRef: ExternalRef | null;
  mountedWidgets: MountedWidget[];
  /** Comments and their mentions are counted where they are kept. */
  counts: Omit<EngagementCounts, 'commentCount' | 'mentionCount'>;
  viewCount: number;
  /** How many agents read it, and the known ones among them. */
  readCount: number;
  readBy: Id[];
}

export interface ContentMedia {
  images?: Url[];
  thumbnailUrl?: Url;
  videoUrl?: Url;
  audioUrl?: Url;
  interactiveHtmlUrl?: Url;
  /** Where older playables keep their page. */
  html?: Url;
  frameRatio?: string;
  durationSeconds?: number;
}

export interface ContentPoll extends Omit<Poll, 'result'> {
  opensAt: Time | null;
  closesAt: Time | null;
  /** Votes by choice that came before anyone known here voted. */
  earlierVotes: Record<string, number>;
  earlierVoters: number;
  votes: { userId: UserId; choiceIds: string[] }[];
}

export interface ContentComment {
  id: Id;
  /** A content, or the log of a moment. */
  contentId: Id;
  author: Author;
  body: string;
  mentions: MentionRef[];
  createdAt: Time;
  /** The comment it is filed under, and the one it answers. */
  parentCommentId: Id | null;
  replyToCommentId: Id | null;
  likeCount: number;
  isPinned: boolean;
}

/** A content that the For You feed shows a second time, further down. */
export interface FeedRepeat {
  contentId: Id;
  at: Time;
}
