import { resolveIntlLocale } from '@/core/format/intlLocale';

export function englishOrdinalSuffix(day: number): string {
  if (day % 100 >= 11 && day % 100 <= 13) return 'th';
  return ['th', 'st', 'nd', 'rd'][day % 10] ?? 'th';
}

/** "Thursday, December 17th"; other languages in their own order, and without a suffix. */
export function formatClockDate(language: string, date: Date): string {
  const locale = resolveIntlLocale(language);
  try {
    const line = date.toLocaleDateString(locale, { weekday: 'long', month: 'long', day: 'numeric' });
    return locale.startsWith('en') ? line + englishOrdinalSuffix(date.getDate()) : line;
  } catch {
    return date.toDateString();
  }
}
