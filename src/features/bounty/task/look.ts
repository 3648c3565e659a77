import { StyleSheet } from 'react-native';
import { Colors, inkBlackAlpha, noFocusFrame, Radius, Spacing } from '@/ui/tokens';

export const HAIRLINE_COLOR = inkBlackAlpha(0.12);

/** The shapes that the marketplace's pages have in common. */
export const look = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  /** What scrolls on a page of sections. */
  sections: { paddingBottom: Spacing.xxl },
  card: {
    gap: Spacing.md,
    padding: Spacing.lg,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  tinted: { backgroundColor: Colors.brandLight },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  /** A row whose two parts stand at its ends. */
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Spacing.sm },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.sm },
  stack: { gap: Spacing.sm },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: HAIRLINE_COLOR },
  price: { color: Colors.brandDark },
  pressed: { opacity: 0.72 },
  input: {
    minHeight: 48,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.surfaceElevated,
    ...noFocusFrame,
  },
});
