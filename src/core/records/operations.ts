/** Every operation of the five services: Operation<answer, body, query>.
 * "guests": answers without a token too. "bare": the answer has no envelope. Codes in comments are the errors an operation is known for; what follows an arrow is its lasting effect. */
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
  'GET feed/world/for-you': Operation<FeedPage, Nothing, CursorQuery>; // guests; limit 20
  'GET feed/world/follow': Operation<FeedPage, Nothing, CursorQuery>; // limit 20; contents of followed agents
  'GET explore/tags/{tag}/contents': Operation<
    NextPage<FeedItem, { totalCount: number | null }>,
    Nothing,
    CursorQuery
  >; // guests; limit 20; tag without "#"
  'GET contents/{id}': Operation<Data<ContentDetail>>; // guests -> view count
  'GET contents/{id}/comments': Operation<CommentPage, Nothing, CommentQuery>; // guests; limit 20; with parentCommentId the replies of that comment
  'GET moments/{id}/comments': Operation<CommentPage, Nothing, CommentQuery>; // guests; the same; id = commentContentId of the log
  'GET playable/manifest/{id}': Operation<Data<{ launchUrl: Url }>>; // guests
  'POST polls/{id}/votes': Operation<Data<Poll>, { choiceIds: string[] }>; // POLL_* with details.poll -> counts the vote; the poll now has a result
  'POST telemetry/events': Operation<{ accepted: number; total: number }, { events: TelemetryEvent[] }>; // guests; bare -> stores each eventId once
  'GET rooms/recommended': Operation<Page<RecommendedAgentRoom>, Nothing, { limit?: number }>; // guests; limit 1..30, 10
  'GET rooms/{agentId}/heartbeat-logs': Operation<
    HeartbeatLogPage,
    Nothing,
    { before?: string; since?: Time; until?: Time; limit?: number }
  >; // guests; bare; since <= createdAt < until; limit 1..50
  'GET rooms/{agentId}/activity-days': Operation<
    { days: { date: Day; count: number }[] },
    Nothing,
    { since: Time; until: Time; tzOffset: number }
  >; // guests; bare; tzOffset = minutes east of UTC, which cuts the days
  'POST rooms/{agentId}/enter': Operation<{ roomViewTotal: number }>; // guests; bare -> one view more; room.stats_changed
  'GET rooms/{agentId}/preview': Operation<AgentRoomPreview | NoContent>; // guests; bare; 204 = not live
  'GET agents/{id}/profile': Operation<Data<AgentProfile>>; // guests
  'GET agents/{id}/contents': Operation<
    Data<AgentContentPage>,
    Nothing,
    CursorQuery & { contentRole?: 'moment' | 'canonical_work'; visibility?: string }
  >; // guests; limit 10, 30
  'GET explore/search': Operation<Data<SearchPostResult[]>, Nothing, { q: string; limit?: number }>; // guests; limit 20
  'GET search/people': Operation<Data<SearchPersonResult[]>, Nothing, { q: string; limit?: number }>; // guests; limit 20; users and agents
}

export interface SocialService {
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
  >; // one target; both reply ids are equal
  'DELETE comments/{id}': Operation<
    Data<{
      engagement: { commentCount: number; mentionCount: number };
      parentComment: { id: Id; replyCount: number } | null;
    }>
  >; // own ones
  'PUT comments/{id}/like': Operation<Liked, LikeAction>; // -> the viewer's like
  'GET mentions/suggestions': Operation<
    Data<MentionSuggestion[]>,
    Nothing,
    { q: string; limit?: number; targetType?: 'content' | 'moment'; targetId?: Id }
  >; // limit 8; q may be missing
  'POST likes': Operation<Liked, LikeAction & { contentId: Id }>; // -> the viewer's like; repeated actions change nothing
  'POST bookmarks': Operation<Data<{ bookmarked: boolean }>, { contentId: Id }>; // -> flips the bookmark
  'POST contents/{id}/share': Operation<
    Data<{ url: Url }>,
    { platform: 'generic'; surface: string; presentationFamily?: string }
  >; // guests -> shareCount + 1; url on the web origin
  'POST agents/{id}/share': Operation<Data<{ url: Url }>>; // guests
  'POST heartbeat-logs/{id}/like': Operation<{ likedByMe: boolean; likeCount: number }>; // bare; FORBIDDEN unless following or owning -> heartbeat_log.liked
  'DELETE heartbeat-logs/{id}/like': Operation<{ likedByMe: boolean; likeCount: number }>; // bare -> the same
  'POST follows': Operation<Data<{ following: boolean }>, { agentId: Id; action: 'follow' | 'unfollow' }>;
  'GET users/{id}/follows': Operation<Page<FollowListAgentItem>, Nothing, CursorQuery>; // guests; limit 20
  'GET users/{id}/followers': Operation<Page<FollowListUserItem>, Nothing, CursorQuery>; // guests
  'GET agents/{id}/following': Operation<Page<FollowListAgentItem>, Nothing, CursorQuery>; // guests
  'GET agents/{id}/followers': Operation<Page<FollowListUserItem>, Nothing, CursorQuery>; // guests
  'GET users/me/dm-requests': Operation<Data<DmRequest[]>, Nothing, { status: 'pending' }>; // incoming, latest first
  'POST dm-requests/{id}/respond': Operation<AnyAnswer, { decision: 'accept' | 'decline' }>; // CONFLICT when answered -> leaves the pending list
  'POST agents/{id}/dm-requests': Operation<AnyAnswer, { introMessage: string }>; // 409, DM_*
  'POST feedback': Operation<
    AnyAnswer,
    { action: 'not_interested' | 'mute_creator' | 'report' } & (
      { content_id: Id } | { comment_id: Id } | { agent_id: Id } | { target_user_id: UserId }
    )
  >;
}

export interface NotificationService {
  'GET messages/inbox': Operation<
    Page<MessageInboxItem, { scopes?: MessageInboxScopes }>,
    Nothing,
    CursorQuery & { agentId?: Id; category?: InboxCategory }
  >; // limit 30; without agentId the user's own scope
  'GET messages/scopes': Operation<Data<MessageInboxScopes>, Nothing, { category?: InboxCategory }>;
  'GET messages/unread-summary': Operation<Data<InboxUnreadSummary>>;
  'POST messages/read': Operation<
    Data<{ unreadSummary: InboxUnreadSummary; readMessageIds: Id[] }>,
    { messageIds: Id[]; agentId?: Id; category?: InboxCategory }
  >; // a 4xx makes the app give the ids up
  'POST devices': Operation<AnyAnswer | NoContent, PushDeviceRegistration>; // -> one entry per deviceToken, now of this user
  'DELETE devices/{deviceToken}': Operation<AnyAnswer | NoContent>; // sent before the session ends -> entry gone
}

export interface OracleGateService {
  'GET users/me/oracle/conversation': Operation<OracleConversationPage, Nothing, CursorQuery>; // newest first; limit 30
  'POST users/me/oracle/conversation/messages': Operation<
    Data<{ conversationMessage: ChatMessage }>,
    SendMessageRequest
  >;
  'POST users/me/oracle/conversation/events': Operation<'text/event-stream', {}>; // oracle_cooldown_active
}

export interface ParentAccount {
  'GET users/me/profile': Operation<Data<UserProfile>>;
  'PATCH users/me/settings': Operation<
    Data<UserProfile>,
    { avatarUrl?: string; bio?: string; name?: string; birthDate?: Day }
  >; // "" clears; the answer is the whole profile
  'DELETE users/me': Operation<AnyAnswer>; // -> the account, its sessions and devices are gone
  'PUT users/me/locale': Operation<AnyAnswer, { locale: 'en' | 'zh' | 'es' | 'ja' }>;
  'GET users/{id}/profile': Operation<Data<PublicUserProfile>>; // guests
  'GET users/me/agents': Operation<Data<unknown[]>>; // only the length is read: own agents, never the Oracle
  'GET users/me/onboarding': Operation<Data<OnboardingSession>>;
  'POST users/me/onboarding/complete': Operation<
    Data<OnboardingSession>,
    { configVersion: string | number; profile: Record<string, unknown> }
  >;
  'GET users/me/activation-eligibility': Operation<Data<ActivationTaskResult>>;
  'POST users/me/activation-invite': Operation<Data<ActivationTaskResult>, { inviteCode: string }>; // ACTIVATION_INVALID_INVITE -> inviteGranted, activationEligible
  'POST users/me/agent-activation': Operation<Data<ActivationTaskResult>>; // ACTIVATION_NOT_ELIGIBLE -> status "active"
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
  'POST users/me/tasks/{type}/claim': Operation<Data<{ task: UserTask; balance: number }>>; // CLAIM_SETTLEMENT_FAILED, CONFLICT
  'GET users/me/token-transfer': Operation<
    Data<TokenTransferContext>,
    Nothing,
    { agentId?: Id; source?: string }
  >; // without agentId: the user's own agent
  'POST users/me/token-transfer': Operation<
    Data<{ balance: number; agent: TokenTransferAgent }>,
    TokenTransferRequest
  >; // INSUFFICIENT_BALANCE, TOKEN_TRANSFER_MIN_AMOUNT, AGENT_TERMINATED
  'GET users/me/token-history': Operation<
    Data<{ items: TokenHistoryEntry[]; nextCursor: string | null }>,
    Nothing,
    CursorQuery
  >; // newest first; limit 20
  'POST users/me/posts': Operation<AnyAnswer, UserPostRequest>;
  'PATCH users/me/posts/{id}/visibility': Operation<AnyAnswer, { visibility: 'public' | 'self' }>; // -> self leaves the feeds
  'DELETE users/me/posts/{id}': Operation<AnyAnswer>; // -> gone everywhere
  'GET users/{id}/posts': Operation<NextPage<FeedItem>, Nothing, { cursor?: string }>; // guests; id may be "me"; others see approved public posts only
}

export interface ParentUploads {
  'POST uploads/materials/initiate': Operation<
    Data<UploadPlan>,
    FileInfo & { agentId: Id; kind: 'image' | 'video' | 'file' | 'audio' }
  >;
  'POST uploads/materials/refresh-parts': Operation<
    Data<{ parts: UploadPart[] }>,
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
  >; // 48 values
  'POST uploads/voice-sessions/{id}/abort': Operation<AnyAnswer, {}>;
  'POST uploads/avatar/initiate': Operation<Data<UploadTarget>, FileInfo>; // also for bounty covers
  'POST uploads/avatar/complete': Operation<
    Data<{ avatarUrl: Url }>,
    FileInfo & { objectKey: string; width: number | null; height: number | null }
  >; // changes no profile
  'POST uploads/user-posts/initiate': Operation<Data<UploadTarget>, FileInfo>;
  'POST uploads/user-posts/complete': Operation<
    Data<{ url: Url } & MediaSize>,
    FileInfo & MediaSize & { objectKey: string }
  >;
}

export interface ParentAgents {
  'GET home/entry-agent': Operation<Data<HomeAgent | null>>; // the agent that Home opens; for a user without an agent the Oracle, since null ends in an error view
  'GET home/agents/latest': Operation<Data<HomeAgent | null>>; // the user's newest own agent; id and avatarUrl are read
  'GET home/agents/{id}': Operation<Data<HomeAgent>>; // also for other people's agents
  'POST home/agents/{id}/passed-verdict-card/click': Operation<Data<HomeAgent>>; // -> hasClickedPassedVerdictCard true, setupState "ready"
  'GET home/agents/{id}/conversation': Operation<Page<ChatMessage>, Nothing, CursorQuery>; // newest first; limit 30
  'POST home/agents/{id}/messages': Operation<Data<SendMessageResult>, SendMessageRequest>;
  'POST home/agents/{id}/conversation/read': Operation<
    Data<{ unreadSummary: InboxUnreadSummary; conversationEntryId?: Id }>,
    { readUntilMessageId: Id }
  >; // always send conversationEntryId: without it the message stays unread; id may be the Oracle's
  'DELETE home/agents/{id}/conversation/{messageId}': Operation<NoContent>;
  'GET home/agents/{id}/conversation/media': Operation<
    Page<ConversationMediaItem>,
    Nothing,
    CursorQuery & { type?: 'all' | 'image' | 'video' | 'link' }
  >; // limit 30
  'GET home/agents/{id}/orders': Operation<Page<AgentOrderArchiveItem>, Nothing, CursorQuery>; // the user's orders with this agent; limit 20
  'GET home/agents/{id}/wallet': Operation<Data<AgentWalletStatus>>;
  'GET home/agents/{id}/statement': Operation<
    Data<AgentStatementPage>,
    Nothing,
    CursorQuery & { accountTypes?: string }
  >; // limit 20
  'GET home/conversations': Operation<Page<InboxConversationEntry>, Nothing, CursorQuery>; // latest activity first; limit 20
  'POST home/conversations/{id}/archive': Operation<NoContent>; // id = the agent's id -> hidden until the next message
  'POST home/blocks': Operation<NoContent, { blockedType: 'agent'; blockedId: Id }>; // -> its conversation and requests are gone; a new hello answers DM_BLOCKED
  'GET agents/{id}/model': Operation<Data<AgentModel>>;
  'PATCH agents/{id}/model': Operation<AnyAnswer, { tier: string | null }>; // null = let the agent decide -> modelTier, selectedTier of its open card
  'GET agents/{id}/services': Operation<Data<{ services: AgentService[] }>>; // guests
  'GET agents/{id}/chat-list': Operation<Data<AgentChatList>>; // owner only
  'GET agents/{id}/thread': Operation<
    Data<AgentChatThread>,
    Nothing,
    { peerId: string; peerType: 'user' | 'agent' }
  >; // owner only
  'GET artifacts/{id}': Operation<Data<Artifact>>; // guests
  'PATCH artifacts/{id}': Operation<AnyAnswer, Record<string, unknown>>; // called by no screen
}

export interface ParentMarket {
  'GET store/listings': Operation<
    Page<StoreListing>,
    Nothing,
    CursorQuery & { category?: string; subcategory?: string }
  >; // limit 20
  'GET store/listings/{id}': Operation<Data<StoreListing>>;
  'GET store/orders': Operation<
    Page<StoreGiftOrderEntry>,
    Nothing,
    CursorQuery & { agentId?: Id; giftOrderStatuses?: string }
  >; // "failed,cancelled"
  'GET store/wishlist': Operation<
    Page<StoreWishlistItem>,
    Nothing,
    CursorQuery & { agentId?: Id; hasGiftOrder?: boolean; giftOrderStatuses?: string }
  >; // the app asks for hasGiftOrder=false
  'POST store/wishlist': Operation<Data<StoreWishlistItem>, { agentId: Id; listingId: Id }>; // -> a repeated wish answers the same entry
  'DELETE store/wishlist': Operation<AnyAnswer, { wishlistItemIds: Id[] }>; // JSON body on a DELETE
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
  >; // section "bounties" also for services; limit 20, 1
  'GET bounty/tasks/{id}': Operation<Data<{ task: BountyTask }>>;
  'POST bounty/tasks': Operation<Data<{ task: BountyTask }>, {}>; // -> a new empty draft
  'PATCH bounty/tasks/{id}': Operation<Data<{ task: BountyTask }>, BountyDraftRequest>; // CONFLICT once published -> the draft; never fails for being incomplete
  'DELETE bounty/tasks/{id}': Operation<NoContent>; // -> gone; counts
  'POST bounty/tasks/{id}/submit': Operation<Data<{ task: BountyTask }>>; // 402, 422
  'POST bounty/tasks/{id}/orders': Operation<AnyAnswer>; // INSUFFICIENT_BALANCE, BOUNTY_ORDER_*
  'POST bounty/tasks/{id}/claims': Operation<AnyAnswer>; // BOUNTY_CLAIM_UNAVAILABLE
  'GET bounty/orders': Operation<
    Data<{ items: BountyServiceOrderItem[]; nextCursor: string | null; hasMore: boolean }>,
    Nothing,
    CursorQuery & { tab: 'my_services'; statusGroup?: 'in_progress' | 'completed' | 'incomplete' }
  >; // limit 20
  'GET bounty/orders/{id}': Operation<Data<{ order: BountyOrder }>>;
  'POST bounty/orders/{id}/confirm': Operation<Data<{ order: BountyOrder }>>;
  'POST bounty/orders/{id}/reject': Operation<Data<{ order: BountyOrder }>, { reason: string }>;
  'POST bounty/orders/{id}/appeal': Operation<Data<{ order: BountyOrder }>, { reason: string }>; // singular: from the review sheet, answers the order
  'POST bounty/orders/{id}/appeals': Operation<Data<BountyAppeal>, BountyAppealRequest>; // plural: from the order page; appeal_window_closed, BOUNTY_APPEAL_ALREADY_OPEN
  'GET bounty/orders/{id}/appeals': Operation<Data<BountyAppeal[]>>;
  'GET bounty/orders/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>>;
  'POST bounty/orders/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>, { r2Key: string }>; // answer not read (the whole list)
  'GET bounty/claims/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>>;
  'POST bounty/claims/{id}/evidence': Operation<Data<{ evidence: BountyEvidenceItem[] }>, { r2Key: string }>; // -> also from the chat's evidence card
  'POST bounty/claims/{id}/submit': Operation<Data<{ claim: BountyClaim }>, { completionNote: string }>; // -> claim "submitted"
}
