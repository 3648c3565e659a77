import { getBountyOrder } from '@/core/api/bounty';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { createKeptState } from '@/core/session/keptState';
import { sendDecision } from '@/features/bounty/shared/sendDecision';
import { useReviewQuestion, type BuyerDecision } from '@/features/bounty/shared/useReviewQuestion';
import { useTypedReason } from '@/features/bounty/shared/useTypedReason';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { asPaid } from './orderRules';
import { useOrderState } from './orderState';

const useAnswer = createKeptState({ isFormOpen: false, hasFailed: false });

/** The order behind a delivery card, and the buyer's two answers to it. */
export function useDeliveryCard(messageId: Id, orderId: Id) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const ask = useReviewQuestion();
  const [{ order, action, cardActionsEnded, reviewsEnded }, changeOrder] = useOrderState(orderId);
  // The next delivery of the order begins anew, on this card as well.
  const [answer, changeAnswer] = useAnswer(`${messageId}:${order?.deliveryRecords.length}`);
  const [reason, setReason] = useTypedReason(order, 'revision');

  const { reload } = useLoad({
    // A new key also drops a load from before the change, whose answer would undo it.
    // It names the message, as a reused row may pass to the next delivery of the same order.
    key: `delivery:${messageId}:${cardActionsEnded}:${reviewsEnded}`,
    load: async ({ signal }) => {
      const loaded = await getBountyOrder(orderId);
      if (!signal.aborted) changeOrder({ order: loaded });
    },
  });
  useOnFocusReturn(() => void reload());

  const send = async (chosen: BuyerDecision) => {
    if (!order) return;
    const isConfirming = chosen === 'confirming';
    const changed = await sendDecision(order, chosen, isConfirming ? '' : reason.trim());
    changeOrder((held) => ({ order: changed ?? (isConfirming ? asPaid(held.order) : null) }));
    changeAnswer({ isFormOpen: false });
    setReason('');
  };
  const act = useCommand(
    async (chosen: BuyerDecision) => {
      changeAnswer({ hasFailed: false });
      changeOrder({ action: chosen });
      await followThrough(send(chosen), t('orders.review.decisionFailed')).catch(() =>
        changeAnswer({ hasFailed: true }),
      );
      // Also after a failure: the answer alone may have been lost.
      changeOrder((held) => ({ action: null, cardActionsEnded: held.cardActionsEnded + 1 }));
    },
    { key: () => orderId },
  );

  return {
    ...answer,
    reason,
    order,
    action,
    isTooLate: order?.decidedBy === 'auto_silence' && answer.isFormOpen && reason.trim() !== '',
    setFormOpen: (isFormOpen: boolean) => changeAnswer({ isFormOpen }),
    setReason,
    confirm: () => ask('confirming', () => void act('confirming')),
    sendBack: () => ask('rejecting', () => void act('rejecting')),
  };
}

export type DeliveryCard = ReturnType<typeof useDeliveryCard>;
