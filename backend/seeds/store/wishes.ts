import type { GiftOrderStatus } from '../../../src/core/records/tokens.ts';
import type { State } from '../../state.ts';
import { daysAgo, plant } from '../rows.ts';
import { FIRST_LISTING_ID } from './listings.ts';

const OPEN_WISHES = 22;
const GIFT_ORDERS = 23;
/** Of the latest orders, newest first; all older ones have arrived. */
const LATEST: readonly GiftOrderStatus[] = [
  'created',
  'created',
  'fulfilled',
  'failed',
  'fulfilled',
  'cancelled',
];

/** Ada wants nearly everything from Sorrel. The first three listings are left for her to wish for. Oldest first. */
export function addWishes(state: State): void {
  const wishFor = (id: number, listing: number, days: number) => {
    const wish = {
      id: String(id),
      userId: 'user_ada',
      agentId: '1001',
      listingId: String(FIRST_LISTING_ID + listing),
      createdAt: daysAgo(state, days),
    };
    plant(state.wishes, wish);
    return wish;
  };

  for (let age = GIFT_ORDERS - 1; age >= 0; age--) {
    const days = 1 + age * 2.5;
    const wish = wishFor(8201 + age, (4 + age * 7) % state.listings.size, days + 1);
    plant(state.giftOrders, {
      ...wish,
      id: String(8301 + age),
      wishId: wish.id,
      status: LATEST[age] ?? 'fulfilled',
      createdAt: daysAgo(state, days),
    });
  }
  for (let age = OPEN_WISHES - 1; age >= 0; age--) wishFor(8101 + age, 3 + age, 0.5 + age);
}
