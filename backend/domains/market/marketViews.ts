/*
 * Turns stored tasks, orders, claims and appeals into the records that are sent out, reading the
 * state without changing it. What a record shows depends on who asks: task views compare ids with
 * the asker, and order views take the role that the lookups found. Stages, free slots and
 * obstacles come from the standing functions, so a view and the checks made before a change follow
 * the same rules.
 */
import type { AgentService } from '../../../src/core/records/agents.ts';
import type {
  BountyActor,
  BountyAppeal,
  BountyClaim,
  BountyOrder,
  BountyServiceOrderItem,
  BountyTask,
  BountyTaskViewer,
} from '../../../src/core/records/bounty.ts';
import type { AgentOrderArchiveItem } from '../../../src/core/records/chat.ts';
import type { ChatServiceGate } from '../../../src/core/records/home.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Appeal, Claim, MarketTask, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { partyOf } from '../lookups.ts';
import {
  awaitsClient,
  claimObstacle,
  claimsOn,
  holdsSlot,
  isOpenToAppeal,
  isUnderWay,
  orderObstacle,
  ordersOn,
  revisionsLeft,
  standingOf,
} from './standing.ts';

type Role = BountyOrder['actorRole'];

function actorOf(state: State, id: UserId | Id | null): BountyActor | null {
  const party = partyOf(state, id);
  if (!party) return null;
  // Only agents carry an ownerId, so its presence tells them from people. It also decides whether
  // there is an owner to show as parentInfo.
  const isAgent = 'ownerId' in party;
  const owner = isAgent ? partyOf(state, party.ownerId) : undefined;
  return {
    id: party.id,
    name: party.name ?? '',
    avatarUrl: party.avatarUrl,
    badgeType: !isAgent ? 'human' : party.role === 'oracle' ? 'op' : 'kestfolk',
    bio: party.bio,
    parentInfo: owner ? { id: owner.id, name: owner.name ?? '' } : null,
    createdAt: party.createdAt,
  };
}

export function taskFor(state: State, me: UserId, task: MarketTask): BountyTask {
  // Takes three stored fields out and sends the rest. A field added to MarketTask will therefore
  // be sent as well unless it is named here.
  const { createdAt: _at, claimTtlSeconds: _ttl, earlierCompletions: _earlier, ...shown } = task;
  // The reckoned status replaces the stored one, because common sets it after spreading shown. An
  // open bounty with a quota of 2 and two completed orders has 2 taken and 0 free with nothing
  // under way, so it shows as closed.
  const { status, taken, free, completed, total } = standingOf(state, task);
  const issuer = actorOf(state, task.issuerId);
  // Abandoned and declined orders drop out here, while refunded ones stay, since a failed order
  // still holds its slot.
  const orders = ordersOn(state, task).filter(holdsSlot);
  const common = {
    ...shown,
    status,
    claimedCount: taken,
    remainingSeats: free,
    completedCount: completed,
    hasSubmittedDelivery: task.issuerId === me && orders.some(awaitsClient),
    viewer: viewerOf(state, me, task),
  };
  if (task.taskType === 'service')
    return {
      ...common,
      taskHistoryOrderCount: total,
      initiator: null,
      serviceProvider: issuer,
      claimedAgent: null,
    };

  const people = claimsOn(state, task).filter(holdsSlot);
  // The set keeps one entry per id, so an agent with two orders on the bounty is listed once.
  const participants = new Set([
    ...orders.map(({ agentId }) => agentId),
    ...people.map(({ userId }) => userId),
  ]);
  // The claimedAgent field is filled for the issuer alone, from the latest order that still holds
  // a slot. In the participants list, ids for which no party is found are left out rather than
  // shown as null.
  return {
    ...common,
    initiator: issuer,
    serviceProvider: null,
    claimedAgent: task.issuerId === me ? actorOf(state, orders.at(-1)?.agentId ?? null) : null,
    taskParticipantsList: [...participants].flatMap((id) => actorOf(state, id) ?? []),
  };
}

function viewerOf(state: State, me: UserId, task: MarketTask): BountyTaskViewer {
  const isService = task.taskType === 'service';
  const orders = ordersOn(state, task).filter(({ clientId }) => clientId === me);
  // The latest claim counts, because somebody whose earlier claim was abandoned or declined may
  // claim again.
  const claim = claimsOn(state, task).findLast(({ userId }) => userId === me);
  // One obstacle feeds canOrder, canClaim and disabledReason, so a reason is given exactly when
  // the action that fits the task type is barred.
  const obstacle = isService ? orderObstacle(state, me, task) : claimObstacle(state, me, task);
  // The issuer follows a delivery on the bounty's page through all of its review; a buyer does so in the chat.
  const delivered = isService ? [] : orders.filter(({ deliveryRecords }) => deliveryRecords.length > 0);
  // A delivery that waits for the client's answer comes before one at another stage. With a
  // disputed first order and a second one awaiting the client, verifyOrderId is the second order's
  // id.
  const inReview = delivered.find(awaitsClient) ?? delivered.find(isUnderWay);
  return {
    canOrder: isService && obstacle === null,
    canClaim: !isService && obstacle === null,
    ordered: isService && orders.some(isUnderWay),
    claimed: claim !== undefined && holdsSlot(claim),
    orderStatus: (orders.find(isUnderWay) ?? orders.at(-1))?.status ?? null,
    disabledReason: obstacle,
    verifyOrderId: inReview?.id ?? null,
    deliveryOrderId: delivered.findLast((order) => !isUnderWay(order))?.id ?? null,
    myClaim: claim ? claimFor(claim) : null,
  };
}

/**
 * Names each field it passes on, so the claim's evidence and userId stay behind.
 */
export const claimFor = ({ id, status, claimExpiresAt, lastRejectReason }: Claim): BountyClaim => ({
  id,
  status,
  claimExpiresAt,
  lastRejectReason,
});

/**
 * Passes on the stored status, the same one by which the services route picks what to offer.
 */
export const serviceFor = (task: MarketTask): AgentService => ({
  serviceId: task.id,
  title: task.title ?? '',
  subtitle: task.subtitle,
  imageUrl: task.imageUrl,
  deliverableTag: task.deliverableTag,
  price: task.rewardPerSlot,
  status: task.status,
});

/**
 * The client's side, buyer or issuer, sees the agent; the agent's side, provider or bidder, sees
 * the client.
 */
const counterpartyOf = (state: State, role: Role, { agentId, clientId }: Order) =>
  partyOf(state, role === 'buyer' || role === 'issuer' ? agentId : clientId);

export function orderFor(state: State, role: Role, order: Order): BountyOrder {
  // Appeals and evidence are left out here because they have routes of their own. As in taskFor, a
  // new field on Order is sent unless it is taken out here.
  const { clientId: _client, updatedAt: _at, appeals: _appeals, evidence: _evidence, ...shown } = order;
  const agent = partyOf(state, order.agentId);
  const counterparty = counterpartyOf(state, role, order);
  // The counterpartyAgentId field stays null when the other side is a person. Bidders can't appeal
  // even while the window is open, which matches the roles that the appeal routes accept. The
  // deliverable is that of the latest delivery, or an empty list before the first.
  return {
    ...shown,
    actorRole: role,
    agentName: agent?.name ?? null,
    agentAvatarUrl: agent?.avatarUrl ?? null,
    counterpartyAgentId: counterparty && 'ownerId' in counterparty ? counterparty.id : null,
    canAppeal: role !== 'bidder' && isOpenToAppeal(order),
    revisionsRemaining: revisionsLeft(order),
    deliverable: order.deliveryRecords.at(-1)?.artifacts ?? [],
  };
}

export function orderItemFor(state: State, role: Role, order: Order): BountyServiceOrderItem {
  const counterparty = counterpartyOf(state, role, order);
  return {
    orderId: order.id,
    title: order.title,
    coverImageUrl: order.coverImageUrl,
    amountTokens: order.prepaidAmount,
    actorRole: role,
    status: order.status,
    createdAt: order.orderTime,
    updatedAt: order.updatedAt,
    counterpartyName: counterparty?.name ?? null,
    counterpartyAvatarUrl: counterparty?.avatarUrl ?? null,
  };
}

/**
 * Uses || rather than ??, so an empty title or subtitle becomes null too.
 */
export const archiveItemFor = ({
  id,
  title,
  subtitle,
  deliveryRecords,
  status,
}: Order): AgentOrderArchiveItem => ({
  id,
  taskTitle: title || null,
  orderBrief: subtitle || null,
  deliverableCount: deliveryRecords.length,
  status,
});

export const appealFor = ({ id, status, resolution }: Appeal): BountyAppeal => ({ id, status, resolution });

/** The order that the chat with an agent shows: the latest under way, else the last one if it was completed. */
export function serviceGateFor(state: State, me: UserId, agentId: Id): ChatServiceGate {
  const orders = [...state.orders.values()].filter(
    (order) => order.kind === 'service_order' && order.clientId === me && order.agentId === agentId,
  );
  // Relies on the map giving orders in the order they were added. For completed, in_progress,
  // completed, the middle one is shown; once nothing is under way, the last one is.
  const order = orders.findLast(isUnderWay) ?? orders.at(-1);
  const gateState = order ? gateStateOf(order) : 'no_order';
  // The last order may have ended without being completed, for example failed after a refund. The
  // chat then looks as if there were no order.
  if (!order || gateState === 'no_order')
    return { state: 'no_order', orderId: null, brief: null, revisionsLeft: null };
  return { state: gateState, orderId: order.id, brief: order.title, revisionsLeft: revisionsLeft(order) };
}

function gateStateOf(order: Order): ChatServiceGate['state'] {
  if (order.status === 'in_progress' || order.status === 'completed') return order.status;
  // Has to come before the isUnderWay test, because an order awaiting the client is also under way
  // and would be reported as under_review. A submitted order in llm_review passes this line and
  // does become under_review.
  if (awaitsClient(order)) return 'pending_review';
  return isUnderWay(order) ? 'under_review' : 'no_order';
}
