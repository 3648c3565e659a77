import { getLocales } from 'expo-localization';

export const deviceLocale = {
  /** Code ("en", "zh") of the preferred language in the system settings; null if it has none. */
  languageCode: (): string | null => getLocales()[0]?.languageCode ?? null,
  /** From the system settings, like the key of the decimal keypad; null if unknown. */
  decimalSeparator: (): string | null => getLocales()[0]?.decimalSeparator ?? null,
};
