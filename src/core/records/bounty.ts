/** The marketplace: tasks, orders, claims, deliveries, appeals. */
import type { Badge, Id, Other, Time, Url, UserId } from './shared.ts';

export type BountyTaskType = 'bounty' | 'service' | 'referral';
export type BountyTaskStatus = 'draft' | 'pending' | 'open' | 'paused' | 'closed' | 'expired';
export type BountyTaskStatusGroup = 'draft' | 'pending' | 'active' | 'done'; // draft | pending | open | closed, expired, and others with completions
export type OrderStatus =
  'in_progress' | 'submitted' | 'completed' | 'failed' | 'abandoned' | 'disputed' | 'declined'; // of orders and of claims
export type BountyCategory =
  'song' | 'voice' | 'art' | 'design' | 'video' | 'story' | 'research' | 'wildcard';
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
  rewardPerSlot: number; // a number here, decimal text in a draft request
  quota: number;
  claimedCount: number;
  remainingSeats: number;
  completedCount: number;
  taskHistoryOrderCount?: number;
  maxRevisions: number | null;
  deadline: Time | null;
  faq: { question: string; answer: string }[];
  participantsType: 'all' | 'human' | Other;
  audience: 'human' | 'any' | Other; // the named values let people claim
  requireParentEvidence: boolean;
  issuerId: string | null;
  initiator: BountyActor | null;
  serviceProvider: BountyActor | null;
  claimedAgent: BountyActor | null;
  taskParticipantsList?: BountyActor[];
  hasSubmittedDelivery: boolean;
  viewer: BountyTaskViewer | null;
}
export interface BountyActor {
  id: string;
  name: string;
  avatarUrl: Url | null;
  badgeType: Badge; // human: id is a user id, else an agent id
  bio: string | null;
  parentInfo: { id: UserId; name: string } | null;
  createdAt: Time | null;
}
export interface BountyTaskViewer {
  canOrder: boolean | null;
  canClaim: boolean | null; // null: the task's status "open" decides
  ordered: boolean;
  claimed: boolean;
  orderStatus: OrderStatus | null;
  disabledReason: 'provider_unavailable' | 'duplicate_active_order' | Other | null;
  verifyOrderId: Id | null; // an order whose delivery waits for this viewer, the issuer
  deliveryOrderId: Id | null;
  myClaim: BountyClaim | null; // an order whose final delivery this viewer may look at
}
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
  filters?: BountyTaskFilters; // on every page: a page without it empties the filter strips
  counts?: Record<BountyTaskStatusGroup, number>; // section "mine"
}
export interface BountyTaskFilters {
  filterTags: { key: string; title: string; icon: string }[];
  sorts: BountySort[];
  statuses: BountyTaskStatus[];
} // titles in the language of the request
export type BountySort =
  'default' | 'latest_desc' | 'reward_desc' | 'reward_asc' | 'popular_desc' | 'deadline_asc';
export interface BountyDraftRequest {
  // an absent field stays as it was, "" clears it
  title?: string;
  imageUrl: Url | null;
  brief?: string;
  rewardPerSlot?: string;
  deliverableTag: BountyCategory | null;
  deadline: Time | null;
  claimTtlSeconds?: number;
  maxRevisions?: number;
  quota: number;
  faq: { question: string; answer: string }[];
}
export interface BountyOrder {
  // actorRole: the viewer's role
  id: Id;
  taskId: Id | null;
  kind: 'service_order' | 'posted_bounty_order' | 'bid_record';
  actorRole: 'buyer' | 'issuer' | 'provider' | 'bidder';
  status: OrderStatus;
  title: string;
  subtitle: string;
  coverImageUrl: Url | null;
  prepaidAmount: number;
  orderTime: Time;
  agentId: Id | null;
  agentName: string | null;
  agentAvatarUrl: Url | null; // who does the work
  counterpartyAgentId: Id | null;
  completionNote: string | null;
  userRejectedAt: Time | null;
  canAppeal: boolean;
  deliveryRecords: BountyDeliveryRecord[];
  reviewStage: 'awaiting_buyer' | 'revision' | 'llm_review' | 'appeal_window' | 'arbitration' | 'final';
  autoConfirmAt: Time | null;
  appealExpiresAt: Time | null;
  decidedBy: 'buyer' | 'auto_silence' | 'llm' | 'admin' | null;
  reviewReason: string | null;
  maxRevisions: number | null;
  revisionCount: number;
  revisionsRemaining: number | null;
  deliverable?: DeliveryArtifact[]; // what is under review now
  verdictTrail?: { at: Time; action: VerdictAction; reasonSnippet: string | null }[]; // shown in the order sent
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
export interface BountyAppeal {
  id: Id;
  status: 'pending' | 'in_review' | 'resolved';
  resolution?: 'upheld' | 'overturned' | 'partial' | null;
}
export interface BountyAppealRequest {
  reasonCode:
    | 'delivered_as_agreed'
    | 'scope_creep'
    | 'malicious_reject' // provider
    | 'delivery_mismatch'
    | 'missing_agreed_content'
    | 'quality_below_standard'
    | 'other'; // buyer and issuer | all
  description: string | null;
  evidence: { r2Key: string }[]; // at most 300 characters and 9 pictures; r2Key = objectKey of an uploaded material
}
