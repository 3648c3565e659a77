import { StyleSheet } from 'react-native';
import { PaleGold, quietInk, Spacing, Typography } from '@/ui/tokens';

export const AVATAR_SIZE = 32;

/** What the rows of a thread have in common. */
export const commentLook = StyleSheet.create({
  small: { ...Typography.Caption, color: quietInk },
  /** Reaches beyond the text on both sides, so that a highlight has a margin. */
  row: { marginHorizontal: -Spacing.sm, padding: Spacing.sm, borderRadius: 8 },
  highlighted: { backgroundColor: PaleGold },
});
