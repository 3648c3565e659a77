import type { BlurViewProps } from 'expo-blur';

export type CompatBlurViewProps = BlurViewProps & {
  /** The fill where there is no blur; by default a colour that matches the tint. */
  androidFallbackColor?: string;
};

/** A fallback dark enough for white text, even over a white picture. */
export const FALLBACK_UNDER_WHITE = 'rgba(16, 16, 18, 0.6)';

const FILLS = {
  dark: 'rgba(16, 16, 18, 0.42)',
  light: 'rgba(250, 250, 250, 0.82)',
  other: 'rgba(240, 240, 240, 0.72)',
};

/** The fill that replaces a blur with this tint. */
export function fallbackFill(tint: string | undefined): string {
  if (tint === 'dark' || /^system\w*MaterialDark$/.test(tint ?? '')) return FILLS.dark;
  if (tint === 'light' || tint === 'extraLight' || /^system\w*MaterialLight$/.test(tint ?? ''))
    return FILLS.light;
  return FILLS.other;
}
