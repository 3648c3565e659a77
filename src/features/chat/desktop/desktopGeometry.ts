import type { ViewStyle } from 'react-native';
import { pageHorizontalPadding } from '@/ui/tokens';

/** Where widgets and pages begin, under the identity row. */
export const CONTENT_TOP = 118;
/** Every widget is a square of this side. */
export const WIDGET_SIZE = 166;

export const contentWidth = (windowWidth: number): number =>
  Math.max(windowWidth - 2 * pageHorizontalPadding, 0);

/** For parts of fixed sizes on a small phone: draws them at a scale, and still as wide as `width`. */
export const scaledWithin = (width: number, scale: number): ViewStyle => ({
  width: width / scale,
  transformOrigin: 'top left',
  transform: [{ scale }],
});
