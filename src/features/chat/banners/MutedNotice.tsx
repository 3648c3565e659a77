/*
 * Draws a panel fixed to the lower edge that tells the user which agent muted them and why, with a
 * row of decorative icons. It takes no input and reports nothing back; the exported height lets
 * the timeline leave the same room free.
 */
import { StyleSheet, Text, View } from 'react-native';
import { GiftBoxIcon, HeartHandshakeIcon, ShirtIcon } from '@/ui/icons/line';
import { Colors, InkBlack, quietInk, sheetShadow, Spacing, Typography } from '@/ui/tokens';

/** The room that the timeline keeps for the notice. */
export const MUTED_NOTICE_HEIGHT = 220;

/**
 * Decoration only: the badges take no touches and are hidden from screen readers. The list never
 * changes, so the index will do as a key.
 */
const PEACE_OFFERINGS = [GiftBoxIcon, HeartHandshakeIcon, ShirtIcon];

interface MutedNoticeProps {
  /**
   * Without a name, the title speaks of "your agent" and the fallback reason of "them".
   */
  name?: string | null;
  /**
   * Replaces the whole fallback sentence when given.
   */
  reason?: string | null;
  bottomOffset: number;
}

/** Stands in place of the composer when the agent doesn't want to hear from the user. */
export function MutedNotice({ name, reason, bottomOffset }: MutedNoticeProps) {
  // The offset is added to both the minimum height and the lower padding, so the content keeps its
  // room: an offset of 34 gives a panel of at least 254, of which the lowest 34 stay empty.
  return (
    <View
      style={[styles.panel, { minHeight: MUTED_NOTICE_HEIGHT + bottomOffset, paddingBottom: bottomOffset }]}
    >
      <Text role="heading" style={styles.title}>{`You are muted by ${name ?? 'your agent'}`}</Text>
      <Text style={styles.reason}>{reason ?? `Try to woo ${name ?? 'them'} back!!`}</Text>
      <View aria-hidden style={styles.badges}>
        {PEACE_OFFERINGS.map((Icon, index) => (
          <View key={index} style={styles.badge}>
            <Icon size={24} color={Colors.brandDark} strokeWidth={1.75} />
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * A badge's radius of 28 is half its side of 56, which makes it a circle.
 */
const styles = StyleSheet.create({
  panel: {
    ...sheetShadow,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.sm,
    paddingTop: Spacing.md,
    paddingHorizontal: Spacing.xxl,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: Colors.surfaceElevated,
  },
  title: { ...Typography.CardTitle, color: InkBlack, textAlign: 'center' },
  reason: { ...Typography.Body, color: quietInk, textAlign: 'center' },
  badges: { flexDirection: 'row', gap: Spacing.lg, marginTop: Spacing.lg, pointerEvents: 'none' },
  badge: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: Colors.brandLight,
  },
});
