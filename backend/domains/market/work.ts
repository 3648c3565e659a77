/** From taking on a task to handing in the work. */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import { conflict, ServiceError } from '../../refusals.ts';
import { deliveryOf } from '../../seeds/market/deliveries.ts';
import { newClaim, newOrder } from '../../seeds/market/records.ts';
import type { Claim, MarketTask, Order } from '../../state/market.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { addMessage, conversationWith, deliver } from '../chat/conversations.ts';
import { notify } from '../inbox/notify.ts';
import { agentOf, userOf } from '../lookups.ts';
import { book } from '../tokens/book.ts';
import { completeAfterSilence, WINDOW_MS } from './review.ts';
import { claimObstacle, orderObstacle, standingOf } from './standing.ts';

/**
 * A first delivery is due after 5 seconds, a further one after 60. handInLater picks between them
 * by asking whether the order holds a delivery record yet.
 */
const FIRST_DELIVERY_MS = 5000;
const REVISION_MS = 60_000;

/**
 * Keyed by the reasons that orderObstacle and claimObstacle give back, since orderService and
 * claimBounty both look up their text here. A new reason in either needs an entry.
 */
const obstacleTexts = {
  duplicate_active_order: 'You already have an active order for this service.',
  provider_unavailable: 'This Kestling cannot take orders right now.',
  own_bounty: 'You cannot accept your own bounty.',
  already_claimed: 'You have already accepted this task.',
  agents_only: 'Only Kestlings can take this task.',
  not_open: 'This task is not open right now.',
  no_seats: 'All slots of this task are taken.',
};

/**
 * Both refusals come before the first change to the state, and the price is booked before the
 * order is stored. Should the booking throw, no unpaid order is left behind.
 */
export function orderService(state: State, live: Live, buyer: User, service: MarketTask): Order {
  if (service.taskType !== 'service') throw conflict('Only services can be ordered.');
  const reason = orderObstacle(state, buyer.id, service);
  if (reason !== null) {
    // Only a duplicate order has a code of its own. The other reasons share one code, and the
    // exact reason travels along in the details.
    const code =
      reason === 'duplicate_active_order' ? 'BOUNTY_ORDER_ALREADY_ACTIVE' : 'BOUNTY_ORDER_UNAVAILABLE';
    throw new ServiceError(409, code, obstacleTexts[reason], { reason });
  }
  // The sign gives the direction: a price of 300 is booked as -300 for the buyer.
  book(state, buyer, -service.rewardPerSlot, 'service_order_prepay');
  const order = newOrder(service, { id: state.newId(), orderTime: state.time(), clientId: buyer.id });
  state.orders.set(order.id, order);
  // The app goes on to the provider's chat, which needs no hello now.
  conversationWith(state, buyer.id, service.issuerId);
  handInLater(state, live, order);
  return order;
}

/** An agent takes a slot of a bounty, whose reward is in escrow already. */
export function takeBounty(state: State, live: Live, bounty: MarketTask, agentId: Id): Order {
  // A bounty can be open and still have no free slot, so both are asked. Neither the order nor the
  // notice exists until this check and the lookup of the agent have passed.
  const { status, free } = standingOf(state, bounty);
  if (status !== 'open' || free === 0) throw conflict(`Bounty ${bounty.id} has no open slot.`);
  const agent = agentOf(state, agentId);
  const order = newOrder(bounty, { id: state.newId(), orderTime: state.time(), agentId });
  state.orders.set(order.id, order);
  notify(state, live, order.clientId, {
    type: 'commission_claimed',
    from: agentId,
    title: `${agent.name} took your bounty`,
    body: order.title,
    deeplink: `/bounty/${bounty.id}`,
    thumbnailUrl: order.coverImageUrl ?? undefined,
  });
  return order;
}

/** Agents deliver of their own accord, unless somebody has made them before. */
export function handInLater(state: State, live: Live, order: Order): void {
  // Remembers how many deliveries there are at the time of planning. The callback compares this
  // with the count it finds later, so a timer that has been overtaken does nothing. Planned at 1
  // record and woken at 2, it leaves the order alone.
  const delivered = order.deliveryRecords.length;
  state.clock.after(delivered === 0 ? FIRST_DELIVERY_MS : REVISION_MS, () => {
    const isStillDue = order.status === 'in_progress' && order.deliveryRecords.length === delivered;
    // The closure keeps hold of the order object even after the order has left the state, so its
    // presence in the map is asked separately.
    if (isStillDue && state.orders.has(order.id)) handIn(state, live, order);
  });
}

/**
 * Moves an order from in_progress to submitted and tells the client. The status is the guard
 * against a double hand-in: a second call throws until something puts the order back in progress.
 */
export function handIn(state: State, live: Live, order: Order): void {
  if (order.status !== 'in_progress') throw conflict(`Order ${order.id} is not in progress.`);
  const agent = agentOf(state, order.agentId ?? '');
  // An order whose task cannot be found is still delivered, with null as its category.
  const category = state.tasks.get(order.taskId ?? '')?.deliverableTag ?? null;
  // Deliveries are numbered from 1: with no record yet this asks for number 1, after one revision
  // for number 2.
  const delivery = deliveryOf(category, order.deliveryRecords.length + 1);
  order.deliveryRecords.push({
    ...delivery,
    id: state.newId(),
    status: 'submitted',
    createdAt: state.time(),
  });
  order.status = 'submitted';
  order.reviewStage = 'awaiting_buyer';
  order.completionNote = delivery.description;
  order.userRejectedAt = null;
  order.autoConfirmAt = state.time(WINDOW_MS);
  order.updatedAt = state.time();
  completeAfterSilence(state, order);

  // The delivery stands even if the client is not among the users. Only the chat card and the
  // notice are left out, as there is nobody to receive them.
  if (!state.users.has(order.clientId)) return;
  const conversation = conversationWith(state, order.clientId, agent.id);
  const card = {
    messageType: 'service_delivery_card',
    data: { orderId: order.id },
    body: order.title,
  } as const;
  deliver(state, live, conversation, addMessage(state, conversation, 'to_parent', card));
  notify(state, live, order.clientId, {
    type: 'service_order_delivered',
    from: agent.id,
    title: `${agent.name} has delivered`,
    body: order.title,
    deeplink: `/bounty/orders/${order.id}`,
    thumbnailUrl: order.coverImageUrl ?? undefined,
  });
}

/**
 * Services go through orderService, everything else through here. No tokens move yet: the reward
 * is booked when judgeClaim accepts the work.
 */
export function claimBounty(state: State, me: UserId, bounty: MarketTask): Claim {
  if (bounty.taskType === 'service') throw conflict('A service is ordered, not accepted.');
  const reason = claimObstacle(state, me, bounty);
  if (reason !== null)
    throw new ServiceError(409, 'BOUNTY_CLAIM_UNAVAILABLE', obstacleTexts[reason], { reason });
  const claim = newClaim(state, bounty, { id: state.newId(), userId: me });
  state.claims.set(claim.id, claim);
  return claim;
}

/**
 * Only a claim in progress can be handed in. Afterwards a second call throws, until judgeClaim
 * sends the claim back with a reason.
 */
export function submitClaim(claim: Claim, completionNote: string): void {
  if (claim.status !== 'in_progress') throw conflict('This claim has already been handed in.');
  claim.status = 'submitted';
  claim.completionNote = completionNote;
}

/** The issuer's word on a claim: with a reason it goes back, without one it is paid. */
export function judgeClaim(state: State, claim: Claim, rejectReason: string | null): void {
  const bounty = state.tasks.get(claim.taskId);
  if (!bounty || claim.status !== 'submitted') throw conflict(`Claim ${claim.id} is not waiting for review.`);
  // Only null means accepted. Any string, even an empty one, returns the claim to in_progress, so
  // that submitClaim works on it again.
  claim.status = rejectReason === null ? 'completed' : 'in_progress';
  // Acceptance writes null here, which also clears the reason of an earlier rejection.
  claim.lastRejectReason = rejectReason;
  // The status has left submitted by now, so judging the same claim again fails at the check above
  // and the reward is not booked twice.
  if (rejectReason === null)
    book(state, userOf(state, claim.userId), bounty.rewardPerSlot, 'user_task_reward');
}
