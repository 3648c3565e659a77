/*
 * Replays named past events on a seeded order. tracesOf builds a table of what each event changes,
 * for one order and one moment, and relive applies the chosen entry to the order's fields,
 * timeline, deliveries and appeal. Entries depend on what earlier events left in the order, such
 * as revisionCount and the number of deliveries, so events have to be given oldest first.
 */
import type { BountyDeliveryRecord, VerdictAction } from '../../../src/core/records/bounty.ts';
import type { Time } from '../../../src/core/records/shared.ts';
import { WINDOW_MS } from '../../domains/market/review.ts';
import type { Appeal, MarketTask, Order } from '../../state/market.ts';
import { deliveryOf } from './deliveries.ts';

const COMPLAINT = 'It is lovely, but it isn’t what I asked for.';
const FINDING = 'All that the brief names is there. The rest is a matter of taste.';
const APPEAL = 'The review read the brief, but not my two messages after it.';
/**
 * Picked by the revisionCount from before the increase: the first 'sent back' takes index 0, the
 * second index 1. A third would find nothing and leave a null snippet.
 */
const WISHES = ['A little warmer, please, and less in the corners.', 'Now I miss the corners.'];

/** What an event leaves behind: in the order, in its timeline, on its latest delivery and on its appeal. */
interface Traces {
  order?: Partial<Order>;
  trail?: [VerdictAction, string?][];
  delivery?: BountyDeliveryRecord['status'];
  appeal?: Pick<Appeal, 'status' | 'resolution'>;
}

const ended = (status: Order['status'], decidedBy: Order['decidedBy']): Partial<Order> => ({
  status,
  reviewStage: 'final',
  decidedBy,
});
/**
 * Shared by 'paid' and 'split', which differ only in how the appeal is resolved.
 */
const paid: Traces = {
  order: ended('completed', 'admin'),
  trail: [['payment_approved']],
  delivery: 'approved',
};
const windowFrom = (at: Time) => new Date(Date.parse(at) + WINDOW_MS).toISOString();

/**
 * `satisfies` checks the entries yet keeps their keys as literals, from which Event is derived.
 */
const tracesOf = ({ revisionCount }: Order, at: Time) =>
  ({
    delivered: {
      order: {
        status: 'submitted',
        reviewStage: 'awaiting_buyer',
        userRejectedAt: null,
        autoConfirmAt: windowFrom(at),
      },
    },
    accepted: { order: ended('completed', 'buyer'), trail: [['accepted']], delivery: 'approved' },
    unanswered: {
      order: ended('completed', 'auto_silence'),
      trail: [['buyer_review_window_expired']],
      delivery: 'approved',
    },
    'sent back': {
      order: {
        status: 'in_progress',
        reviewStage: 'revision',
        userRejectedAt: at,
        revisionCount: revisionCount + 1,
      },
      trail: [['revision_requested', WISHES[revisionCount]]],
      delivery: 'revision_requested',
    },
    rejected: {
      order: { reviewStage: 'llm_review', userRejectedAt: at },
      trail: [['agent_review_requested', COMPLAINT]],
      delivery: 'rejected',
    },
    upheld: {
      order: { reviewStage: 'appeal_window', reviewReason: FINDING, appealExpiresAt: windowFrom(at) },
      trail: [['delivery_upheld', FINDING], ['appeal_window_opened']],
    },
    appealed: {
      order: { status: 'disputed', reviewStage: 'arbitration' },
      trail: [['platform_appeal_submitted', APPEAL]],
      appeal: { status: 'pending', resolution: null },
    },
    'taken up': { appeal: { status: 'in_review', resolution: null } },
    paid: { ...paid, appeal: { status: 'resolved', resolution: 'upheld' } },
    split: { ...paid, appeal: { status: 'resolved', resolution: 'partial' } },
    refunded: {
      order: ended('failed', 'admin'),
      trail: [['refund_approved']],
      appeal: { status: 'resolved', resolution: 'overturned' },
    },
    abandoned: { order: ended('abandoned', null) },
    declined: { order: ended('declined', null) },
  }) satisfies Record<string, Traces>;

export type Event = keyof ReturnType<typeof tracesOf>;

/** Writes something that happened in the past into an order. Unlike the rules it books nothing and tells nobody. */
export function relive(order: Order, task: MarketTask, event: Event, at: Time): void {
  const { order: changes, trail = [], delivery, appeal }: Traces = tracesOf(order, at)[event];
  // Both deadlines are cleared first and `changes` is merged last, so a deadline survives only if
  // this very event sets it: 'accepted' ends the window that 'delivered' opened.
  Object.assign(order, { autoConfirmAt: null, appealExpiresAt: null, updatedAt: at }, changes);
  for (const [action, reasonSnippet = null] of trail) order.verdictTrail.push({ at, action, reasonSnippet });

  if (event === 'delivered') {
    // Counted before the push, so the first delivery of order 9033 is version 1 and gets the id
    // 90331.
    const version = order.deliveryRecords.length + 1;
    const work = deliveryOf(task.deliverableTag, version);
    order.deliveryRecords.push({ ...work, id: `${order.id}${version}`, status: 'submitted', createdAt: at });
    order.completionNote = work.description;
  }
  // Read after the push, so a status goes to the newest delivery. An order without deliveries,
  // such as a declined one, is passed over.
  const latest = order.deliveryRecords.at(-1);
  if (latest && delivery) latest.status = delivery;
  // The list is replaced, not extended: 'taken up' after 'appealed' rebuilds the one appeal under
  // the same id with a new status.
  if (appeal)
    order.appeals = [
      { id: `${order.id}9`, reasonCode: 'delivery_mismatch', description: APPEAL, pictures: [], ...appeal },
    ];
}
