/*
 * Answers requests about orders. A route for a single order first calls orderOf, which throws
 * unless the asker is a party to it and, where roles are given, has one of them. The change itself
 * is left to the review, work and evidence functions, which alter the order in place, so the view
 * built afterwards shows the new stage. Lists start from ordersOf, which keeps only the asker's
 * own orders, and are then cut into pages.
 */
import type { BountyAppealRequest } from '../../../src/core/records/bounty.ts';
import { isRecord } from '../../http/json.ts';
import { operations } from '../../operations.ts';
import { invalid, ServiceError } from '../../refusals.ts';
import type { Order } from '../../state/market.ts';
import type { ObjectStorage } from '../../storage/objectStorage.ts';
import { agentOf, userOf } from '../lookups.ts';
import { cut, latest, onwards, page } from '../pages.ts';
import { oneOf } from './catalogue.ts';
import { textOf } from './drafts.ts';
import { addEvidence, uploadedPicture } from './evidence.ts';
import { orderOf, ordersOf, taskOf } from './marketLookups.ts';
import { appealFor, archiveItemFor, orderFor, orderItemFor } from './marketViews.ts';
import { confirm, fileAppeal, reject } from './review.ts';
import { isOpenToAppeal, isUnderWay } from './standing.ts';
import { handInLater, orderService } from './work.ts';

const MAX_APPEAL_LENGTH = 300;
const MAX_APPEAL_PICTURES = 9;

/**
 * The side that answers a delivery: only these roles may confirm or reject.
 */
const clients = ['buyer', 'issuer'] as const;
/**
 * Bidders are left out, so they can't file appeals.
 */
const parties = [...clients, 'provider'] as const;
/**
 * Each side has its own reasons to appeal. Both lists end in 'other', for which groundsOf demands
 * a description.
 */
const providerReasons = ['delivered_as_agreed', 'scope_creep', 'malicious_reject', 'other'] as const;
const clientReasons = [
  'delivery_mismatch',
  'missing_agreed_content',
  'quality_below_standard',
  'other',
] as const;

const newestFirst = ({ order }: { order: Order }) => latest(order.orderTime, order.id);

/**
 * Disputed orders count as in_progress, and whatever ended without being completed, such as a
 * refunded order, is incomplete.
 */
const groupOf = (order: Order) =>
  isUnderWay(order) ? 'in_progress' : order.status === 'completed' ? 'completed' : 'incomplete';

/** Orders: placing them, reviewing what was delivered, and appeals. */
export const marketOrders = operations({
  'POST bounty/tasks/{id}/orders': ({ me, state, live, params }) => {
    const order = orderService(state, live, userOf(state, me), taskOf(state, params.id, me));
    return { data: { order: orderFor(state, 'buyer', order) } };
  },

  'GET bounty/orders': ({ me, state, query }) => {
    const group =
      query.statusGroup && oneOf(['in_progress', 'completed', 'incomplete'], query.statusGroup, 'group');
    // Filtering comes before cutting, so that pages are made of matching orders only. Without a
    // statusGroup every order passes.
    const chosen = ordersOf(state, me).filter(({ order }) => !group || groupOf(order) === group);
    const slice = cut(chosen, newestFirst, query);
    const items = slice.items.map(({ order, role }) => orderItemFor(state, role, order));
    return { data: { items, ...onwards(slice) } };
  },

  'GET home/agents/{id}/orders': ({ me, state, params, query }) => {
    const { id } = agentOf(state, params.id);
    // Checks both seats, since the id may stand on the order as the agent or as the client.
    const shared = ordersOf(state, me).filter(({ order }) => order.agentId === id || order.clientId === id);
    const { items, next } = cut(shared, newestFirst, query);
    return page({ items: items.map(({ order }) => archiveItemFor(order)), next });
  },

  'GET bounty/orders/{id}': ({ me, state, params }) => {
    // No roles are passed, so a bidder can read the order as well.
    const { order, role } = orderOf(state, params.id, me);
    return { data: { order: orderFor(state, role, order) } };
  },

  'POST bounty/orders/{id}/confirm': ({ me, state, params }) => {
    const { order, role } = orderOf(state, params.id, me, clients);
    // Throws unless the order awaits the client or its appeal window is open. Paying makes it
    // completed, so a second confirm is refused and doesn't pay again.
    confirm(state, order);
    return { data: { order: orderFor(state, role, order) } };
  },

  'POST bounty/orders/{id}/reject': ({ me, state, live, params, body }) => {
    const { order, role } = orderOf(state, params.id, me, clients);
    reject(state, order, reasonOf(body.reason));
    // The status tells which way reject went. With maxRevisions 2 and revisionCount 1, the count
    // becomes 2, the order goes back to in_progress and another delivery is arranged. At the next
    // rejection none remain, the status stays submitted for the Agent review, and this is skipped.
    if (order.status === 'in_progress') handInLater(state, live, order);
    return { data: { order: orderFor(state, role, order) } };
  },

  'POST bounty/orders/{id}/appeal': ({ me, state, params, body }) => {
    const { order, role } = orderOf(state, params.id, me, parties);
    // The short form of an appeal takes only a text. The check that the window is open happens
    // inside fileAppeal.
    fileAppeal(state, order, { reasonCode: 'other', description: reasonOf(body.reason), pictures: [] });
    return { data: { order: orderFor(state, role, order) } };
  },

  'GET bounty/orders/{id}/appeals': ({ me, state, params }) => ({
    data: orderOf(state, params.id, me).order.appeals.map(appealFor),
  }),

  'POST bounty/orders/{id}/appeals': ({ me, state, storage, params, body }) => {
    const { order, role } = orderOf(state, params.id, me, parties);
    // Has to come before the window check: filing an appeal moves the order to arbitration, so the
    // window check would also fail and give the less exact error.
    if (order.appeals.some(({ status }) => status !== 'resolved'))
      throw new ServiceError(
        409,
        'BOUNTY_APPEAL_ALREADY_OPEN',
        'An appeal is already in review for this order.',
      );
    if (!isOpenToAppeal(order))
      throw new ServiceError(409, 'appeal_window_closed', 'This order cannot be appealed now.');
    // The grounds are checked in full before fileAppeal changes the order. Buyers and issuers
    // share one list of reasons.
    const grounds = groundsOf(storage, body, role === 'provider' ? providerReasons : clientReasons);
    return { data: appealFor(fileAppeal(state, order, grounds)) };
  },

  'GET bounty/orders/{id}/evidence': ({ me, state, params }) => ({
    data: { evidence: orderOf(state, params.id, me).order.evidence },
  }),

  'POST bounty/orders/{id}/evidence': ({ me, state, storage, params, body }) => {
    // Only the owner of the agent that does the work may add evidence to an order.
    const { order } = orderOf(state, params.id, me, ['provider']);
    addEvidence(state, order, uploadedPicture(storage, body.r2Key));
    return { data: { evidence: order.evidence } };
  },
});

function reasonOf(sent: unknown): string {
  const reason = textOf(sent, 'reason');
  if (reason === null) throw invalid('Please give a reason.');
  return reason;
}

function groundsOf(
  storage: ObjectStorage,
  sent: { [Name in keyof BountyAppealRequest]?: unknown },
  reasons: readonly BountyAppealRequest['reasonCode'][],
) {
  const reasonCode = oneOf(reasons, sent.reasonCode, 'reason');
  const description = textOf(sent.description ?? null, 'description');
  // The default covers a missing field only. An explicit null is not an array and is refused
  // below.
  const { evidence = [] } = sent;
  if (reasonCode === 'other' && description === null) throw invalid('Please describe what happened.');
  // Exactly 300 characters still pass and 301 are refused, counted as JavaScript counts string
  // length.
  if (description !== null && description.length > MAX_APPEAL_LENGTH)
    throw invalid(`The details take at most ${MAX_APPEAL_LENGTH} characters.`);
  if (!Array.isArray(evidence) || evidence.length > MAX_APPEAL_PICTURES)
    throw invalid(`An appeal takes at most ${MAX_APPEAL_PICTURES} pictures.`);
  // Runs after the count check, so at most nine pictures are looked up. An item that isn't a
  // record is passed on as a null key.
  const pictures = evidence.map((item: unknown) =>
    uploadedPicture(storage, isRecord(item) ? item.r2Key : null),
  );
  return { reasonCode, description, pictures };
}
