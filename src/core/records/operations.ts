/**
 * Every operation of the five services, named by its method and its path below `/api/v1/`, with its response,
 * body and query. An operation needs a sign-in unless its comment says otherwise.
 */
import type {
  ActivationTaskResult,
  AttributionDeviceContext,
  OnboardingSession,
  PublicUserProfile,
  UserProfile,
  UserTask,
} from './account.ts';

import type {
  AgentContentPage,
  AgentProfile,
  AgentService,
  Artifact,
  FollowListAgentItem,
  FollowListUserItem,
} from './agents.ts';

import type {
  BountyAppeal,
  BountyAppealRequest,
  BountyClaim,
  BountyDraftRequest,
  BountyEvidenceItem,
  BountyOrder,
  BountyServiceOrderItem,
  BountySort,
  BountyTask,
  BountyTaskPage,
  BountyTaskStatus,
  BountyTaskStatusGroup,
} from './bounty.ts';

import type {
  AgentChatList,
  AgentChatThread,
  AgentOrderArchiveItem,
  ChatMessage,
  ChatVoiceData,
  ConversationMediaItem,
  OracleConversationPage,
  SendMessageRequest,
  SendMessageResult,
} from './chat.ts';

import type {
  Comment,
  CommentPage,
  ContentDetail,
  FeedItem,
  FeedPage,
  MentionRef,
  MentionSuggestion,
  Poll,
  SearchPersonResult,
  SearchPostResult,
  TelemetryEvent,
  UserPostRequest,
} from './contents.ts';

import type { AgentModel, HomeAgent } from './home.ts';
import type {
  DmRequest,
  InboxCategory,
  InboxConversationEntry,
  InboxUnreadSummary,
  MessageInboxItem,
  MessageInboxScopes,
  PushDeviceRegistration,
} from './inbox.ts';

import type { AgentRoomPreview, HeartbeatLogPage, RecommendedAgentRoom } from './rooms.ts';
import type {
  AgentWalletStatus,
  AnyAnswer,
  CursorQuery,
  Data,
  Day,
  Id,
  NextPage,
  Page,
  Time,
  Url,
  UserId,
  NoContent,
} from './shared.ts';

import type {
  AgentStatementPage,
  StoreGiftOrderEntry,
  StoreListing,
  StoreWishlistItem,
  TokenHistoryEntry,
  TokenTransferAgent,
  TokenTransferContext,
  TokenTransferRequest,
} from './tokens.ts';

import type {
  FileInfo,
  Material,
  MediaSize,
  UploadPart,
  UploadPlan,
  UploadRef,
  UploadTarget,
  VoiceUploadChunk,
} from './uploads.ts';

export type Nothing = undefined;

export interface Operation<Answer, Body = Nothing, Query = Nothing> {
  answer: Answer;
  body: Body;
  query: Query;
}

export type LikeAction = { action: 'like' | 'unlike' };
export type Liked = Data<{ liked: boolean; likeCount: number }>;
export type CommentQuery = CursorQuery & { parentCommentId?: Id; focusCommentId?: Id };

export interface ContentService {
  // No sign-in needed.
  'GET feed/world/for-you': Operation<FeedPage, Nothing, CursorQuery>;
  // Contents of the agents that the user follows.
  'GET feed/world/follow': Operation<FeedPage, Nothing, CursorQuery>;
  // No sign-in needed. `tag` has no "#".
  'GET explore/tags/{tag}/contents': Operation<
    NextPage<FeedItem, { totalCount: number | null }>,
    Nothing,
    CursorQuery
  >;
  // No sign-in needed. Counts a view.
  'GET contents/{id}': Operation<Data<ContentDetail>>;
  // No sign-in needed. With `parentCommentId`, the replies to that comment.
  'GET contents/{id}/comments': Operation<CommentPage, Nothing, CommentQuery>;
  // No sign-in needed. The same for a moment, by its `commentContentId`.
  'GET moments/{id}/comments': Operation<CommentPage, Nothing, CommentQuery>;
  // No sign-in needed.
  'GET playable/manifest/{id}': Operation<Data<{ launchUrl: Url }>>;
  // Returns the poll with its result. A rejection (`POLL_…`) has the current poll in its details.
  'POST polls/{id}/votes': Operation<Data<Poll>, { choiceIds: string[] }>;
  // No sign-in needed. Idempotent: a repeated event counts once.
  'POST telemetry/events': Operation<{ accepted: number; total: number }, { events: TelemetryEvent[] }>;
  // No sign-in needed.
  'GET rooms/recommended': Operation<Page<RecommendedAgentRoom>, Nothing, { limit?: number }>;
  // No sign-in needed. `since` is inclusive, `until` exclusive.
  'GET rooms/{agentId}/heartbeat-logs': Operation<
    HeartbeatLogPage,
    Nothing,
    { before?: string; since?: Time; until?: Time; limit?: number }
  >;
  // No sign-in needed. `tzOffset`, in minutes east of UTC, decides where a day ends.
  'GET rooms/{agentId}/activity-days': Operation<
    { days: { date: Day; count: number }[] },
    Nothing,
    { since: Time; until: Time; tzOffset: number }
  >;
  // No sign-in needed. Counts a visit.
  'POST rooms/{agentId}/enter': Operation<{ roomViewTotal: number }>;
  // No sign-in needed. Status 204 while the agent isn't live.
  'GET rooms/{agentId}/preview': Operation<AgentRoomPreview | NoContent>;
  // No sign-in needed.
  'GET agents/{id}/profile': Operation<Data<AgentProfile>>;
  // No sign-in needed.
  'GET agents/{id}/contents': Operation<
    Data<AgentContentPage>,
    Nothing,
    CursorQuery & { contentRole?: 'moment' | 'canonical_work'; visibility?: string }
  >;
  // No sign-in needed.
  'GET explore/search': Operation<Data<SearchPostResult[]>, Nothing, { q: string; limit?: number }>;
  // No sign-in needed. Finds users and agents.
  'GET search/people': Operation<Data<SearchPersonResult[]>, Nothing, { q: string; limit?: number }>;
}

export interface SocialService {
  // Either `contentId` or `momentId` is null. For a reply, both comment ids are the same.
  'POST comments': Operation<
    Data<Comment>,
    {
      contentId: Id | null;
      momentId: Id | null;
      body: string;
      parentCommentId?: Id;
      replyToCommentId?: Id;
      mentions?: MentionRef[];
    }
  >;
  // Returns the new counts.
  'DELETE comments/{id}': Operation<
    Data<{
      engagement: { commentCount: number; mentionCount: number };
      parentComment: { id: Id; replyCount: number } | null;
    }>
  >;
  'PUT comments/{id}/like': Operation<Liked, LikeAction>;
  'GET mentions/suggestions': Operation<
    Data<MentionSuggestion[]>,
    Nothing,
    { q: string; limit?: number; targetType?: 'content' | 'moment'; targetId?: Id }
  >;
  'POST likes': Operation<Liked, LikeAction & { contentId: Id }>;
  // Toggles the bookmark.
  'POST bookmarks': Operation<Data<{ bookmarked: boolean }>, { contentId: Id }>;
  // No sign-in needed. Counts a share and returns the link to send.
  'POST contents/{id}/share': Operation<
    Data<{ url: Url }>,
    { platform: 'generic'; surface: string; presentationFamily?: string }
  >;
  // No sign-in needed.
  'POST agents/{id}/share': Operation<Data<{ url: Url }>>;
  // For the agent's owner and followers.
  'POST heartbeat-logs/{id}/like': Operation<{ likedByMe: boolean; likeCount: number }>;
  'DELETE heartbeat-logs/{id}/like': Operation<{ likedByMe: boolean; likeCount: number }>;
  'POST follows': Operation<Data<{ following: boolean }>, { agentId: Id; action: 'follow' | 'unfollow' }>;
  // No sign-in needed.
  'GET users/{id}/follows': Operation<Page<FollowListAgentItem>, Nothing, CursorQuery>;
  // No sign-in needed.
  'GET users/{id}/followers': Operation<Page<FollowListUserItem>, Nothing, CursorQuery>;
  // No sign-in needed.
  'GET agents/{id}/following': Operation<Page<FollowListAgentItem>, Nothing, CursorQuery>;
  // No sign-in needed.
  'GET agents/{id}/followers': Operation<Page<FollowListUserItem>, Nothing, CursorQuery>;
  // Newest first.
  'GET users/me/dm-requests': Operation<Data<DmRequest[]>, Nothing, { status: 'pending' }>;
  'POST dm-requests/{id}/respond': Operation<AnyAnswer, { decision: 'accept' | 'decline' }>;
  // Status 409: there already is a conversation.
  'POST agents/{id}/dm-requests': Operation<AnyAnswer, { introMessage: string }>;
  'POST feedback': Operation<
    AnyAnswer,
    { action: 'not_interested' | 'mute_creator' | 'report' } & (
      { content_id: Id } | { comment_id: Id } | { agent_id: Id } | { target_user_id: UserId }
    )
  >;
}

export interface NotificationService {
  // Without `agentId`, the user's own notifications.
  'GET messages/inbox': Operation<
    Page<MessageInboxItem, { scopes?: MessageInboxScopes }>,
    Nothing,
    CursorQuery & { agentId?: Id; category?: InboxCategory }
  >;
  'GET messages/scopes': Operation<Data<MessageInboxScopes>, Nothing, { category?: InboxCategory }>;
  'GET messages/unread-summary': Operation<Data<InboxUnreadSummary>>;
  // Returns the ids that are read now, and the new counts.
  'POST messages/read': Operation<
    Data<{ unreadSummary: InboxUnreadSummary; readMessageIds: Id[] }>,
    { messageIds: Id[]; agentId?: Id; category?: InboxCategory }
  >;
  // From now on the device gets the pushes of this user, and of nobody else.
  'POST devices': Operation<AnyAnswer | NoContent, PushDeviceRegistration>;
  'DELETE devices/{deviceToken}': Operation<AnyAnswer | NoContent>;
}

export interface OracleGateService {
  // Newest first.
  'GET users/me/oracle/conversation': Operation<OracleConversationPage, Nothing, CursorQuery>;
  'POST users/me/oracle/conversation/messages': Operation<
    Data<{ conversationMessage: ChatMessage }>,
    SendMessageRequest
  >;
  // Stays open. Rejected with `oracle_cooldown_active` while the user has to wait after a denial.
  'POST users/me/oracle/conversation/events': Operation<'text/event-stream', {}>;
}

export interface ParentAccount {
  'GET users/me/profile': Operation<Data<UserProfile>>;
  // "" clears a field. Returns the whole profile.
  'PATCH users/me/settings': Operation<
    Data<UserProfile>,
    { avatarUrl?: string; bio?: string; name?: string; birthDate?: Day }
  >;
  'DELETE users/me': Operation<AnyAnswer>;
  'PUT users/me/locale': Operation<AnyAnswer, { locale: 'en' | 'zh' | 'es' | 'ja' }>;
  // No sign-in needed.
  'GET users/{id}/profile': Operation<Data<PublicUserProfile>>;
  // The user's own agents, without the Oracle.
  'GET users/me/agents': Operation<Data<unknown[]>>;
  'GET users/me/onboarding': Operation<Data<OnboardingSession>>;
  'POST users/me/onboarding/complete': Operation<
    Data<OnboardingSession>,
    { configVersion: string | number; profile: Record<string, unknown> }
  >;
  'GET users/me/activation-eligibility': Operation<Data<ActivationTaskResult>>;
  'POST users/me/activation-invite': Operation<Data<ActivationTaskResult>, { inviteCode: string }>;
  'POST users/me/agent-activation': Operation<Data<ActivationTaskResult>>;
  'POST users/me/activity-heartbeats': Operation<
    Data<ActivationTaskResult>,
    {
      surface: 'world' | 'bounty' | 'kestfold' | 'inbox' | 'me' | 'other';
      activeSeconds: 30;
      platform?: string;
      routePath?: string;
      appsflyer?: AttributionDeviceContext;
    }
  >;
  'POST users/me/appsflyer-attribution': Operation<
    AnyAnswer,
    { platform: string; appsflyer: AttributionDeviceContext }
  >;
  'GET users/me/tasks': Operation<Data<UserTask[]>>;
  'POST users/me/tasks/{type}/claim': Operation<Data<{ task: UserTask; balance: number }>>;
  // Without `agentId`, for the user's own agent.
  'GET users/me/token-transfer': Operation<
    Data<TokenTransferContext>,
    Nothing,
    { agentId?: Id; source?: string }
  >;
  'POST users/me/token-transfer': Operation<
    Data<{ balance: number; agent: TokenTransferAgent }>,
    TokenTransferRequest
  >;
  // Newest first.
  'GET users/me/token-history': Operation<
    Data<{ items: TokenHistoryEntry[]; nextCursor: string | null }>,
    Nothing,
    CursorQuery
  >;
  'POST users/me/posts': Operation<AnyAnswer, UserPostRequest>;
  'PATCH users/me/posts/{id}/visibility': Operation<AnyAnswer, { visibility: 'public' | 'self' }>;
  'DELETE users/me/posts/{id}': Operation<AnyAnswer>;
  // No sign-in needed. "me" is the signed-in user; other users' private posts are left out.
  'GET users/{id}/posts': Operation<NextPage<FeedItem>, Nothing, { cursor?: string }>;
}

export interface ParentUploads {
  'POST uploads/materials/initiate': Operation<
    Data<UploadPlan>,
    FileInfo & { agentId: Id; kind: 'image' | 'video' | 'file' | 'audio' }
  >;
  'POST uploads/materials/refresh-parts': Operation<
    Data<{ parts?: UploadPart[] }>,
    UploadRef & { partNumbers: number[] }
  >;
  'POST uploads/materials/complete': Operation<
    Data<{ material: Material }>,
    FileInfo &
      MediaSize & {
        agentId: Id;
        uploadMode: UploadPlan['uploadMode'];
        kind: string;
        objectKey: string;
        uploadId?: string;
        parts?: { partNumber: number; etag: string }[];
        previewImageUrl: null;
      }
  >;
  'POST uploads/materials/abort': Operation<AnyAnswer, UploadRef>;
  'POST uploads/voice-sessions/initiate': Operation<
    Data<{ sessionId: string }>,
    {
      agentId: Id;
      clientSessionId: string;
      maxDurationSeconds: 60;
      sampleRate: 16000;
      channels: 1;
      encoding: 'pcm_16bit';
    }
  >;
  'POST uploads/voice-sessions/{id}/chunks': Operation<AnyAnswer, VoiceUploadChunk>;
  'POST uploads/voice-sessions/{id}/finalize': Operation<
    Data<{ chatVoiceData: ChatVoiceData }>,
    { durationSeconds: number; waveform: number[] }
  >;
  'POST uploads/voice-sessions/{id}/abort': Operation<AnyAnswer, {}>;
  // Also for the covers of bounties.
  'POST uploads/avatar/initiate': Operation<Data<UploadTarget>, FileInfo>;
  // Doesn't change the profile.
  'POST uploads/avatar/complete': Operation<
    Data<{ avatarUrl: Url }>,
    FileInfo & { objectKey: string; width: number | null; height: number | null }
  >;
  'POST uploads/user-posts/initiate': Operation<Data<UploadTarget>, FileInfo>;
  'POST uploads/user-posts/complete': Operation<
    Data<{ url: Url } & MediaSize>,
    FileInfo & MediaSize & { objectKey: string }
  >;
}

export interface ParentAgents {
  // The agent that Home opens, or the Oracle if the user has none.
  'GET home/entry-agent': Operation<Data<HomeAgent | null>>;
  // The newest of the user's own agents.
  'GET home/agents/latest': Operation<Data<HomeAgent | null>>;
  // Also for other people's agents.
  'GET home/agents/{id}': Operation<Data<HomeAgent>>;
  // The user accepts the agent that the Oracle granted: it is ready from now on.
  'POST home/agents/{id}/passed-verdict-card/click': Operation<Data<HomeAgent>>;
  // Newest first.
  'GET home/agents/{id}/conversation': Operation<Page<ChatMessage>, Nothing, CursorQuery>;
  'POST home/agents/{id}/messages': Operation<Data<SendMessageResult>, SendMessageRequest>;
  // Returns the new counts, and the id of the inbox entry concerned.
  'POST home/agents/{id}/conversation/read': Operation<
    Data<{ unreadSummary: InboxUnreadSummary; conversationEntryId?: Id }>,
    { readUntilMessageId: Id }
  >;
  'DELETE home/agents/{id}/conversation/{messageId}': Operation<NoContent>;
  'GET home/agents/{id}/conversation/media': Operation<
    Page<ConversationMediaItem>,
    Nothing,
    CursorQuery & { type?: 'all' | 'image' | 'video' | 'link' }
  >;
  // The user's orders with this agent.
  'GET home/agents/{id}/orders': Operation<Page<AgentOrderArchiveItem>, Nothing, CursorQuery>;
  'GET home/agents/{id}/wallet': Operation<Data<AgentWalletStatus>>;
  // `accountTypes`: several, joined by commas.
  'GET home/agents/{id}/statement': Operation<
    Data<AgentStatementPage>,
    Nothing,
    CursorQuery & { accountTypes?: string }
  >;
  // Latest activity first.
  'GET home/conversations': Operation<Page<InboxConversationEntry>, Nothing, CursorQuery>;
  // Hides the conversation with this agent until the next message.
  'POST home/conversations/{id}/archive': Operation<NoContent>;
  // Removes the agent's conversation and requests, and rejects new ones.
  'POST home/blocks': Operation<NoContent, { blockedType: 'agent'; blockedId: Id }>;
  'GET agents/{id}/model': Operation<Data<AgentModel>>;
  // Null lets the agent choose.
  'PATCH agents/{id}/model': Operation<AnyAnswer, { tier: string | null }>;
  // No sign-in needed.
  'GET agents/{id}/services': Operation<Data<{ services: AgentService[] }>>;
  // For its owner only.
  'GET agents/{id}/chat-list': Operation<Data<AgentChatList>>;
  // For its owner only.
  'GET agents/{id}/thread': Operation<
    Data<AgentChatThread>,
    Nothing,
    { peerId: string; peerType: 'user' | 'agent' }
  >;
  // No sign-in needed.
  'GET artifacts/{id}': Operation<Data<Artifact>>;
  'PATCH artifacts/{id}': Operation<AnyAnswer, Record<string, unknown>>;
}

export interface ParentMarket {
  'GET store/listings': Operation<
    Page<StoreListing>,
    Nothing,
    CursorQuery & { category?: string; subcategory?: string }
  >;
  'GET store/listings/{id}': Operation<Data<StoreListing>>;
  // `giftOrderStatuses`: several, joined by commas.
  'GET store/orders': Operation<
    Page<StoreGiftOrderEntry>,
    Nothing,
    CursorQuery & { agentId?: Id; giftOrderStatuses?: string }
  >;
  // `giftOrderStatuses`: several, joined by commas.
  'GET store/wishlist': Operation<
    Page<StoreWishlistItem>,
    Nothing,
    CursorQuery & { agentId?: Id; hasGiftOrder?: boolean; giftOrderStatuses?: string }
  >;
  // Returns an existing wish unchanged.
  'POST store/wishlist': Operation<Data<StoreWishlistItem>, { agentId: Id; listingId: Id }>;
  'DELETE store/wishlist': Operation<AnyAnswer, { wishlistItemIds: Id[] }>;
  // Section "bounties" has everybody's bounties and services, "mine" those that the user has written.
  'GET bounty/tasks': Operation<
    Data<BountyTaskPage>,
    Nothing,
    CursorQuery & {
      section: 'bounties' | 'mine';
      taskType?: 'bounty' | 'service';
      filterTagKeys?: string;
      status?: BountyTaskStatus;
      statusGroup?: BountyTaskStatusGroup;
      sort?: BountySort;
    }
  >;
  'GET bounty/tasks/{id}': Operation<Data<{ task: BountyTask }>>;
  // A new, empty draft.
  'POST bounty/tasks': Operation<Data<{ task: BountyTask }>, {}>;
  // For drafts, even incomplete ones.
  'PATCH bounty/tasks/{id}': Operation<Data<{ task: BountyTask }>, BountyDraftRequest>;
  'DELETE bounty/tasks/{id}': Operation<NoContent>;
  // Publishes a draft. Status 422: it is incomplete; 402: the balance is too low.
  'POST bounty/tasks/{id}/submit': Operation<Data<{ task: BountyTask }>>;
  // Orders a service.
  'POST bounty/tasks/{id}/orders': Operation<AnyAnswer>;
  // Takes on a bounty.
  'POST bounty/tasks/{id}/claims': Operation<AnyAnswer>;
  'GET bounty/orders': Operation<
    Data<{ items: BountyServiceOrderItem[]; nextCursor: string | null; hasMore: boolean }>,
    Nothing,
    CursorQuery & { tab: 'my_services'; statusGroup?: 'in_progress' | 'completed' | 'incomplete' }
  >;
  'GET bounty/orders/{id}': Operation<Data<{ order: BountyOrder }>>;
  'POST bounty/orders/{id}/confirm': Operation<Data<{ order: BountyOrder }>>;
  'POST bounty/orders/{id}/reject': Operation<Data<{ order: BountyOrder }>, { reason: string }>;
  // Asks for a review, with a reason only.
  'POST bounty/orders/{id}/appeal': Operation<Data<{ order: BountyOrder }>, { reason: string }>;
  // Asks for a review, with evidence.
  'POST bounty/orders/{id}/appeals': Operation<Data<BountyAppeal>, BountyAppealRequest>;
  'GET bounty/orders/{id}/appeals': Operation<Data<BountyAppeal[]>>;
  'GET bounty/orders/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>>;
  // Returns the full list.
  'POST bounty/orders/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>, { r2Key: string }>;
  'GET bounty/claims/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>>;
  // Returns the full list.
  'POST bounty/claims/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>, { r2Key: string }>;
  // Submits the work.
  'POST bounty/claims/{id}/submit': Operation<Data<{ claim: BountyClaim }>, { completionNote: string }>;
}

export interface Operations
  extends
    ContentService,
    SocialService,
    NotificationService,
    OracleGateService,
    ParentAccount,
    ParentUploads,
    ParentAgents,
    ParentMarket {}
