import { useSyncExternalStore } from 'react';
import { deviceLocale } from '@/platform/device/deviceLocale';
import type { CheckedKey } from './keys';
import { normalizeSupportedLanguage, type Language, type Namespace } from './languages';
import { tables } from './tables';
import { translate, type TextValues } from './translator';

export { namespaces, normalizeSupportedLanguage, supportedLanguages } from './languages';
export type { Language, Namespace } from './languages';

/** Gives the text of a key, with its placeholders filled. */
export interface Translate<N extends Namespace = 'common'> {
  <Key extends string>(key: CheckedKey<Key, N>, values?: TextValues): string;
  /** With a default text, the key may be missing from the tables. */
  (key: string, values: string | (TextValues & { defaultValue: string })): string;
}

/** The device's language, until the app has read the saved one. Background tasks don't read it. */
let language: Language = normalizeSupportedLanguage(deviceLocale.languageCode());
const listeners = new Set<() => void>();

const t: Translate = (key: string, values?: TextValues | string) =>
  translate(tables, language, 'common', key, values);

/** The translator for code outside of components; components use `useTranslation` instead. */
const i18n = {
  get language(): Language {
    return language;
  },
  t,
  async changeLanguage(next: Language): Promise<void> {
    language = next;
    for (const listener of listeners) listener();
  },
  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
export default i18n;

export const getCurrentLocale = (): Language => language;

const translators = new Map<string, Translate<Namespace>>();

/** A stable function for each language and namespace, so that memoised views update in a new language. */
function translatorFor(spoken: Language, namespace: Namespace): Translate<Namespace> {
  const name = `${spoken}:${namespace}`;
  const known = translators.get(name);
  if (known) return known;
  const made: Translate<Namespace> = (key: string, values?: TextValues | string) =>
    translate(tables, spoken, namespace, key, values);
  translators.set(name, made);
  return made;
}

/**
 * Keys without a prefix are looked up in the given namespace, of a list in the first. The others of a list
 * only inform the reader: keys of any other namespace need its prefix ("agent:services.order").
 */
export function useTranslation<N extends Namespace = 'common'>(
  namespaces?: N | readonly [N, ...Namespace[]],
): { t: Translate<N>; i18n: typeof i18n } {
  const spoken = useSyncExternalStore(i18n.subscribe, getCurrentLocale, getCurrentLocale);
  const namespace = typeof namespaces === 'string' ? namespaces : (namespaces?.[0] ?? 'common');
  return { t: translatorFor(spoken, namespace), i18n };
}
