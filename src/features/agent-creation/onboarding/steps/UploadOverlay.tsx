/*
 * Lays a translucent sheet with a spinner over its parent, and adds the rounded percentage once
 * progress is a number. It fills the parent to its edges, so rounded corners have to be clipped
 * there.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Colors, Spacing, Typography } from '@/ui/tokens';

/** Covers a picture while its successor is on its way. */
export function UploadOverlay({ progress, color }: { progress: number | null; color: string }) {
  // Only null hides the number: 0 reads 0%, and 41.6 reads 42%.
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]}>
      <ActivityIndicator size="large" color={color} />
      {progress === null ? null : <Text style={styles.percent}>{`${Math.round(progress)}%`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xs,
    backgroundColor: 'rgba(250, 250, 250, 0.86)',
  },
  percent: { ...Typography.Caption, color: Colors.text },
});
