import { useState } from 'react';
import { getData } from '@/core/api/loadState';
import { isRefusal } from '@/core/api/request/errors';
import { useCommand, type Lane } from '@/core/commands/commands';
import type { Loaded } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { sendDecision, type Decision } from '../shared/sendDecision';

const DECISIONS: readonly Decision[] = ['confirming', 'rejecting', 'appealing'];

interface Failure {
  wasRefused: boolean;
  stage: BountyOrder['reviewStage'] | undefined;
}

/**
 * The three commands of an order's review. Each resolves to whether it ran and the server accepted it, and stays
 * under way until `showOutcome` has put the changed order on the screen.
 */
export function useReviewCommands(
  order: Pick<Loaded<BountyOrder>, 'result' | 'reload'>,
  lane: Lane,
  showOutcome: (answer: BountyOrder | undefined) => Promise<void>,
  isShown = true,
) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough(isShown);
  const [failure, setFailure] = useState<Failure | null>(null);
  const shown = getData(order.result);
  const stage = shown?.reviewStage;

  const command = useCommand(
    async (decision: Decision, reason: string) => {
      if (!shown) return false;
      setFailure(null);
      let answer: BountyOrder | undefined;
      try {
        const sent = sendDecision(shown, decision, reason);
        answer = await followThrough(sent, t('orders.review.decisionFailed'));
      } catch (error) {
        setFailure({ wasRefused: isRefusal(error), stage });
        // The order may have moved on, by this very command or by a timer.
        void order.reload();
        return false;
      }
      await showOutcome(answer);
      return true;
    },
    { lane, key: (decision) => decision },
  );
  const run = async (...args: Parameters<typeof command>) => {
    const outcome = await command(...args);
    return outcome.ran && outcome.value;
  };
  const action: Decision | 'idle' = DECISIONS.find((name) => lane.running.has(name)) ?? 'idle';

  return {
    action,
    hasFailed: failure !== null && (failure.wasRefused || failure.stage === stage),
    clearFailure: () => setFailure(null),
    confirm: () => run('confirming', ''),
    reject: (reason: string) => run('rejecting', reason),
    appeal: (reason: string) => run('appealing', reason),
  };
}
