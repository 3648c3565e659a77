import { getBountyOrderDetail } from '@/core/api/bounty';
import { useLoad } from '@/core/lists/useLoad';
import { useReviewCommands } from './useReviewCommands';

/** One order and the commands of its review; the order stays on the screen while it is read again. */
export function useOrderReviewViewModel(orderId: string) {
  const order = useLoad({ key: `order:${orderId}`, load: () => getBountyOrderDetail(orderId) });
  const { clearFailure, ...commands } = useReviewCommands(orderId, order, async (answer) => {
    if (answer) order.update(() => answer);
    const readAgain = order.reload();
    // Without an answer only the new read can take the former stage's buttons away.
    if (!answer) await readAgain;
  });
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
