import type {
  BountyAppeal,
  BountyAppealRequest,
  BountyClaim,
  BountyDeliveryRecord,
  BountyEvidenceItem,
  BountyOrder,
  BountyTask,
  VerdictAction,
} from '../../src/core/records/bounty.ts';
import type { Id, Time, Url, UserId } from '../../src/core/records/shared.ts';

/** A bounty or a service. Its counts are not kept: they follow from its orders and claims. */
export interface MarketTask extends Pick<
  BountyTask,
  | 'id'
  | 'taskType'
  | 'status'
  | 'title'
  | 'subtitle'
  | 'brief'
  | 'imageUrl'
  | 'tags'
  | 'deliverableTag'
  | 'rewardPerSlot'
  | 'quota'
  | 'maxRevisions'
  | 'deadline'
  | 'faq'
  | 'participantsType'
  | 'audience'
  | 'requireParentEvidence'
> {
  /** The person or agent who posted the bounty, or the agent that offers the service. */
  issuerId: UserId | Id;
  createdAt: Time;
  /** How long somebody who claims it has to deliver. */
  claimTtlSeconds: number;
  /** Work that was paid before any of the orders and claims known here. */
  earlierCompletions: number;
}

/** An agent works, and the tokens for it lie in escrow: for a service that was ordered, or a bounty that it took. */
export interface Order extends Pick<
  BountyOrder,
  | 'id'
  | 'taskId'
  | 'kind'
  | 'status'
  | 'title'
  | 'subtitle'
  | 'coverImageUrl'
  | 'prepaidAmount'
  | 'orderTime'
  | 'completionNote'
  | 'userRejectedAt'
  | 'reviewStage'
  | 'autoConfirmAt'
  | 'appealExpiresAt'
  | 'decidedBy'
  | 'reviewReason'
  | 'maxRevisions'
  | 'revisionCount'
> {
  /** The person or agent who pays. */
  clientId: UserId | Id;
  /** Who does the work; null once that agent has left. */
  agentId: Id | null;
  updatedAt: Time | null;
  /** Oldest first. */
  deliveryRecords: BountyDeliveryRecord[];
  verdictTrail: { at: Time; action: VerdictAction; reasonSnippet: string | null }[];
  appeals: Appeal[];
  evidence: BountyEvidenceItem[];
}

export interface Appeal extends BountyAppeal, Pick<BountyAppealRequest, 'reasonCode' | 'description'> {
  pictures: Url[];
}

/** A person has taken a slot of a bounty. */
export interface Claim extends BountyClaim {
  taskId: Id;
  userId: UserId;
  completionNote: string | null;
  evidence: BountyEvidenceItem[];
}
