import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { buildBountyOrderPath } from '@/navigation/paths';
import { PillButton } from '@/ui/buttons/PillButton';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { awaitsBuyerReview } from '../order/orderRules';
import { BottomBar } from '../task/BottomBar';
import { look } from '../task/look';
import { TextBox } from '../task/TextBox';
import type { BuyerReview } from './useBuyerReview';

/** The buyer's decisions while they are open, and the way to the order. It rises with the keyboard. */
export function DeliverableBar({ order, review }: { order: BountyOrder; review: BuyerReview }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const router = useRouter();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  return (
    <BottomBar
      style={[styles.bar, keyboard.visible && { marginBottom: keyboard.offset, paddingBottom: Spacing.sm }]}
    >
      {awaitsBuyerReview(order) || review.isTooLate ? <Decisions review={review} /> : null}
      <Pressable
        role="link"
        hitSlop={8}
        onPress={() => router.navigate(buildBountyOrderPath(order.id))}
        style={styles.link}
      >
        <Text style={[text.bodyQuiet, styles.underlined]}>{t('orders.deliverable.checkServiceOrder')}</Text>
      </Pressable>
    </BottomBar>
  );
}

function Decisions({ review }: { review: BuyerReview }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { isTooLate } = review;
  const isBusy = review.action !== 'idle';
  return (
    <>
      {review.hasFailed || isTooLate ? (
        <SpokenText role="alert" style={text.error}>
          {t(isTooLate ? 'orders.review.decidedBy.auto_silence' : 'orders.review.actionFailed')}
        </SpokenText>
      ) : null}
      {review.isEditorOpen ? (
        <>
          <TextBox
            multiline
            label={t('orders.review.reasonPlaceholder')}
            placeholder={t('orders.review.reasonPlaceholder')}
            value={review.reason}
            onChangeText={review.setReason}
            style={styles.reason}
          />
          <View style={look.row}>
            <PillButton
              tone="light"
              label={t('orders.review.cancel')}
              onPress={() => review.setIsEditorOpen(false)}
              style={look.fill}
            />
            <PillButton
              label={t('orders.review.submitReject')}
              disabled={!review.hasReason || isTooLate || isBusy}
              loading={review.action === 'rejecting'}
              onPress={review.askToReject}
              style={look.fill}
            />
          </View>
        </>
      ) : (
        <View style={look.row}>
          <PillButton
            tone="red"
            label={t('orders.review.rejectCta')}
            onPress={() => review.setIsEditorOpen(true)}
            style={look.fill}
          />
          <PillButton
            label={t('orders.review.confirm')}
            disabled={isBusy}
            loading={review.action === 'confirming'}
            onPress={review.askToConfirm}
            style={look.fill}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'column', alignItems: 'stretch' },
  reason: { maxHeight: 140 },
  link: { alignSelf: 'center', paddingVertical: Spacing.xs },
  underlined: { textDecorationLine: 'underline' },
});
