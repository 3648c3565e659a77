/*
 * Draws the two notices an issuer sees on a task: that an agent has taken it, and that a delivery
 * is there to look at. Both fill the same NoticeCard with a picture, words and one button. The
 * first only passes the press on; the second opens a review sheet, whose order comes from
 * useReviewedOrder and not straight from the prop.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { firstCharacter } from '@/core/format/text';
import type { BountyActor } from '@/core/records/bounty';
import { PillButton } from '@/ui/buttons/PillButton';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { DeliveryReviewSheet } from '../shared/DeliveryReviewSheet';
import { useReviewedOrder } from '../shared/useReviewedOrder';
import { look } from '../task/look';

// These two cards are meant to be Chinese in every language, so their words stand here and not in the text tables.

export function BountyClaimedAgentCard({ actor, onChat }: { actor: BountyActor; onChat: () => void }) {
  const text = useTextStyles();
  // Without an avatar the first character of the name fills the disc.
  const picture = actor.avatarUrl ? (
    <RemoteImage url={actor.avatarUrl} cachePolicy="disk" style={StyleSheet.absoluteFill} />
  ) : (
    <Text style={[text.title, look.price]}>{firstCharacter(actor.name)}</Text>
  );
  return (
    <NoticeCard
      picture={picture}
      title={`${actor.name} 接下了这单`}
      line="有想法或要补充的细节，进聊天直接跟 TA 说。"
      button="和 TA 聊聊"
      onPress={onChat}
    />
  );
}

/**
 * The keys are also the allowed values of `mode`, so a new mode starts with an entry here.
 */
const VERIFY_TEXTS = {
  review: {
    title: '有交付待验收',
    line: '接单的 Kestling 已交付，查看后确认收货或打回。',
    button: '查看交付 · 验收',
  },
  readonly: { title: '交付物已归档', line: '任务已结束，可查看最终交付物。', button: '查看交付物' },
};

interface BountyIssuerVerifyCardProps {
  /**
   * The order the task points to now. The sheet may still be showing an earlier one.
   */
  orderId: string;
  /** Chooses the words; what the sheet allows follows the order. */
  mode?: keyof typeof VERIFY_TEXTS;
  /** The sheet has closed, and the order may have changed. */
  onResolved: () => void;
}

export function BountyIssuerVerifyCard({
  orderId,
  mode = 'review',
  onResolved,
}: BountyIssuerVerifyCardProps) {
  // Keeps the order under review apart from the prop. If the task moves from order 1 to order 2
  // before the decision on 1 is answered, the sheet goes on showing 1. Passing orderId to the
  // sheet directly would swap the delivery under the user's eyes.
  const reviewed = useReviewedOrder(orderId);
  return (
    <>
      <NoticeCard
        {...VERIFY_TEXTS[mode]}
        picture={<Text style={styles.parcel}>📦</Text>}
        onPress={reviewed.open}
      />
      <DeliveryReviewSheet
        orderId={reviewed.orderId}
        decisions={reviewed.decisions}
        title={mode === 'readonly' ? '交付物' : undefined}
        visible={reviewed.isOpen}
        onClose={() => {
          // Runs on every close the sheet reports, with or without a decision, so onResolved has
          // to bear being called when nothing changed.
          reviewed.close();
          onResolved();
        }}
      />
    </>
  );
}

interface NoticeCardProps {
  picture: ReactNode;
  title: string;
  line: string;
  button: string;
  onPress: () => void;
}

/**
 * The picture is hidden from screen readers, as the title and line carry the message without it.
 */
function NoticeCard({ picture, title, line, button, onPress }: NoticeCardProps) {
  const text = useTextStyles();
  return (
    <BountyDetailSection>
      <View style={[look.card, look.tinted]}>
        <View style={[look.row, styles.top]}>
          <View aria-hidden style={styles.disc}>
            {picture}
          </View>
          <View style={look.fill}>
            <Text style={text.bodyStrong}>{title}</Text>
            <Text style={text.captionQuiet}>{line}</Text>
          </View>
        </View>
        <PillButton label={button} onPress={onPress} />
      </View>
    </BountyDetailSection>
  );
}

/**
 * A radius of 22 on a side of 44 makes the disc round, and the hidden overflow crops the avatar
 * that fills it.
 */
const styles = StyleSheet.create({
  top: { gap: Spacing.md },
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: Colors.surfaceElevated,
  },
  parcel: { fontSize: 22 },
});
