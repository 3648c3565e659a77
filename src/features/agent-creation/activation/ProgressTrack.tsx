/*
 * Draws a bar filled to a given share of its width, over a paler layer of the same colour.
 */
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/core/format/numbers';
import { Radius } from '@/ui/tokens';

interface ProgressTrackProps {
  label: string;
  /** From 0 to 1. */
  ratio: number;
  height: number;
  color: string;
}

export function ProgressTrack({ label, ratio, height, color }: ProgressTrackProps) {
  // A ratio of 1.2 fills the bar and -0.1 empties it. The spoken value is rounded down: 0.999 is
  // drawn at 99.9% but read as 99, so 100 isn't announced early.
  const percent = clamp(ratio, 0, 1) * 100;
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.floor(percent)}
      style={styles.track}
    >
      <View style={[StyleSheet.absoluteFill, styles.rest, { backgroundColor: color }]} />
      <View style={[styles.track, { width: `${percent}%`, height, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden', borderRadius: Radius.pill },
  rest: { opacity: 0.2 },
});
