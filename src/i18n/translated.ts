import type { en } from './en/tables';
import type { Namespace } from './languages';

type English = typeof en;

/** "agentsRead" for "agentsRead_one": a language with one form for all counts has a key without suffix. */
export type PluralBase<Key> = Key extends `${infer Base}_one` | `${infer Base}_other` ? Base : never;

/** Where English has one form for all counts, another language may have a singular. */
type Singular<Key> = Key extends string ? `${Key}_one` : never;

type Partly<Group> = {
  readonly [Key in keyof Group | PluralBase<keyof Group> | Singular<keyof Group>]?: Key extends keyof Group
    ? Group[Key] extends string
      ? string
      : Partly<Group[Key]>
    : string;
};

/** A namespace's table in another language, with English keys only. A test finds missing keys. */
export type Translated<N extends Namespace> = Partly<English[N]>;
