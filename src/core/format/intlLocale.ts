import { getCurrentLocale, normalizeSupportedLanguage, type Language } from '@/i18n/i18n';

const intlLocales: Record<Language, string> = { en: 'en-US', zh: 'zh-CN', es: 'es-ES', ja: 'ja-JP' };

/** The locale in which dates and numbers are written, by default that of the interface language. */
export const resolveIntlLocale = (code: string = getCurrentLocale()): string =>
  intlLocales[normalizeSupportedLanguage(code)];

/** Caches one formatter for each locale, because creating them is slow on a phone. */
export function perLocale<Formatter>(make: (locale: string) => Formatter): () => Formatter {
  const made = new Map<string, Formatter>();
  return () => {
    const locale = resolveIntlLocale();
    const formatter = made.get(locale) ?? make(locale);
    made.set(locale, formatter);
    return formatter;
  };
}
