/*
 * Draws a tier's ratings as labelled bars made of segments. `ModelStats` lays out one entry per
 * rating and passes the look on to `ModelStatBar`, which asks `statSegments` how many segments to
 * draw and how many of them to colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AgentModelOption } from '@/core/records/home';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { statSegments } from './modelTiers';

/**
 * Shared by all bars of one tier, so that their lengths can be compared: `maxValue` sets the
 * number of segments, not the value of a single rating.
 */
interface BarLook {
  maxValue: number;
  color: string;
  small?: boolean;
}

/** The rated qualities of a tier: one under the other, or small and side by side. */
export function ModelStats({ stats, ...look }: BarLook & Pick<AgentModelOption, 'stats'>) {
  const text = useTextStyles();
  // The label doubles as the key, so labels must differ within a tier.
  return (
    <View style={look.small ? styles.sideBySide : styles.stacked}>
      {stats.map(({ label, value }) => (
        <View key={label} style={look.small ? styles.smallStat : styles.stat}>
          <Text numberOfLines={1} style={[text.captionQuiet, styles.label, look.small && styles.smallLabel]}>
            {label}
          </Text>
          <ModelStatBar value={value} {...look} />
        </View>
      ))}
    </View>
  );
}

function ModelStatBar({ value, maxValue, color, small = false }: BarLook & { value: number }) {
  // Both numbers come back rounded and within range. A value of 3 of 5 colours the segments 0, 1
  // and 2 and leaves 3 and 4 grey; a value of 7 of 5 colours all five and draws no sixth.
  const { count, filled } = statSegments(value, maxValue);
  return (
    <View style={small ? styles.smallBar : styles.bar}>
      {Array.from({ length: count }, (_, at) => (
        <View
          key={at}
          style={[
            small ? styles.smallSegment : styles.segment,
            { backgroundColor: at < filled ? color : inkBlackAlpha(0.1) },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stacked: { gap: 2 },
  sideBySide: { flexDirection: 'row', gap: Spacing.sm },
  stat: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Spacing.sm },
  smallStat: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  label: { flexShrink: 1 },
  smallLabel: { fontSize: 10, lineHeight: 14 },
  bar: { flexDirection: 'row', gap: 3 },
  smallBar: { flexDirection: 'row', gap: 2 },
  segment: { width: 16, height: 7, borderRadius: 2 },
  smallSegment: { width: 7, height: 5, borderRadius: 1.5 },
});
