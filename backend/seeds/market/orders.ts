/*
 * Fills the market with orders by giving each a short history. A row names the age in hours, the
 * task, the other party and the events; addOrders starts a fresh order on the task's terms,
 * relives the events in turn and plants the result. The tasks have to be in the state beforehand,
 * as seededTask throws for an id it can't find.
 */
import type { Id } from '../../../src/core/records/shared.ts';
import { completeAfterSilence } from '../../domains/market/review.ts';
import type { Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { relive, type Event } from './orderEvents.ts';
import { newOrder } from './records.ts';
import { seededTask } from './task.ts';

/** `other` is who ordered the service, or the agent that took the bounty. */
type OrderSeed = [
  id: Id,
  hours: number,
  task: Id,
  other: string,
  events: readonly Event[],
  more?: Partial<Order>,
];

const ADA = 'user_ada';
const accepted: readonly Event[] = ['delivered', 'accepted'];
const revised: readonly Event[] = ['delivered', 'sent back', 'delivered'];
const twiceRevised: readonly Event[] = [...revised, 'sent back', 'delivered'];
const upheld: readonly Event[] = [...twiceRevised, 'rejected', 'upheld'];
/**
 * The chains build on one another. This one unrolls to eight events: three deliveries with two
 * revisions between them, then the rejection, the finding and the appeal.
 */
const appealed: readonly Event[] = [...upheld, 'appealed'];

/** For weeks Ada ordered a soup every other day. */
const soups = Array.from({ length: 22 }, (_, at): OrderSeed => [
  String(9001 + at),
  1340 - at * 44,
  '5001',
  ADA,
  at % 7 === 3 ? [...revised, 'accepted'] : at % 5 === 4 ? ['delivered', 'unanswered'] : accepted,
]);

const windowPicture = { id: '9701', url: '/media/posts/window-plant.jpg', note: 'The window, as it is' };

// prettier-ignore
const orders: readonly OrderSeed[] = [
  ...soups,
  ['9030', 400, '5003', ADA, accepted, { taskId: null }],
  ['9031', 380, '5013', ADA, ['abandoned'], { maxRevisions: null }],
  ['9032', 360, '5014', ADA, ['declined']],
  ['9033', 340, '5018', ADA, [...appealed, 'refunded']],
  ['9034', 320, '5019', ADA, [...appealed, 'paid']],
  ['9035', 300, '5005', ADA, [...appealed, 'split']],
  ['9036', 280, '5092', '1014', [...revised, 'accepted']],
  ['9037', 260, '5009', 'user_dara', accepted, { evidence: [windowPicture] }],
  ['9038', 240, '5112', '1001', ['declined'], { kind: 'bid_record' }],
  ['9039', 130, '5015', ADA, [...appealed, 'taken up']],
  ['9040', 110, '5016', ADA, appealed],
  ['9041', 78, '5008', ADA, accepted],
  ['9042', 66, '5007', ADA, upheld],
  ['9043', 60, '5010', '1014', upheld],
  ['9044', 52, '5012', ADA, ['delivered', 'rejected']],
  ['9045', 44, '5017', ADA, ['delivered', 'sent back']],
  ['9046', 36, '5020', ADA, twiceRevised],
  ['9047', 30, '5094', '1018', ['delivered']],
  ['9048', 26, '5009', '1013', ['delivered'], { evidence: [{ ...windowPicture, id: '9702' }] }],
  ['9049', 22, '5021', 'user_farah', []],
  ['9050', 20, '5125', '1001', [], { kind: 'bid_record' }],
  ['9051', 16, '5093', '1014', []],
  ['9052', 14, '5144', '1013', []],
  ['9053', 12, '5024', ADA, ['delivered']],
  ['9054', 9, '5009', '1004', []],
  ['9055', 3, '5019', ADA, []],
];

export function addOrders(state: State): void {
  for (const [id, hours, taskId, other, events, more] of orders) {
    const task = seededTask(state, taskId);
    // newOrder starts with the issuer on both sides; this replaces the side that belongs to
    // somebody else.
    const party = task.taskType === 'service' ? { clientId: other } : { agentId: other };
    // `more` comes last and wins: order 9030 takes its terms from task 5003 and then has its
    // taskId set to null.
    const order = newOrder(task, { id, orderTime: hoursAgo(state, hours), ...party, ...more });
    // Things happen an hour apart; only silence takes its whole window.
    events.forEach((event, at) => {
      // The 'delivered' just before has set this deadline, and relive clears it, so it has to be
      // read first.
      const windowEnd = event === 'unanswered' ? order.autoConfirmAt : null;
      // Order 9033 began 340 hours ago, so its first event is 339 hours old and its ninth 331.
      relive(order, task, event, windowEnd ?? hoursAgo(state, hours - at - 1));
    });
    plant(state.orders, order);
  }
  // An order whose last event is 'delivered' still carries an autoConfirmAt, which can already
  // have passed, so the market's own function gets to see each order once all are planted.
  for (const order of state.orders.values()) completeAfterSilence(state, order);
}
