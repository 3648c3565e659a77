import { getBountyOrderDetail } from '@/core/api/bounty';
import type { Lane } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';
import { useReviewCommands } from './useReviewCommands';

/** One order and the commands of its review; the order stays on the screen while it is read again. */
export function useOrderReviewViewModel(orderId: string, decisions: Lane, isShown: boolean) {
  const order = useLoad({ key: `order:${orderId}`, load: () => getBountyOrderDetail(orderId) });
  const showOutcome = async (answer: BountyOrder | undefined) => {
    if (answer) order.update(() => answer);
    const readAgain = order.reload();
    // Without an answer only the new read can take the former stage's buttons away.
    if (!answer) await readAgain;
  };
  const { clearFailure, ...commands } = useReviewCommands(order, decisions, showOutcome, isShown);
  return {
    ...commands,
    result: order.result,
    reload: () => {
      clearFailure();
      return order.reload();
    },
  };
}

export type OrderReview = ReturnType<typeof useOrderReviewViewModel>;
