import { useIsFocused } from 'expo-router';
import { confirmBountyOrder, getBountyOrder, rejectBountyOrder } from '@/core/api/bounty';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { showAlert } from '@/platform/alert';
import { createCardState } from '../cards/cardState';
import { asPaid } from './orderRules';
import { useOrderState, type OrderAction } from './orderState';

const UNTOUCHED = { isFormOpen: false, reason: '', hasFailed: false };
const useAnswer = createCardState(UNTOUCHED);

const DIALOGS = {
  confirming: { dialog: 'confirmDialog', button: 'confirm', style: 'default' },
  rejecting: { dialog: 'rejectDialog', button: 'submitReject', style: 'destructive' },
} as const;

/** The order behind a delivery card, and the buyer's two answers to it. */
export function useDeliveryCard(messageId: Id, orderId: Id) {
  const { t } = useTranslation('bounty');
  const [answer, changeAnswer] = useAnswer(messageId);
  const [{ order, action, cardActionsEnded, reviewsEnded }, changeOrder] = useOrderState(orderId);

  useLoad({
    // A new key also drops a load from before the change, whose answer would undo it.
    key: `order:${orderId}:${cardActionsEnded}:${reviewsEnded}`,
    gate: useIsFocused() ? 'load' : 'pause',
    load: async ({ signal }) => {
      const loaded = await getBountyOrder(orderId);
      if (!signal.aborted) changeOrder({ order: loaded });
    },
  });

  const send = async (chosen: OrderAction) => {
    const isConfirming = chosen === 'confirming';
    const changed = await (isConfirming
      ? confirmBountyOrder(orderId)
      : rejectBountyOrder(orderId, answer.reason.trim()));
    changeOrder((held) => ({ order: changed ?? (isConfirming ? asPaid(held.order) : null) }));
    changeAnswer(UNTOUCHED);
  };
  const act = useCommand(
    async (chosen: OrderAction) => {
      changeAnswer({ hasFailed: false });
      changeOrder({ action: chosen });
      await send(chosen).catch(() => changeAnswer({ hasFailed: true }));
      // Also after a failure: the answer alone may have been lost.
      changeOrder((held) => ({ action: null, cardActionsEnded: held.cardActionsEnded + 1 }));
    },
    { key: () => orderId },
  );

  const ask = (chosen: OrderAction) => {
    const { dialog, button, style } = DIALOGS[chosen];
    showAlert(t(`orders.review.${dialog}.title`), t(`orders.review.${dialog}.message`), [
      { text: t('orders.review.cancel'), style: 'cancel' },
      { text: t(`orders.review.${button}`), style, onPress: () => void act(chosen) },
    ]);
  };

  return {
    ...answer,
    order,
    action,
    setFormOpen: (isFormOpen: boolean) => changeAnswer({ isFormOpen }),
    setReason: (reason: string) => changeAnswer({ reason }),
    confirm: () => ask('confirming'),
    sendBack: () => ask('rejecting'),
  };
}

export type DeliveryCard = ReturnType<typeof useDeliveryCard>;
