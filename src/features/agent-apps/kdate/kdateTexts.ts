/*
 * Puts a kdate entry into words: a title, a line that counts the days and a line with the anchor
 * date. The functions hold no state and get the translator and the locale from the caller.
 */
import type { AgentProfile } from '@/core/records/agents';
import type { Translate } from '@/i18n/i18n';
import type { KdateEntry, KdateEntryId } from './kdateRules';

export function formatAnchorDate(date: Date, locale: string): string {
  try {
    return date.toLocaleDateString(locale, {
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      weekday: 'long',
    });
  } catch {
    // A malformed locale tag makes toLocaleDateString throw a RangeError. Months count from 0,
    // hence the + 1: 9 March 2001 gives 2001-3-9.
    return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`;
  }
}

/** The birthday is always the viewer's own, so it may bear the owner's name only when the owner is looking. */
export const birthdayNameOf = ({ isOwner, parentInfo }: Pick<AgentProfile, 'isOwner' | 'parentInfo'>) =>
  isOwner ? parentInfo?.name : undefined;

export function kdateEntryTitle(
  t: Translate,
  id: KdateEntryId,
  ownerName: string | null | undefined,
): string {
  if (id === 'cake_day') return t('kdate.entryTitle.cakeDay');
  // A name of nothing but spaces trims to an empty string and takes the fallback title, as null
  // does.
  const name = ownerName?.trim();
  return name ? t('kdate.entryTitle.birthday', { name }) : t('kdate.entryTitle.birthdayFallback');
}

export const kdateEntryDateLine = (
  t: Translate,
  { direction, anchorDate }: KdateEntry,
  locale: string,
): string =>
  t(direction === 'since' ? 'kdate.sinceDate' : 'kdate.untilDate', {
    date: formatAnchorDate(anchorDate, locale),
  });

export function kdateCountLine(t: Translate, { direction, dayCount: count }: KdateEntry): string {
  if (direction === 'since') return t('kdate.alreadyDays', { count });
  // Zero has its own words, so that the day itself doesn't read as 0 days to go.
  return count === 0 ? t('kdate.today') : t('kdate.daysToGo', { count });
}
