import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing, StatusTones } from '@/ui/tokens';

const TONES = {
  faint: { fill: inkBlackAlpha(0.05), color: Colors.text },
  gold: { fill: Colors.brandLight, color: Colors.brandDark },
  dark: { fill: Colors.text, color: '#FFFFFF' },
  ...StatusTones,
} as const;

interface TagProps {
  label: string;
  tone?: keyof typeof TONES;
  /** Stands before the label. */
  mark?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A word in a small pill, such as a status or a category. It is no button. */
export function Tag({ label, tone = 'faint', mark, style }: TagProps) {
  const text = useTextStyles();
  const { fill, color } = TONES[tone];
  return (
    <View style={[styles.pill, { backgroundColor: fill }, style]}>
      {mark}
      <Text numberOfLines={1} style={[text.caption, styles.label, { color }]}>
        {label}
      </Text>
    </View>
  );
}

export const StatusDot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    maxWidth: '100%',
    minHeight: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.sm,
    borderRadius: Radius.pill,
  },
  label: { flexShrink: 1 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
