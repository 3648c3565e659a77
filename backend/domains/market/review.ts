/** From a delivery to the payment. Every step checks the stage first, so that none happens twice. */
import type { BountyDeliveryRecord, VerdictAction } from '../../../src/core/records/bounty.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import { conflict } from '../../refusals.ts';
import type { Appeal, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { HOUR_MS } from '../../time.ts';
import { partyOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';
import { book } from '../tokens/book.ts';
import { ordersOf } from './marketLookups.ts';
import { awaitsClient, isOpenToAppeal, isUnderWay, revisionsLeft } from './standing.ts';

/** How long the client has to answer a delivery, and either side to appeal. */
export const WINDOW_MS = 72 * HOUR_MS;

export function confirm(state: State, order: Order): void {
  if (!awaitsClient(order) && !isOpenToAppeal(order)) throw movedOn();
  pay(state, order, 'buyer', 'accepted');
}

/** Back to the agent while revisions remain; then to the Agent review. */
export function reject(state: State, order: Order, reason: string): void {
  if (!awaitsClient(order)) throw movedOn();
  order.userRejectedAt = state.time();
  if (revisionsLeft(order)) {
    order.revisionCount += 1;
    sendBack(state, order, 'revision_requested', reason);
  } else {
    markDelivery(order, 'rejected');
    step(state, order, { reviewStage: 'llm_review' }, 'agent_review_requested', reason);
  }
}

/** The Agent review finds the work complete. */
export function uphold(state: State, order: Order, reviewReason: string): void {
  if (order.reviewStage !== 'llm_review') throw movedOn();
  step(state, order, { reviewReason }, 'delivery_upheld', reviewReason);
  step(
    state,
    order,
    { reviewStage: 'appeal_window', appealExpiresAt: state.time(WINDOW_MS) },
    'appeal_window_opened',
  );
  completeAfterSilence(state, order);
}

export function fileAppeal(
  state: State,
  order: Order,
  grounds: Pick<Appeal, 'reasonCode' | 'description' | 'pictures'>,
): Appeal {
  if (!isOpenToAppeal(order)) throw movedOn();
  const appeal: Appeal = { id: state.newId(), status: 'pending', resolution: null, ...grounds };
  order.appeals.push(appeal);
  step(
    state,
    order,
    { status: 'disputed', reviewStage: 'arbitration' },
    'platform_appeal_submitted',
    grounds.description,
  );
  return appeal;
}

/** The word of the Agent review or, after an appeal, of the platform. */
export function decide(state: State, order: Order, verdict: 'pay' | 'refund' | 'redo'): void {
  if (order.reviewStage !== 'llm_review' && order.reviewStage !== 'arbitration') throw movedOn();
  const decidedBy = order.reviewStage === 'arbitration' ? 'admin' : 'llm';
  for (const appeal of order.appeals.filter(({ status }) => status !== 'resolved')) {
    appeal.status = 'resolved';
    appeal.resolution = verdict === 'pay' ? 'upheld' : 'overturned';
  }
  if (verdict === 'pay') pay(state, order, decidedBy, 'payment_approved');
  if (verdict === 'refund') refund(state, order, decidedBy);
  if (verdict === 'redo') sendBack(state, order, 'redo_required', null);
}

/** Pays the agent when the window that is open now ends without an answer. */
export function completeAfterSilence(state: State, order: Order): void {
  const endsAt = order.autoConfirmAt ?? order.appealExpiresAt;
  if (endsAt === null) return;
  state.clock.after(instantOf(endsAt) - state.now(), () => {
    if (!state.orders.has(order.id)) return;
    if (awaitsClient(order) && order.autoConfirmAt === endsAt)
      pay(state, order, 'auto_silence', 'buyer_review_window_expired');
    if (isOpenToAppeal(order) && order.appealExpiresAt === endsAt)
      pay(state, order, 'auto_silence', 'appeal_window_expired');
  });
}

/** Before a person leaves: those who are waiting for that person's agents get their tokens back. */
export function refundUnfinishedWork(state: State, me: UserId): void {
  for (const { order, role } of ordersOf(state, me))
    if (role === 'provider' && isUnderWay(order)) refund(state, order, 'admin');
}

/** The escrow goes back to whoever paid it. */
function refund(state: State, order: Order, decidedBy: Order['decidedBy']): void {
  const client = partyOf(state, order.clientId);
  if (client) book(state, client, order.prepaidAmount, 'service_order_refund');
  markDelivery(order, 'rejected');
  step(state, order, { status: 'failed', reviewStage: 'final', decidedBy }, 'refund_approved');
}

function pay(state: State, order: Order, decidedBy: Order['decidedBy'], action: VerdictAction): void {
  const agent = partyOf(state, order.agentId);
  if (agent) book(state, agent, order.prepaidAmount, 'service_order_fund', 'agent_reward_pool');
  markDelivery(order, 'approved');
  step(state, order, { status: 'completed', reviewStage: 'final', decidedBy }, action);
}

function sendBack(state: State, order: Order, action: VerdictAction, reason: string | null): void {
  markDelivery(order, 'revision_requested');
  step(state, order, { status: 'in_progress', reviewStage: 'revision', reviewReason: null }, action, reason);
}

/** Any step closes the window that was open before it, and leaves a line in the timeline. */
function step(
  state: State,
  order: Order,
  changes: Partial<Order>,
  action: VerdictAction,
  reasonSnippet: string | null = null,
): void {
  const at = state.time();
  Object.assign(order, { autoConfirmAt: null, appealExpiresAt: null, updatedAt: at }, changes);
  order.verdictTrail.push({ at, action, reasonSnippet });
}

function markDelivery({ deliveryRecords }: Order, status: BountyDeliveryRecord['status']): void {
  const latest = deliveryRecords.at(-1);
  if (latest) latest.status = status;
}

const movedOn = () => conflict('This order has moved on. Please have another look at it.');
