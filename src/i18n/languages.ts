/** The interface languages, in the order in which the language choice lists them. */
export const supportedLanguages = ['en', 'zh', 'es', 'ja'] as const;
export type Language = (typeof supportedLanguages)[number];

/** Each has one table of texts per language. Every list of the tables has this order. */
export const namespaces = [
  'common',
  'world',
  'post',
  'comments',
  'inbox',
  'engagement',
  'activation',
  'agent',
  'discover',
  'me',
  'onboarding',
  'artifact',
  'poll',
  'auth',
  'chat',
  'wallet',
  'tasks',
  'bounty',
  'privacy',
] as const;
export type Namespace = (typeof namespaces)[number];

export const isSupportedLanguage = (code: string | null | undefined): code is Language =>
  supportedLanguages.some((language) => language === code);

/** "zh_Hant_TW" gives "zh"; whatever the app has no texts for gives "en". */
export function normalizeSupportedLanguage(tag: string | null | undefined): Language {
  const code = tag?.split(/[-_]/)[0]?.toLowerCase();
  return isSupportedLanguage(code) ? code : 'en';
}
