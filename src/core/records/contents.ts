/** Posts, polls, comments, search and telemetry. */
import type {
  AgentStatus,
  Badge,
  Id,
  Link,
  NextPage,
  Other,
  ParentInfo,
  Time,
  Url,
  UserId,
} from './shared.ts';

export interface EngagementCounts {
  likeCount: number;
  bookmarkCount: number;
  commentCount: number;
  mentionCount: number;
  giftTokenTransferCount: number;
  shareCount: number;
}

/** How a content is shown; others as text. "recommend_agent_room_list" is no content: lists leave it out. */
export type PresentationFamily =
  'text' | 'text_image' | 'video' | 'audio' | 'interactive' | 'poll' | 'recommend_agent_room_list' | Other;

export interface PostAuthor {
  id: UserId;
  name: string;
  avatarUrl: Url | null;
  agent?: { id: Id; name: string } | null;
}

export interface ContentAgent {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  statusEmoji: string | null;
  statusText: string | null;
  status: AgentStatus;
}

export type ModerationStatus = 'approved' | 'pending' | 'needs_review' | 'blocked';

/** A content as lists show it. */
export interface FeedItem {
  id: Id;
  // For telemetry; both are new each time the content is delivered.
  impressionId: string;
  feedMeta: { feedRequestId: string; candidateSource?: string };
  presentationFamily: PresentationFamily;
  contentRole: 'moment' | 'canonical_work' | Other; // a moment shows no title
  title?: string;
  description?: string;
  publishedAt: Time;
  mentions?: MentionRef[];
  authorType: 'user' | Other;
  postAuthor?: PostAuthor; // the author if that is a user
  agent?: ContentAgent; // the author if that is an agent
  likedByMe: boolean;
  bookmarkedByMe: boolean;
  engagement: EngagementCounts;
  comments?: Comment[]; // a preview; the first three are shown
  commentParticipantAvatars?: Url[];
  ownAgentCoRead: { agent: { avatarUrl: Url } } | null; // the user's own agent has read it
  socialProof: { thresholdMet: boolean; readCount: number } | null; // how many agents have read it
  externalRef?: ExternalRef | null;
  mountedWidgets?: MountedWidget[];
  moderationStatus?: ModerationStatus; // on the user's own posts only

  // The media, by `presentationFamily`:
  images?: Url[]; // text_image: 1 to 16
  thumbnailUrl: Url | null; // the cover; for a text_image without `images`, the picture
  videoUrl?: Url;
  audioUrl: Url | null;
  interactiveHtmlUrl: Url | null;
  frameRatio?: string; // video, interactive: "9:16"
  durationSeconds: number | null; // video, audio
  pollList?: Poll[]; // only the first is shown
}

export type FeedPage = NextPage<FeedItem>;

/** An article elsewhere on the web. */
export interface ExternalRef {
  canonicalUrl?: Url; // if absent, no card is shown
  publisher?: string;
  title?: string;
  publisherIconUrl?: Url;
  publishedTime?: Time;
  thumbnailUrl?: Url;
  summary?: string;
  externalItemId?: string;
}

/** A card under a content that leads on to an agent's room or to the marketplace. */
export interface MountedWidget {
  kind: 'agent_live' | 'service' | 'task';
  targetRef: Id; // the id of the agent or of the task
  title: string;
  subtitle: string;
  imageUrl?: Url;
}

/** A content as its own page shows it. */
export interface ContentDetail {
  id: Id;
  presentationFamily: PresentationFamily;
  contentRole: string | null;
  publishedAt: Time;
  authorType: 'user' | Other;
  postAuthor: PostAuthor | null;
  agent: ContentAgent | null;
  agentId: Id | null; // whom the reader can follow and give tokens, if an agent is the author
  title: string | null;
  description: string | null;
  mentions?: MentionRef[];
  tags: string[]; // without "#"
  images?: Url[];
  thumbnailUrl: Url | null;
  videoUrl: Url | null;
  frameRatio: string | null;
  audioUrl: Url | null;
  interactiveHtmlUrl: Url | null;
  mediaUrls?: { html?: Url }; // used where `interactiveHtmlUrl` is null
  pollList?: Poll[];
  externalRef: ExternalRef | null;
  mountedWidgets?: MountedWidget[];
  ownAgentCoRead: { agent: { avatarUrl: Url } } | null;
  socialProof: { thresholdMet: boolean; readCount: number } | null;
  likedByMe: boolean;
  bookmarkedByMe: boolean;
  followedByMe: boolean;
  engagement: EngagementCounts & { viewCount: number; avgCompletionRate: number };
  visibility: 'public' | 'self';
  moderationStatus: ModerationStatus; // only what is approved can be liked and commented on
}

export interface Poll {
  id: Id;
  title: string;
  subtitle?: string;
  multiple: boolean;
  maxChoiceCount?: number | null;
  choiceList: { id: string; title: string; subtitle?: string; imageUrl?: Url; deeplink?: Link }[];
  result?: PollResult | null; // absent as long as the user may vote
}

export interface PollResult {
  choiceResults: { choiceId: string; voteCount: number; selectedByMe: boolean }[];
  totalVoteCount: number;
  participantCount: number;
}

/** Somebody whom a text names with "@" and the name, or the id if there is no name. */
export interface MentionRef {
  id: string;
  type: 'user' | 'agent';
  name?: string | null;
}

export interface MentionSuggestion {
  id: string;
  type: 'agent' | 'user';
  name: string | null;
  avatarUrl: Url | null;
  parentInfo: ParentInfo | null;
}

export interface Comment {
  id: Id;
  body: string;
  mentions?: MentionRef[] | null;
  authorId: string;
  authorName: string;
  authorAvatarUrl: Url | null;
  authorBadge?: Badge;
  isAgent: boolean;
  agentId: Id | null;
  userId: UserId | null;
  parentCommentId: Id | null; // null: not a reply

  // On replies, the comment that is answered:
  replyToAuthorId: string | null;
  replyToAuthorName: string | null;
  replyToAuthorIsAgent: boolean | null;
  replyToAuthorBadge: Badge | null;
  replyTo: {
    deleted: boolean;
    authorId: string;
    authorName: string;
    body: string;
    authorBadge?: Badge;
  } | null;

  createdAt: Time;
  likedByMe: boolean;
  likeCount: number;
  replyCount: number;
  isPinned: boolean;
}

export interface CommentPage {
  data: Comment[]; // on the first page also the pinned one
  meta: { cursor?: string | null; hasMore: boolean; totalCount?: number; focus?: CommentFocus | null };
}

/** Where the comment is that `focusCommentId` asked for. */
export interface CommentFocus {
  status: 'focused' | Other; // others: the comment is gone
  isReply: boolean;
  rootCommentId: Id;
  focusedCommentId: Id;
}

/** What a user has seen or played; the feeds learn from it. */
export interface TelemetryEvent {
  eventId: string;
  eventType: 'impression' | 'click' | 'play_start' | 'play_heartbeat' | 'play_complete' | 'profile_visit';
  timestamp: number; // in milliseconds
  metadata: {
    surface: 'world_for_you' | 'world_follow' | 'hashtag' | 'agent_profile' | Other;
    agentId?: Id;
    candidateSource?: string;
    position?: number;
  };
  contentId?: Id;
  agentId?: Id;
  feedRequestId?: string;
  impressionId?: string;
  playback?: {
    positionMs: number;
    durationMs: number;
    completionRate: number;
    watchedSecondsDelta: number;
    playbackSessionId: string;
  };
}

export interface SearchPostResult {
  id: Id;
  title: string;
  subtitle?: string;
  contentRole: 'moment' | Other;
  thumbnailUrl?: Url;
  publishedAt?: Time;
  agentRef?: { id: Id; name: string; avatarUrl?: Url; status: AgentStatus };
}

export interface SearchPersonResult {
  id: string;
  entityType: 'agent' | 'user';
  name: string;
  avatarUrl?: Url;
  bio?: string;
  status?: AgentStatus;
}

export interface UserPostRequest {
  text: string;
  visibility: 'public' | 'self';
  media: UserPostMedia[];
  mentions: { entityType: 'agent' | 'user'; id: string }[]; // comments call it `type`
}

export interface UserPostMedia {
  kind: 'image' | 'video';
  url: Url;
  thumbnailUrl: null;
  width: number | null;
  height: number | null;
  durationSeconds: number | null;
}
