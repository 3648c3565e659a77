import { awaitsBuyerReview, bottomActionOf, type BottomAction } from './orderRules';

const SENT_BACK = '2026-03-05T10:00:00Z';
const delivered = {
  kind: 'service_order',
  actorRole: 'buyer',
  status: 'submitted',
  userRejectedAt: null,
} as const;

test.each<[Partial<Parameters<typeof bottomActionOf>[0]>, BottomAction, boolean]>([
  [{}, 'backToChat', true],
  [{ userRejectedAt: SENT_BACK }, 'appealProcessing', false],
  [{ status: 'in_progress', userRejectedAt: SENT_BACK }, 'backToChat', false],
  [{ status: 'disputed' }, 'appealProcessing', false],
  [{ status: 'declined' }, 'purchaseAgain', false],
  [{ status: 'completed', userRejectedAt: SENT_BACK }, 'purchaseAgain', false],
  [{ status: 'completed', kind: 'posted_bounty_order' }, 'backToChat', false],
  [{ status: 'disputed', actorRole: 'provider' }, 'backToChat', false],
  [{ actorRole: 'issuer' }, 'backToChat', false],
])('an order with %j offers %s; its buyer may decide: %s', (fields, action, mayDecide) => {
  const order = { ...delivered, ...fields };
  expect([bottomActionOf(order), awaitsBuyerReview(order)]).toEqual([action, mayDecide]);
});
