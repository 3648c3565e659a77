import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { HAIRLINE_COLOR } from './look';

/** Holds a page's main buttons under its scrolling content, clear of the phone's own bar. */
export function BottomBar({ style, ...props }: ViewProps) {
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, Spacing.md);
  return <View {...props} style={[styles.bar, { paddingBottom }, style]} />;
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingTop: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: HAIRLINE_COLOR,
    backgroundColor: Colors.surfaceElevated,
  },
});
