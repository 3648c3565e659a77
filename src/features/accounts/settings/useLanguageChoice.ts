import { useState } from 'react';
import { useCommand, useLane } from '@/core/commands/commands';
import { useLocale } from '@/core/locale/useLocale';
import type { Language } from '@/i18n/i18n';
import { idle } from '@/platform/app/idle';

export const LANGUAGE_NAMES: Readonly<Record<Language, string>> = {
  en: 'English',
  zh: '简体中文',
  es: 'Español',
  ja: '日本語',
};

/** The language sheet and the one change that may be under way. */
export function useLanguageChoice() {
  const { locale, supportedLocales, changeLocale } = useLocale();
  const [isOpen, setIsOpen] = useState(false);
  const apply = useCommand(
    async (language: Language) => {
      // Every screen is drawn anew in the new language; the sheet slides out first.
      await new Promise<void>((resume) => idle.run(resume));
      // A language that could not be saved still shows until the next start.
      await changeLocale(language).catch(() => undefined);
    },
    { key: (language) => language, lane: useLane() },
  );
  const pendingLocale = supportedLocales.find((language) => apply.running.has(language)) ?? null;

  return {
    locale,
    supportedLocales,
    pendingLocale,
    isOpen,
    open: () => setIsOpen(true),
    close() {
      if (!pendingLocale) setIsOpen(false);
    },
    choose(language: Language) {
      if (pendingLocale) return;
      setIsOpen(false);
      if (language !== locale) void apply(language);
    },
  };
}
