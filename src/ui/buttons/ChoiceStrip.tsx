import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { SIDEWAYS } from '../lists/sideways';
import { Spacing } from '../tokens';

interface ChoiceStripProps {
  /** For pills that are tabs. */
  role?: 'tablist';
  rowStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** The pills above a list; they scroll sideways where a language needs more room. */
export function ChoiceStrip({ role, rowStyle, testID, children }: ChoiceStripProps) {
  return (
    <ScrollView
      {...SIDEWAYS}
      role={role}
      testID={testID}
      style={styles.strip}
      contentContainerStyle={[styles.row, rowStyle]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { gap: Spacing.sm, paddingHorizontal: Spacing.xxl, paddingVertical: Spacing.sm },
});
