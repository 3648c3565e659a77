import { useEffect, useState } from 'react';
import { updateLocale } from '@/core/api/account';
import i18n, {
  normalizeSupportedLanguage,
  supportedLanguages,
  useTranslation,
  type Language,
} from '@/i18n/i18n';
import { isSupportedLanguage } from '@/i18n/languages';
import { deviceLocale } from '@/platform/device/deviceLocale';
import { storage } from '@/platform/storage';

const STORAGE_KEY = '@mirethal:locale';

/** What the user has chosen in this run. */
let chosen: Language | null = null;
/** One reading of the saved choice for everybody. */
let start: Promise<Language> | null = null;

/** Brings the app into the saved language, else into that of the device. */
export function initializeLocale(): Promise<Language> {
  start ??= applySavedLanguage();
  return start;
}

async function applySavedLanguage(): Promise<Language> {
  const saved = await readSavedLanguage();
  // A choice made while the storage was being read wins.
  if (chosen) return chosen;
  const language = isSupportedLanguage(saved)
    ? saved
    : normalizeSupportedLanguage(deviceLocale.languageCode());
  await i18n.changeLanguage(language);
  // The next start can do without it: it would find the same language.
  if (saved === '') storage.setItem(STORAGE_KEY, language).catch(() => {});
  return language;
}

/** Empty when nothing is saved, null when that cannot be known: then nothing may be written over it either. */
const readSavedLanguage = (): Promise<string | null> =>
  storage.getItem(STORAGE_KEY).then(
    (saved) => saved ?? '',
    () => null,
  );

/** Shows the new language at once; fails when it could not be saved for the next start. */
export async function changeLocale(language: Language): Promise<void> {
  chosen = language;
  start = Promise.resolve(language);
  await i18n.changeLanguage(language);
  await storage.setItem(STORAGE_KEY, language);
  // The phone speaks the new language whether or not the server has heard of it.
  updateLocale(language).catch(() => {});
}

export function useLocale() {
  const { language } = useTranslation().i18n;
  const [ready, setReady] = useState(false);

  useEffect(() => {
    let mounted = true;
    void initializeLocale().then(() => {
      if (mounted) setReady(true);
    });
    return () => {
      mounted = false;
    };
  }, []);

  return { locale: language, ready, changeLocale, supportedLocales: supportedLanguages };
}
