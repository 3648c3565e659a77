import { useTranslation } from '@/i18n/i18n';
import { showAlert } from '@/platform/screens/alert';

const QUESTIONS = {
  confirming: { dialog: 'confirmDialog', button: 'confirm', style: 'default' },
  rejecting: { dialog: 'rejectDialog', button: 'submitReject', style: 'destructive' },
} as const;

export type BuyerDecision = keyof typeof QUESTIONS;

/** Asks for confirmation before a buyer accepts or rejects a delivery, because neither can be undone. */
export function useReviewQuestion(): (decision: BuyerDecision, onAgreed: () => void) => void {
  const { t } = useTranslation('bounty');
  return (decision, onAgreed) => {
    const { dialog, button, style } = QUESTIONS[decision];
    showAlert(t(`orders.review.${dialog}.title`), t(`orders.review.${dialog}.message`), [
      { text: t('orders.review.cancel'), style: 'cancel' },
      { text: t(`orders.review.${button}`), style, onPress: onAgreed },
    ]);
  };
}
