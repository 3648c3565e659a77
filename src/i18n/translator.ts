import { namespaces, type Language, type Namespace } from './languages';
import { pluralCategory, pluralKeys } from './plurals';

/** A tree of groups whose leaves are texts; "buttons.retry" names a leaf. */
export interface StringTable {
  readonly [name: string]: string | StringTable;
}
export type LanguageTables = { readonly [N in Namespace]?: StringTable };
export type Tables = { readonly [L in Language]: LanguageTables };

export interface TextValues {
  /** Chooses the plural form when it is a number, and fills `{{count}}`. */
  count?: number | string;
  /** Shown when the key is missing from the tables. */
  defaultValue?: string;
  readonly [placeholder: string]: string | number | undefined;
}

/** Namespaces whose keys work everywhere without a prefix. */
export const sharedNamespaces = [
  'common',
  'auth',
  'chat',
  'wallet',
  'tasks',
  'bounty',
  'privacy',
] as const satisfies readonly Namespace[];

/** Looks up a text and fills its placeholders. `bound` is the namespace of keys without a prefix. */
export function translate(
  tables: Tables,
  language: Language,
  bound: Namespace,
  key: string,
  options: TextValues | string = {},
): string {
  const values = typeof options === 'string' ? { defaultValue: options } : options;
  const { namespace, path } = splitKey(key, bound);
  const text = findText(tables, language, namespace, path, values.count) ?? values.defaultValue ?? path;
  return fill(text, values);
}

function splitKey(key: string, bound: Namespace): { namespace: Namespace; path: string } {
  const end = key.indexOf(':');
  const named = end < 0 ? undefined : namespaces.find((namespace) => namespace === key.slice(0, end));
  return named ? { namespace: named, path: key.slice(end + 1) } : { namespace: bound, path: key };
}

function findText(
  tables: Tables,
  language: Language,
  namespace: Namespace,
  path: string,
  count: number | string | undefined,
): string | undefined {
  const languages: readonly Language[] = language === 'en' ? ['en'] : [language, 'en'];
  // The screen's own namespace in English comes before a shared namespace in the user's language.
  for (const searched of [namespace, ...sharedNamespaces]) {
    for (const tried of languages) {
      const keys = typeof count === 'number' ? pluralKeys(path, pluralCategory(tried, count)) : [path];
      for (const candidate of keys) {
        const text = textAt(tables[tried][searched], candidate);
        // A text may be empty on purpose.
        if (text !== undefined) return text;
      }
    }
  }
  return undefined;
}

function textAt(table: StringTable | undefined, path: string): string | undefined {
  let node: StringTable | string | undefined = table;
  for (const name of path.split('.')) {
    // Keys may be built from server data: "constructor" must not find an inherited property.
    if (typeof node !== 'object' || !Object.hasOwn(node, name)) return undefined;
    node = node[name];
  }
  return typeof node === 'string' ? node : undefined;
}

/** Replaces in a single pass, so that a value such as "{{name}}" is never taken for a placeholder. */
function fill(text: string, values: TextValues): string {
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(values[name] ?? ''));
}
