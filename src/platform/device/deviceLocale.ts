import { getLocales } from 'expo-localization';

export const deviceLocale = {
  /** Language code ("en", "zh") of the language that the user prefers in the system settings, if it has one. */
  languageCode: (): string | null => getLocales()[0]?.languageCode ?? null,
  /** As in the system settings, which the decimal keypad follows too; null when it isn't known. */
  decimalSeparator: (): string | null => getLocales()[0]?.decimalSeparator ?? null,
};
