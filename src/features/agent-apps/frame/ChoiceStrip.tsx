import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Spacing } from '@/ui/tokens';

/** The pills at the top of a tab; they scroll sideways where a language needs more room. */
export function ChoiceStrip({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { gap: Spacing.sm, paddingHorizontal: Spacing.xxl, paddingVertical: Spacing.sm },
});
