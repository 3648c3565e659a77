import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';

/** The body of the hub and of the page that explains tokens. */
export function TokenPageScroll({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      tabIndex={0}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, Spacing.xl) }]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.md, paddingTop: Spacing.lg, paddingHorizontal: pageHorizontalPadding },
});
