/*
 * Frames a heading, marked as such for screen readers, and its children in a shadowed card; the
 * card's gap spaces them, so the children need no outer margins of their own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Colors, Radius, Spacing } from '@/ui/tokens';

/** One of the ways to activation. */
export function ActivationCard({ heading, children }: { heading: string; children: ReactNode }) {
  const text = useTextStyles();
  return (
    <View style={styles.card}>
      <Text role="heading" style={text.title}>
        {heading}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    gap: Spacing.md,
    padding: Spacing.lg,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
});
