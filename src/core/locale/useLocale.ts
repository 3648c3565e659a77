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

/** The language that the user has chosen since the app started. */
let chosen: Language | null = null;
/** The saved language is read once; all callers share this promise. */
let start: Promise<Language> | null = null;

/** Switches the app to the saved language, or else to the phone's. */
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
  // A failure does no harm: without a saved language, the next start picks the same one.
  if (saved === '') storage.setItem(STORAGE_KEY, language).catch(() => {});
  return language;
}

/** Empty if nothing is saved; null if storage can't be read, so a saved choice must not be overwritten. */
const readSavedLanguage = (): Promise<string | null> =>
  storage.getItem(STORAGE_KEY).then(
    (saved) => saved ?? '',
    () => null,
  );

/** Switches at once. Rejects if the language couldn't be saved for the next start. */
export async function changeLocale(language: Language): Promise<void> {
  chosen = language;
  start = Promise.resolve(language);
  await i18n.changeLanguage(language);
  await storage.setItem(STORAGE_KEY, language);
  // The new language applies even if this request fails.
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
