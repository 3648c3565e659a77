import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { InkBlack, Spacing } from './tokens';

/** Height of the floating tab bar. */
export const TAB_BAR_HEIGHT = 56;

/** The pill behind the active tab, and the tints of icons and labels. */
export const TAB_COLORS = { pill: '#282A34', active: '#FDFDFD', inactive: InkBlack } as const;

/** Bottom padding that keeps scrolling content clear of the tab bar, before a margin of its own. */
export const useTabBarSpace = (): number => TAB_BAR_HEIGHT + Math.max(useSafeAreaInsets().bottom, Spacing.sm);
