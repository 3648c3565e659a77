import type { en } from './en/tables';
import type { Namespace } from './languages';
import type { PluralBase } from './translated';
import type { sharedNamespaces } from './translator';

type Paths<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string
    ? Name | PluralBase<Name>
    : `${Name}.${Paths<Group[Name]>}`;
}[keyof Group & string];

type KeysOf = { [N in Namespace]: Paths<(typeof en)[N]> };
type NamedKey = { [N in Namespace]: `${N}:${KeysOf[N]}` }[Namespace];

/** Every key that a translator bound to N finds a text for. */
export type TextKey<N extends Namespace> = KeysOf[N] | KeysOf[(typeof sharedNamespaces)[number]] | NamedKey;

/** True for `string` and for templates with an open end, such as `titles.${string}`. */
type IsOpen<Key extends string> = Record<never, never> extends Record<Key, true> ? true : false;

/** A literal key must exist in the tables. A key built from server data is looked up only at run time. */
export type CheckedKey<Key extends string, N extends Namespace> =
  Key extends TextKey<N> ? Key : IsOpen<Key> extends true ? Key : TextKey<N>;
