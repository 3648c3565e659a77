/** Where tasks and orders stand, reckoned from the records. Nothing here changes them. */
import type {
  BountyOrder,
  BountyTaskStatus,
  BountyTaskStatusGroup,
  OrderStatus,
} from '../../../src/core/records/bounty.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Claim, MarketTask, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { instantOf } from '../pages.ts';

interface Work {
  status: OrderStatus;
}

export const isUnderWay = ({ status }: Work): boolean =>
  status === 'in_progress' || status === 'submitted' || status === 'disputed';

/** Work that was given up frees its slot. Refunded work doesn't: the tokens of that slot have gone back. */
export const holdsSlot = ({ status }: Work): boolean => status !== 'abandoned' && status !== 'declined';

/** Oldest first, without mere bids. */
export const ordersOn = (state: State, task: MarketTask): Order[] =>
  [...state.orders.values()].filter(({ taskId, kind }) => taskId === task.id && kind !== 'bid_record');

export const claimsOn = (state: State, task: MarketTask): Claim[] =>
  [...state.claims.values()].filter(({ taskId }) => taskId === task.id);

export interface Standing {
  status: BountyTaskStatus;
  taken: number;
  free: number;
  completed: number;
  /** Every order and claim that it ever had. */
  total: number;
}

/** A service gets its seat back when an order ends; a bounty's slots are used once. */
export function standingOf(state: State, task: MarketTask): Standing {
  const { taskType, quota, deadline, earlierCompletions } = task;
  const work: Work[] = [...ordersOn(state, task), ...claimsOn(state, task)];
  const underWay = work.filter(isUnderWay).length;
  const isService = taskType === 'service';
  const taken = isService ? underWay : earlierCompletions + work.filter(holdsSlot).length;
  const free = Math.max(quota - taken, 0);

  let { status } = task;
  if (status === 'open' && !isService && free === 0 && underWay === 0) status = 'closed';
  if (status === 'open' && deadline !== null && instantOf(deadline) <= state.now()) status = 'expired';
  const completed = earlierCompletions + work.filter((done) => done.status === 'completed').length;
  return { status, taken, free, completed, total: earlierCompletions + work.length };
}

export function groupOf({ status }: Standing): BountyTaskStatusGroup {
  if (status === 'draft' || status === 'pending') return status;
  return status === 'open' ? 'active' : 'done';
}

/** Until it is published, a bounty is its author's alone. */
export const isPublished = ({ status }: MarketTask): boolean => status !== 'draft' && status !== 'pending';

export function canWork(state: State, agentId: Id): boolean {
  const agent = state.agents.get(agentId);
  return agent?.availability === 'active' && agent.status !== 'terminated';
}

/** Why somebody cannot order a service now; null when they can. */
export function orderObstacle(state: State, me: UserId, task: MarketTask) {
  if (ordersOn(state, task).some((order) => order.clientId === me && isUnderWay(order)))
    return 'duplicate_active_order';
  if (!canWork(state, task.issuerId)) return 'provider_unavailable';
  const { status, free } = standingOf(state, task);
  if (status !== 'open') return 'not_open';
  return free === 0 ? 'no_seats' : null;
}

/** Why somebody cannot claim a bounty now; null when they can. */
export function claimObstacle(state: State, me: UserId, task: MarketTask) {
  if (task.issuerId === me) return 'own_bounty';
  if (claimsOn(state, task).some((claim) => claim.userId === me && holdsSlot(claim)))
    return 'already_claimed';
  const isForPeople =
    ['all', 'human'].includes(task.participantsType) || ['human', 'any'].includes(task.audience);
  if (!isForPeople) return 'agents_only';
  const { status, free } = standingOf(state, task);
  if (status !== 'open') return 'not_open';
  return free === 0 ? 'no_seats' : null;
}

/** People provide and bid through their agents. Null for somebody whom the order doesn't concern. */
export function roleIn(state: State, me: UserId, order: Order): BountyOrder['actorRole'] | null {
  if (order.clientId === me) return order.kind === 'service_order' ? 'buyer' : 'issuer';
  if (order.agentId === null || state.agents.get(order.agentId)?.ownerId !== me) return null;
  return order.kind === 'bid_record' ? 'bidder' : 'provider';
}

export const awaitsClient = ({ status, reviewStage }: Order): boolean =>
  status === 'submitted' && reviewStage === 'awaiting_buyer';

export const isOpenToAppeal = ({ status, reviewStage }: Order): boolean =>
  status === 'submitted' && reviewStage === 'appeal_window';

export const revisionsLeft = ({ maxRevisions, revisionCount }: Order): number | null =>
  maxRevisions === null ? null : Math.max(maxRevisions - revisionCount, 0);
