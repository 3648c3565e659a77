import { useState } from 'react';
import { useTranslation } from '@/i18n/i18n';
import { showAlert } from '@/platform/alert';
import type { OrderDetail } from '../order/useBountyOrderDetailViewModel';
import { useReviewCommands } from '../review/useReviewCommands';

/** The buyer's two decisions, each asked about first. The order that is read afterwards says what came of them. */
export function useBuyerReview(orderId: string, detail: OrderDetail) {
  const { t } = useTranslation('bounty');
  const [isEditorOpen, setIsEditorOpen] = useState(false);
  const [reason, setReason] = useState('');
  const { action, hasFailed, confirm, reject } = useReviewCommands(orderId, detail, () => {
    setIsEditorOpen(false);
    setReason('');
    return detail.retry();
  });
  const cancel = { text: t('orders.review.cancel'), style: 'cancel' } as const;

  return {
    action,
    hasFailed,
    isEditorOpen,
    setIsEditorOpen,
    reason,
    setReason,
    hasReason: reason.trim() !== '',
    askToConfirm: () =>
      showAlert(t('orders.review.confirmDialog.title'), t('orders.review.confirmDialog.message'), [
        cancel,
        { text: t('orders.review.confirm'), style: 'default', onPress: () => void confirm() },
      ]),
    askToReject: () =>
      showAlert(t('orders.review.rejectDialog.title'), t('orders.review.rejectDialog.message'), [
        cancel,
        {
          text: t('orders.review.submitReject'),
          style: 'destructive',
          onPress: () => void reject(reason.trim()),
        },
      ]),
  };
}

export type BuyerReview = ReturnType<typeof useBuyerReview>;
