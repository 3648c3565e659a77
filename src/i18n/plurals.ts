import type { Language } from './languages';

type PluralCategory = 'one' | 'many' | 'other';

/**
 * The plural category of a count. Phones have no `Intl.PluralRules`, so the rules of the interface
 * languages stand here.
 */
export function pluralCategory(language: Language, count: number): PluralCategory {
  const size = Math.abs(count);
  switch (language) {
    case 'en':
      return size === 1 ? 'one' : 'other';
    case 'es':
      if (size === 1) return 'one';
      // "un millón de", "dos millones de": whole millions have a form of their own.
      return size !== 0 && size % 1_000_000 === 0 ? 'many' : 'other';
    case 'zh':
    case 'ja':
      return 'other';
  }
}

/** The keys to try for a count, best match first. */
export function pluralKeys(key: string, category: PluralCategory): string[] {
  // Beside plural forms, the key without a suffix is the singular.
  return category === 'one'
    ? [`${key}_one`, key, `${key}_other`]
    : [`${key}_${category}`, `${key}_other`, key];
}
