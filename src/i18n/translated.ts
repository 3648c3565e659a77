import type { en } from './en/tables';
import type { Namespace } from './languages';

type English = typeof en;

/** "agentsRead" of "agentsRead_one": where a language has one form for all counts, the key stands plain. */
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

/** The table of a namespace in another language: English keys only. That none is missing is tested. */
export type Translated<N extends Namespace> = Partly<English[N]>;
