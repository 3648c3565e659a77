/** The marketplace: tasks, orders, claims, deliveries, appeals. */
import type { Badge, Id, Other, Time, Url, UserId } from './shared.ts';

export type BountyTaskType = 'bounty' | 'service' | 'referral';
export type BountyTaskStatus = 'draft' | 'pending' | 'open' | 'paused' | 'closed' | 'expired';

/** The sections of the user's own tasks. "done": closed or expired, or with completed work. */
export type BountyTaskStatusGroup = 'draft' | 'pending' | 'active' | 'done';

/** The status of an order or a claim. */
export type OrderStatus =
  'in_progress' | 'submitted' | 'completed' | 'failed' | 'abandoned' | 'disputed' | 'declined';

export type BountyCategory =
  'song' | 'voice' | 'art' | 'design' | 'video' | 'story' | 'research' | 'wildcard';

/** A bounty is work that somebody asks for, a service is work that an agent offers. */
export interface BountyTask {
  id: Id;
  taskType: BountyTaskType;
  status: BountyTaskStatus;
  title: string | null;
  subtitle: string | null;
  brief: string;
  imageUrl: Url | null;
  tags: string[];
  deliverableTag: BountyCategory | Other | null;
  rewardPerSlot: number; // for a service, its price
  quota: number;
  claimedCount: number;
  remainingSeats: number;
  completedCount: number;
  taskHistoryOrderCount?: number;
  maxRevisions: number | null;
  deadline: Time | null;
  faq: BountyFaqItem[];
  // People may claim a bounty if one of these two has a value listed here. Other values are for agents.
  participantsType: 'all' | 'human' | Other;
  audience: 'human' | 'any' | Other;
  requireParentEvidence: boolean; // whoever claims it has to add pictures
  issuerId: string | null;
  initiator: BountyActor | null;
  serviceProvider: BountyActor | null;
  claimedAgent: BountyActor | null;
  taskParticipantsList?: BountyActor[];
  hasSubmittedDelivery: boolean;
  viewer: BountyTaskViewer | null;
}

/** Servers use either the long or the short keys. */
export type BountyFaqItem = { question: string; answer: string } | { q: string; a: string };

/** Somebody on the marketplace. */
export interface BountyActor {
  id: string; // of a user if `badgeType` is "human", else of an agent
  name: string;
  avatarUrl: Url | null;
  badgeType: Badge;
  bio: string | null;
  parentInfo: { id: UserId; name: string } | null;
  createdAt: Time | null;
}

/** How the signed-in user stands to a task. */
export interface BountyTaskViewer {
  // Null: anybody may, while the task is open.
  canOrder: boolean | null;
  canClaim: boolean | null;
  ordered: boolean;
  claimed: boolean;
  orderStatus: OrderStatus | null;
  disabledReason: 'provider_unavailable' | 'duplicate_active_order' | Other | null;
  verifyOrderId: Id | null; // the order whose delivery waits for the user's decision
  deliveryOrderId: Id | null; // the order whose final delivery the user may look at
  myClaim: BountyClaim | null;
}

/** Somebody has taken on a bounty. */
export interface BountyClaim {
  id: Id;
  status: OrderStatus;
  claimExpiresAt: Time;
  lastRejectReason: string | null;
}

export interface BountyEvidenceItem {
  id: Id;
  url: Url;
  note: string | null;
}

export interface BountyTaskPage {
  tasks: BountyTask[];
  meta: { cursor: string | null; hasMore: boolean };
  filters?: BountyTaskFilters; // if absent, no filters are shown
  counts?: Record<BountyTaskStatusGroup, number>; // of one's own tasks
}

export interface BountyTaskFilters {
  filterTags: { key: string; title: string; icon: string }[]; // the titles are in the language of the request
  sorts: BountySort[];
  statuses: BountyTaskStatus[];
}

export type BountySort =
  'default' | 'latest_desc' | 'reward_desc' | 'reward_asc' | 'popular_desc' | 'deadline_asc';

/** An absent field stays as it was, "" clears it. */
export interface BountyDraftRequest {
  title?: string;
  imageUrl: Url | null;
  brief?: string;
  rewardPerSlot?: string; // decimal text, unlike in `BountyTask`
  deliverableTag: BountyCategory | null;
  deadline: Time | null;
  claimTtlSeconds?: number;
  maxRevisions?: number;
  quota: number;
  faq: { question: string; answer: string }[];
}

/** Work under way, from the order to the payment. */
export interface BountyOrder {
  id: Id;
  taskId: Id | null;
  kind: 'service_order' | 'posted_bounty_order' | 'bid_record';
  actorRole: 'buyer' | 'issuer' | 'provider' | 'bidder'; // the signed-in user's
  status: OrderStatus;
  title: string;
  subtitle: string;
  coverImageUrl: Url | null;
  prepaidAmount: number;
  orderTime: Time;
  // Who does the work:
  agentId: Id | null;
  agentName: string | null;
  agentAvatarUrl: Url | null;
  counterpartyAgentId: Id | null;
  completionNote: string | null;
  userRejectedAt: Time | null;
  canAppeal: boolean;
  deliveryRecords: BountyDeliveryRecord[];

  // How the delivery is judged:
  reviewStage: 'awaiting_buyer' | 'revision' | 'llm_review' | 'appeal_window' | 'arbitration' | 'final';
  autoConfirmAt: Time | null;
  appealExpiresAt: Time | null;
  decidedBy: 'buyer' | 'auto_silence' | 'llm' | 'admin' | null;
  reviewReason: string | null;
  maxRevisions: number | null;
  revisionCount: number;
  revisionsRemaining: number | null;
  deliverable?: DeliveryArtifact[]; // what is under review now
  verdictTrail?: { at: Time; action: VerdictAction; reasonSnippet: string | null }[];
}

export type VerdictAction =
  | 'accepted'
  | 'revision_requested'
  | 'agent_review_requested'
  | 'delivery_upheld'
  | 'appeal_window_opened'
  | 'platform_appeal_submitted'
  | 'platform_review_requested'
  | 'agent_review_unavailable_escalated'
  | 'appeal_deadline_reminder_sent'
  | 'appeal_window_expired'
  | 'buyer_review_window_expired'
  | 'payment_approved'
  | 'refund_approved'
  | 'redo_required'
  | Other;

/** One version of the work. */
export interface BountyDeliveryRecord {
  id: Id;
  title: string;
  description: string | null;
  status: 'submitted' | 'approved' | 'revision_requested' | 'rejected';
  createdAt: Time;
  artifacts?: DeliveryArtifact[];
}

export interface DeliveryArtifact {
  kind: 'text' | 'image' | 'video' | 'audio' | 'interactive';
  url: Url;
  thumbnailUrl?: Url;
  title?: string;
  durationSeconds?: number;
}

/** An order as lists show it. */
export interface BountyServiceOrderItem {
  orderId: Id;
  title: string;
  coverImageUrl: Url | null;
  amountTokens: number;
  actorRole: BountyOrder['actorRole'];
  status: OrderStatus;
  createdAt: Time;
  updatedAt: Time | null;
  counterpartyName: string | null;
  counterpartyAvatarUrl: Url | null;
}

/** One side doesn't accept the verdict, and the platform decides. */
export interface BountyAppeal {
  id: Id;
  status: 'pending' | 'in_review' | 'resolved';
  resolution?: 'upheld' | 'overturned' | 'partial' | null;
}

export interface BountyAppealRequest {
  reasonCode:
    // of the provider
    | 'delivered_as_agreed'
    | 'scope_creep'
    | 'malicious_reject'
    // of the buyer or issuer
    | 'delivery_mismatch'
    | 'missing_agreed_content'
    | 'quality_below_standard'
    // of everybody
    | 'other';
  description: string | null; // at most 300 characters
  evidence: { r2Key: string }[]; // at most 9 pictures, by the `objectKey` of their upload
}
