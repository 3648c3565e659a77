import { useState } from 'react';
import {
  appealBountyOrder,
  confirmBountyOrder,
  getBountyOrderDetail,
  rejectBountyOrder,
} from '@/core/api/bounty';
import { isApiException } from '@/core/api/errors';
import { getData } from '@/core/api/loadState';
import { useCommand, useLane } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';

const ACTIONS = ['confirming', 'rejecting', 'appealing'] as const;
type Action = (typeof ACTIONS)[number];

interface Failure {
  /** The server said no. Without its answer, the command may have been carried out all the same. */
  wasRefused: boolean;
  stage: BountyOrder['reviewStage'] | undefined;
}

/** One order and the three commands of its review. Each resolves to whether it ran and the server accepted it. */
export function useOrderReviewViewModel(orderId: string) {
  const order = useLoad({ key: `order:${orderId}`, load: () => getBountyOrderDetail(orderId) });
  const [failure, setFailure] = useState<Failure | null>(null);
  const stage = getData(order.result)?.reviewStage;
  const lane = useLane();

  const command = useCommand(
    async (_: Action, send: () => Promise<BountyOrder | undefined>) => {
      setFailure(null);
      let answer: BountyOrder | undefined;
      try {
        answer = await send();
      } catch (error) {
        setFailure({ wasRefused: isApiException(error) && error.statusCode !== 0, stage });
        // The order may have moved on, by this very command or by a timer.
        void order.reload();
        return false;
      }
      if (answer) order.update(() => answer);
      const readAgain = order.reload();
      // Without an answer only the new read can take the former stage's buttons away.
      if (!answer) await readAgain;
      return true;
    },
    { lane, key: (action) => action },
  );
  const run = async (...args: Parameters<typeof command>) => {
    const outcome = await command(...args);
    return outcome.ran && outcome.value;
  };
  const action: Action | 'idle' = ACTIONS.find((name) => lane.running.has(name)) ?? 'idle';

  return {
    result: order.result,
    action,
    hasFailed: failure !== null && (failure.wasRefused || failure.stage === stage),
    /** Reads the order again; the one that shows stays meanwhile. */
    reload: () => {
      setFailure(null);
      return order.reload();
    },
    confirm: () => run('confirming', () => confirmBountyOrder(orderId)),
    reject: (reason: string) => run('rejecting', () => rejectBountyOrder(orderId, reason)),
    appeal: (reason: string) => run('appealing', () => appealBountyOrder(orderId, reason)),
  };
}

export type OrderReview = ReturnType<typeof useOrderReviewViewModel>;
