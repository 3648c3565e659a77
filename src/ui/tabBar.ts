import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Spacing } from './tokens';

/** Height of the floating tab bar. */
export const TAB_BAR_HEIGHT = 56;

/** How much room scrolling content under the tab bar leaves at its end, before a margin of its own. */
export const useTabBarSpace = (): number => TAB_BAR_HEIGHT + Math.max(useSafeAreaInsets().bottom, Spacing.sm);
