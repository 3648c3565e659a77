import { perLocale } from './intlLocale';

export const clamp = (value: number, lower: number, upper: number): number =>
  Math.min(upper, Math.max(lower, value));

/**
 * Writes a number's digits and signs in ASCII. An iPhone's keypad has the digits of the user's keyboard, which may be Arabic
 * or Persian, and a text in Japanese may have full-width ones.
 */
export const plainNumber = (typed: string): string =>
  typed
    .replace(/[\u0660-\u0669\u06F0-\u06F9\uFF10-\uFF19]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replace(/[\u066B\uFF0E]/g, '.')
    .replace(/[\u066C\uFF0C]/g, ',');

/** Prices and balances have up to six. With the default of three, a ledger would not add up. */
const MOST_DECIMALS = 6;

const plain = perLocale((locale) => new Intl.NumberFormat(locale, { maximumFractionDigits: MOST_DECIMALS }));

/** "12,345.6", as the interface language writes it. */
export function formatNumber(value: number): string {
  try {
    return plain().format(value);
  } catch {
    return String(value);
  }
}

const compact = perLocale((locale) => {
  try {
    const formatter = new Intl.NumberFormat(locale, { notation: 'compact' });
    // iPhones know no compact notation and write the number out instead of refusing.
    if (!formatter.format(1_000_000).includes('000')) return (value: number) => formatter.format(value);
  } catch {
    // Other phones throw instead.
  }
  return shorten;
});

/** "1.2K", "1.5M"; in Chinese and Japanese by ten thousands. */
export const formatCompactNumber = (value: number): string => compact()(value);

function shorten(value: number): string {
  if (value >= 1_000_000) return `${(value / 1_000_000).toFixed(1)}M`;
  if (value >= 1_000) return `${(value / 1_000).toFixed(1)}K`;
  return String(value);
}
