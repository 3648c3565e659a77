import type { Claim, MarketTask, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { DAY_SECONDS } from '../../time.ts';

/** A bounty that says nothing yet, and that anybody may take. */
export const newTask = (
  task: Pick<MarketTask, 'id' | 'issuerId' | 'createdAt'> & Partial<MarketTask>,
): MarketTask => ({
  taskType: 'bounty',
  status: 'open',
  title: null,
  subtitle: null,
  brief: '',
  imageUrl: null,
  tags: [],
  deliverableTag: null,
  rewardPerSlot: 0,
  quota: 1,
  maxRevisions: null,
  claimTtlSeconds: DAY_SECONDS,
  deadline: null,
  faq: [],
  participantsType: 'all',
  audience: 'any',
  requireParentEvidence: false,
  earlierCompletions: 0,
  ...task,
});

/** An order on the terms that its task has now. Of a service it needs the `clientId`, of a bounty the `agentId`. */
export const newOrder = (
  task: MarketTask,
  order: Pick<Order, 'id' | 'orderTime'> & Partial<Order>,
): Order => ({
  taskId: task.id,
  kind: task.taskType === 'service' ? 'service_order' : 'posted_bounty_order',
  clientId: task.issuerId,
  agentId: task.issuerId,
  status: 'in_progress',
  title: task.title ?? '',
  subtitle: task.subtitle ?? task.brief,
  coverImageUrl: task.imageUrl,
  prepaidAmount: task.rewardPerSlot,
  updatedAt: null,
  completionNote: null,
  userRejectedAt: null,
  // There is no stage for work that hasn't been delivered yet; the status tells.
  reviewStage: 'awaiting_buyer',
  autoConfirmAt: null,
  appealExpiresAt: null,
  decidedBy: null,
  reviewReason: null,
  maxRevisions: task.maxRevisions ?? 0,
  revisionCount: 0,
  deliveryRecords: [],
  verdictTrail: [],
  appeals: [],
  evidence: [],
  ...order,
});

export const newClaim = (
  state: State,
  bounty: MarketTask,
  claim: Pick<Claim, 'id' | 'userId'> & Partial<Claim>,
): Claim => ({
  taskId: bounty.id,
  status: 'in_progress',
  claimExpiresAt: state.time(bounty.claimTtlSeconds * 1000),
  lastRejectReason: null,
  completionNote: null,
  evidence: [],
  ...claim,
});
