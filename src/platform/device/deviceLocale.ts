import { getLocales } from 'expo-localization';

export const deviceLocale = {
  /** Language code ("en", "zh") of the language that the user prefers in the system settings, if it has one. */
  languageCode: (): string | null => getLocales()[0]?.languageCode ?? null,
};
