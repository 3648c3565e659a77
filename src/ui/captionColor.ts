import { inkBlackAlpha, textOpacity } from './tokens';

/** The quiet colour of words that stand in for content. */
export const captionColor = (isDarkMode = false): string =>
  isDarkMode ? `rgba(255, 255, 255, ${textOpacity.caption})` : inkBlackAlpha(textOpacity.caption);
