import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { ChatServiceGate } from '@/core/records/home';
import type { Id } from '@/core/records/shared';
import { DeliveryReviewSheet } from '@/features/bounty/shared/DeliveryReviewSheet';
import { useReviewedOrder } from '@/features/bounty/shared/useReviewedOrder';
import { useTranslation } from '@/i18n/i18n';
import { keyboard } from '@/platform/text/keyboard';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { ChevronRightIcon, ClipboardListIcon } from '@/ui/icons/line';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import {
  Colors,
  compactFontScale,
  InkBlack,
  inkBlackAlpha,
  quietInk,
  Radius,
  Spacing,
  StatusTones,
} from '@/ui/tokens';
import { asPaid } from './orderRules';
import { useOrderState } from './orderState';

const PILLS = {
  in_progress: StatusTones.green,
  pending_review: StatusTones.amber,
  under_review: StatusTones.quiet,
  completed: StatusTones.quiet,
} as const;

export type OpenServiceGate = ChatServiceGate & { orderId: Id };

export const hasOrder = (gate: ChatServiceGate | null | undefined): gate is OpenServiceGate =>
  Boolean(gate?.orderId) && gate?.state !== 'no_order';

/** A state that only a newer app knows gets no pill. */
const hasPill = (state: string): state is keyof typeof PILLS => state in PILLS;

/** The user's order with this agent, over the conversation. A tap opens its review. */
export function ChatOrderStatusBar({
  gate,
  isUnderBanner,
}: {
  gate: OpenServiceGate;
  isUnderBanner: boolean;
}) {
  const { state, brief, revisionsLeft } = gate;
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const reviewed = useReviewedOrder(gate.orderId);
  const [{ cardActionsEnded }, changeOrder] = useOrderState(reviewed.orderId);
  // Its sheet has fields of its own.
  const givesWay = useKeyboardAvoidance(useWindowDimensions().height).visible && !reviewed.isOpen;

  const open = () => {
    keyboard.dismiss();
    reviewed.open();
  };
  const close = () => {
    reviewed.close();
    changeOrder((held) => ({ reviewsEnded: held.reviewsEnded + 1 }));
  };
  const title = brief?.trim() ? brief : t('chat.orderStatusBar.untitled');

  return (
    <View
      testID="chat-order-status-bar"
      style={[styles.bar, isUnderBanner && styles.apart, givesWay && styles.away]}
    >
      <Pressable
        role="button"
        aria-label={t('chat.orderStatusBar.open')}
        accessibilityValue={spokenValue(
          title,
          hasPill(state) ? t(`chat.orderStatusBar.status.${state}`) : null,
        )}
        onPress={open}
        style={styles.row}
      >
        <View style={styles.slot}>
          <ClipboardListIcon size={16} color={InkBlack} />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={text.bodyStrong}>
            {title}
          </Text>
          {typeof revisionsLeft === 'number' ? (
            <Text maxFontSizeMultiplier={compactFontScale} numberOfLines={1} style={text.captionQuiet}>
              {t('chat.orderStatusBar.revisionsLeft', { count: revisionsLeft })}
            </Text>
          ) : null}
        </View>
        {hasPill(state) ? (
          <View style={[styles.pill, { backgroundColor: PILLS[state].fill }]}>
            <Text
              maxFontSizeMultiplier={compactFontScale}
              style={[text.captionStrong, { color: PILLS[state].color }]}
            >
              {t(`chat.orderStatusBar.status.${state}`)}
            </Text>
          </View>
        ) : null}
        <ChevronRightIcon size={16} color={quietInk} />
      </Pressable>
      <DeliveryReviewSheet
        // The sheet holds the order while it is hidden, and would offer again what a card has just done.
        key={cardActionsEnded}
        orderId={reviewed.orderId}
        decisions={reviewed.decisions}
        visible={reviewed.isOpen}
        onResolved={() => changeOrder((held) => ({ order: asPaid(held.order) }))}
        onClose={close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: inkBlackAlpha(0.1),
    backgroundColor: Colors.background,
  },
  apart: { marginTop: Spacing.sm },
  // A small phone has little room above the keyboard, and the messages need it.
  away: { display: 'none' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.sm,
  },
  slot: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  texts: { flex: 1 },
  pill: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: Radius.pill },
});
