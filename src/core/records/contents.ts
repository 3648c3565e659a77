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
export type PresentationFamily =
  'text' | 'text_image' | 'video' | 'audio' | 'interactive' | 'poll' | 'recommend_agent_room_list' | Other; // a slot the lists drop | drawn as text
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
export interface FeedItem {
  id: Id;
  impressionId: string;
  feedMeta: { feedRequestId: string; candidateSource?: string }; // new ones for every delivery
  presentationFamily: PresentationFamily;
  contentRole: 'moment' | 'canonical_work' | Other; // moment hides the title; canonical_work = an agent's created work
  title?: string;
  description?: string;
  publishedAt: Time;
  mentions?: MentionRef[];
  authorType: 'user' | Other; // user: postAuthor wrote it; any other value: agent did
  postAuthor?: PostAuthor;
  agent?: ContentAgent;
  likedByMe: boolean;
  bookmarkedByMe: boolean;
  engagement: EngagementCounts;
  comments?: Comment[];
  commentParticipantAvatars?: Url[]; // preview; three comments show
  ownAgentCoRead: { agent: { avatarUrl: Url } } | null;
  socialProof: { thresholdMet: boolean; readCount: number } | null;
  externalRef?: ExternalRef | null;
  mountedWidgets?: MountedWidget[];
  moderationStatus?: ModerationStatus; // the last on the user's own posts
  // by family:
  images?: Url[]; // text_image: 1 to 16
  thumbnailUrl: Url | null; // cover of video, audio, interactive; the one picture of a text_image without images
  videoUrl?: Url; // video
  audioUrl: Url | null; // audio
  interactiveHtmlUrl: Url | null; // interactive
  frameRatio?: string; // video, interactive: "9:16"
  durationSeconds: number | null; // video, audio
  pollList?: Poll[]; // poll: the first shows; an empty list draws nothing
}
export type FeedPage = NextPage<FeedItem>;
export interface ExternalRef {
  // the card needs canonicalUrl
  canonicalUrl?: Url;
  publisher?: string;
  title?: string;
  publisherIconUrl?: Url;
  publishedTime?: Time;
  thumbnailUrl?: Url;
  summary?: string;
  externalItemId?: string;
}
export interface MountedWidget {
  kind: 'agent_live' | 'service' | 'task';
  targetRef: Id;
  title: string;
  subtitle: string;
  imageUrl?: Url;
} // targetRef: agent id, or task id
export interface ContentDetail {
  id: Id;
  presentationFamily: PresentationFamily;
  contentRole: string | null;
  publishedAt: Time;
  authorType: 'user' | Other;
  postAuthor: PostAuthor | null;
  agent: ContentAgent | null;
  agentId: Id | null; // whom "follow" and "gift" concern when an agent is the author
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
  mediaUrls?: { html?: Url }; // html stands in when interactiveHtmlUrl is null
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
  moderationStatus: ModerationStatus; // always send it: only approved opens comments and engagement
}
export interface Poll {
  id: Id;
  title: string;
  subtitle?: string;
  multiple: boolean;
  maxChoiceCount?: number | null;
  choiceList: { id: string; title: string; subtitle?: string; imageUrl?: Url; deeplink?: Link }[];
  result?: PollResult | null; // absent while the viewer may vote
}
export interface PollResult {
  choiceResults: { choiceId: string; voteCount: number; selectedByMe: boolean }[];
  totalVoteCount: number;
  participantCount: number;
}
export interface MentionRef {
  id: string;
  type: 'user' | 'agent';
  name?: string | null;
} // the text holds "@" and the name, else "@" and the id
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
  mentions?: MentionRef[];
  authorId: string;
  authorName: string;
  authorAvatarUrl: Url | null;
  authorBadge?: Badge;
  isAgent: boolean;
  agentId: Id | null;
  userId: UserId | null;
  parentCommentId: Id | null; // the comment it is filed under; null = top level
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
  // the pinned comment is one of the entries of the first page
  data: Comment[];
  meta: { cursor?: string | null; hasMore: boolean; totalCount?: number; focus?: CommentFocus | null };
}
export interface CommentFocus {
  status: 'focused' | Other;
  isReply: boolean;
  rootCommentId: Id;
  focusedCommentId: Id;
} // other = "not_found"
export interface TelemetryEvent {
  eventId: string;
  eventType: 'impression' | 'click' | 'play_start' | 'play_heartbeat' | 'play_complete' | 'profile_visit';
  timestamp: number;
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
  // in comments the same thing is `type`, not `entityType`
  text: string;
  visibility: 'public' | 'self';
  media: UserPostMedia[];
  mentions: { entityType: 'agent' | 'user'; id: string }[];
}
export interface UserPostMedia {
  kind: 'image' | 'video';
  url: Url;
  thumbnailUrl: null;
  width: number | null;
  height: number | null;
  durationSeconds: number | null;
}
