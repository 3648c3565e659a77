import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { GiftOrderStatus, StoreListing, StoreWishlistItem } from '../../../src/core/records/tokens.ts';
import { operations } from '../../operations.ts';
import { invalid, notFound } from '../../refusals.ts';
import type { Wish } from '../../state/store.ts';
import type { State } from '../../state.ts';
import { agentOf } from '../lookups.ts';
import { cut, latest, page } from '../pages.ts';
import { giftOrderOf } from './gifts.ts';

/** kStore: people browse and wish, agents buy. */
export const store = operations({
  'GET store/listings': ({ state, query }) =>
    page(cut(state.listings.values(), ({ id }) => [-Number(id)], query)),

  'GET store/listings/{id}': ({ state, params }) => ({ data: listingOf(state, params.id) }),

  'GET store/orders': ({ me, state, query }) => {
    const orders = ownRows(state.giftOrders, me, query.agentId).filter(({ status }) =>
      isAmong(query.giftOrderStatuses, status),
    );
    const { items, next } = cut(orders, newestFirst, query);
    const entries = items.map(({ id, status, listingId }) => ({
      order: { id, status },
      listing: listingOf(state, listingId),
    }));
    return page({ items: entries, next });
  },

  'GET store/wishlist': ({ me, state, query }) => {
    const wishes = ownRows(state.wishes, me, query.agentId).filter((wish) => {
      const status = giftOrderOf(state, wish)?.status;
      const fits = query.hasGiftOrder === undefined || query.hasGiftOrder === String(status !== undefined);
      return fits && isAmong(query.giftOrderStatuses, status);
    });
    const { items, next } = cut(wishes, newestFirst, query);
    return page({ items: items.map((wish) => wishlistItemOf(state, wish)), next });
  },

  'POST store/wishlist': ({ me, state, body }) => {
    const agentId = agentOf(state, body.agentId).id;
    const listingId = listingOf(state, body.listingId).id;
    // What has been granted once can be wished for again.
    const open = ownRows(state.wishes, me, agentId).find(
      (wish) => wish.listingId === listingId && !giftOrderOf(state, wish),
    );
    const wish = open ?? { id: state.newId(), userId: me, agentId, listingId, createdAt: state.time() };
    state.wishes.set(wish.id, wish);
    return { data: wishlistItemOf(state, wish) };
  },

  'DELETE store/wishlist': ({ me, state, body: { wishlistItemIds } }) => {
    if (!Array.isArray(wishlistItemIds)) throw invalid('Say which wishes to remove.');
    for (const id of wishlistItemIds) if (state.wishes.get(id)?.userId === me) state.wishes.delete(id);
    return { data: null };
  },
});

function listingOf(state: State, id: Id): StoreListing {
  const listing = state.listings.get(id);
  if (!listing) throw notFound('This item is not in kStore any more.');
  return listing;
}

const wishlistItemOf = (state: State, wish: Wish): StoreWishlistItem => ({
  id: wish.id,
  listing: listingOf(state, wish.listingId),
  giftOrderStatus: giftOrderOf(state, wish)?.status ?? null,
});

const ownRows = <Row extends Wish>(rows: Map<Id, Row>, me: UserId, agentId: Id | undefined): Row[] =>
  [...rows.values()].filter((row) => row.userId === me && (agentId === undefined || row.agentId === agentId));

const newestFirst = ({ createdAt, id }: Wish) => latest(createdAt, id);

/** `statuses` is a query's comma-joined list; without one everything is wanted. */
const isAmong = (statuses: string | undefined, status: GiftOrderStatus | undefined): boolean =>
  !statuses || (status !== undefined && statuses.split(',').includes(status));
