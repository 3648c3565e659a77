/*
 * Draws a row of dots for a position counted from zero and offers it to screen readers as one
 * progress bar counted from one.
 */
import { StyleSheet, View } from 'react-native';
import { InkBlack, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

interface ProgressDotsProps {
  count: number;
  index: number;
  /** The dots before the current one are dark too. */
  showsDone?: boolean;
}

/**
 * With a count of 4 and an index of 2 the label reads "3 / 4"; the third dot alone is dark, or the
 * first three with showsDone.
 */
export function ProgressDots({ count, index, showsDone = false }: ProgressDotsProps) {
  return (
    <View
      accessible
      role="progressbar"
      aria-label={`${index + 1} / ${count}`}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={index + 1}
      style={styles.row}
    >
      {Array.from({ length: count }, (_, dot) => (
        <View key={dot} style={[styles.dot, (showsDone ? dot <= index : dot === index) && styles.dark]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: Spacing.md, pointerEvents: 'none' },
  dot: { width: 8, height: 8, borderRadius: Radius.pill, backgroundColor: inkBlackAlpha(0.2) },
  dark: { backgroundColor: InkBlack },
});
