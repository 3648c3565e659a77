import type { BountyOrder } from '@/core/records/bounty';
import { createKeptState } from '@/core/session/keptState';
import type { BuyerDecision } from '@/features/bounty/shared/useReviewQuestion';

interface OrderState {
  /** As last heard of: a card that comes back into view shows it at once, and so keeps its height. */
  order: BountyOrder | null;
  action: BuyerDecision | null;
  /** Both grow when the order may have changed, and whoever shows it reads it again. */
  cardActionsEnded: number;
  reviewsEnded: number;
}

/** By order id: the order bar and the cards of all its deliveries share it. */
export const useOrderState = createKeptState<OrderState>({
  order: null,
  action: null,
  cardActionsEnded: 0,
  reviewsEnded: 0,
});
