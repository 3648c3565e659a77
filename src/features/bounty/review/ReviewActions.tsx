import { StyleSheet, Text, View } from 'react-native';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { TextBox } from '../task/TextBox';
import { openObjection } from './reviewRules';
import type { OrderReview } from './useOrderReviewViewModel';
import type { ReasonEditorState } from './useReasonEditor';

const EDITOR_TEXTS = {
  revision: { title: 'revisionReasonTitle', placeholder: 'reasonPlaceholder', submit: 'submitRevision' },
  appeal: { title: 'appealReasonTitle', placeholder: 'appealReasonPlaceholder', submit: 'submitAppeal' },
} as const;

interface ReviewActionsProps {
  order: BountyOrder;
  review: OrderReview;
  editor: ReasonEditorState;
  onConfirm: () => void;
}

/** The foot of the review: its two buttons, or the reason editor that the left one opens. */
export function ReviewActions({ order, review, editor, onConfirm }: ReviewActionsProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const objection = openObjection(order);
  const isBusy = review.action !== 'idle';
  const isTooLate = order.decidedBy === 'auto_silence';
  if (!objection && !review.hasFailed && !editor.mode) return null;

  const objectionLabel = () => {
    if (objection === 'appeal') return t('orders.review.appealCta');
    if (order.revisionsRemaining === 0) return t('orders.review.requestAgentReview');
    return t('orders.review.requestRevision', { count: order.revisionsRemaining ?? 0 });
  };
  const texts = editor.mode && EDITOR_TEXTS[editor.mode];

  return (
    <View style={styles.foot}>
      {review.hasFailed || isTooLate ? (
        <SpokenText role="alert" style={text.error}>
          {t(isTooLate ? 'orders.review.decidedBy.auto_silence' : 'orders.review.actionFailed')}
        </SpokenText>
      ) : null}
      {texts ? (
        <>
          <Text style={text.bodyStrong}>{t(`orders.review.${texts.title}`)}</Text>
          <TextBox
            multiline
            label={t(`orders.review.${texts.title}`)}
            placeholder={t(`orders.review.${texts.placeholder}`)}
            value={editor.text}
            onChangeText={editor.setText}
            style={styles.reason}
          />
          <View style={styles.buttons}>
            <PillButton
              tone="light"
              label={t('orders.review.cancel')}
              onPress={editor.close}
              style={look.fill}
            />
            <PillButton
              label={t(`orders.review.${texts.submit}`)}
              disabled={!editor.canSubmit}
              loading={isBusy}
              onPress={() => void editor.submit()}
              style={look.fill}
            />
          </View>
        </>
      ) : null}
      {objection && !texts ? (
        <View style={look.wrap}>
          <PillButton
            tone="light"
            label={objectionLabel()}
            disabled={isBusy}
            onPress={() => editor.open(objection)}
            style={styles.choice}
          />
          <PillButton
            label={t(objection === 'appeal' ? 'orders.review.acceptResult' : 'orders.review.confirm')}
            disabled={isBusy}
            loading={review.action === 'confirming'}
            onPress={onConfirm}
            style={styles.choice}
          />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { gap: Spacing.sm, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
  reason: { maxHeight: 140 },
  buttons: { flexDirection: 'row', gap: Spacing.sm },
  // Two long labels stand one above the other.
  choice: { minWidth: 104, flexGrow: 1, flexShrink: 1 },
});
