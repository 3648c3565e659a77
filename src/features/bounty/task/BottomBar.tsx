import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Spacing } from '@/ui/tokens';
import { look } from './look';

/** Holds a page's main buttons under its scrolling content, clear of the phone's own bar. */
export function BottomBar({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, Spacing.md);
  return <View style={[look.bottomBar, { paddingBottom }, style]}>{children}</View>;
}
