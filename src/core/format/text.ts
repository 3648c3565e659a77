import { graphemeSegments } from 'unicode-segmenter/grapheme';

/**
 * Cuts a text to `maxLength` without splitting a character. Lengths are in UTF-16 units, as on the server and
 * in text inputs: an emoji has two or more.
 */
export function cutText(text: string, maxLength: number): string {
  if (text.length <= maxLength) return text;
  for (const { index, segment } of graphemeSegments(text)) {
    if (index + segment.length > maxLength) return text.slice(0, index);
  }
  return text;
}

/** What a reader sees as the first character, be it a flag or a family; empty for an empty text. */
export function firstCharacter(text: string): string {
  for (const { segment } of graphemeSegments(text)) return segment;
  return '';
}

/** The text with its first character in upper case. */
export function capitalize(text: string): string {
  const first = firstCharacter(text);
  return first.toUpperCase() + text.slice(first.length);
}

/** Unlike a style, which on iOS lowers the other letters, it keeps "ID" and "AI". */
export const capitalizeWords = (text: string): string => text.split(' ').map(capitalize).join(' ');

/** The letter that stands in for an agent's picture. */
export const getAgentInitial = (name: string | null | undefined): string =>
  firstCharacter(name?.trim() ?? '').toUpperCase() || '?';

/** What agents write where they have nothing to say. */
const emptyWords = new Set(['', 'null', 'undefined', 'none', 'n/a', 'na', '-', '--']);

export const isMeaningfulText = (value: unknown): value is string =>
  typeof value === 'string' && !emptyWords.has(value.trim().toLowerCase());

/** Keycaps, symbols and everything from the emoji planes up; the rest of the text need not be emoji. */
const EMOJI = /[0-9#*]\uFE0F?\u20E3|[\u2600-\u27BF\u2B00-\u2BFF\u{1F000}-\u{10FFFF}]/u;

export const isLikelyEmojiToken = (value: unknown): boolean => typeof value === 'string' && EMOJI.test(value);
