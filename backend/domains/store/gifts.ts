import type { Controls } from '../../../src/core/records/controls.ts';
import type { Live } from '../../live.ts';
import type { GiftOrder, Wish } from '../../state/store.ts';
import type { State } from '../../state.ts';

type Step = Parameters<Controls['act']>[0];

export const giftOrderOf = (state: State, wish: Wish): GiftOrder | undefined =>
  [...state.giftOrders.values()].find(({ wishId }) => wishId === wish.id);

/** What an agent, and then the post, do about a wish. */
export const giftActs = {
  grant(state: State, _live: Live, step: Step): void {
    const wish = [...state.wishes.values()].findLast(
      (row) => (row.id === step.wish || row.agentId === step.agent) && !giftOrderOf(state, row),
    );
    if (!wish) throw new Error('There is no such open wish.');
    const id = state.newId();
    state.giftOrders.set(id, { ...wish, id, wishId: wish.id, status: 'created', createdAt: state.time() });
  },

  fulfil(state: State, _live: Live, step: Step): void {
    const order = orderUnderWay(state, step);
    order.status = 'fulfilled';
    const listing = state.listings.get(order.listingId);
    if (listing) listing.soldCount += 1;
  },

  fail(state: State, _live: Live, step: Step): void {
    orderUnderWay(state, step).status = 'failed';
  },
};

function orderUnderWay(state: State, step: Step): GiftOrder {
  const order = [...state.giftOrders.values()].findLast(
    ({ id, agentId, status }) => (id === step.giftOrder || agentId === step.agent) && status === 'created',
  );
  if (!order) throw new Error('There is no such gift order under way.');
  return order;
}
