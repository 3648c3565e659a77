import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { inkBlackAlpha, Spacing } from '../tokens';

/** Two facts with a thin line between them. Where they don't fit side by side, the second goes below. */
export function DividedPair({ first, second }: { first: ReactNode; second: ReactNode }) {
  return (
    <View style={styles.pair}>
      {first}
      {second ? (
        <View style={styles.second}>
          <View style={styles.divider} />
          {second}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  pair: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 2 * Spacing.sm + 1,
    rowGap: 2,
    overflow: 'hidden',
  },
  second: { justifyContent: 'center' },
  // Lies in the gap: if the second fact wraps to a new line, the divider is outside the pair and clipped.
  divider: {
    position: 'absolute',
    left: -Spacing.sm - 1,
    width: 1,
    height: 12,
    backgroundColor: inkBlackAlpha(0.15),
  },
});
