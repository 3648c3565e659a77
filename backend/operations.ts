import type { ServerResponse } from 'node:http';
import type { Operation, Operations } from '../src/core/records/operations.ts';
import type { UserId } from '../src/core/records/shared.ts';
import type { Live } from './live.ts';
import type { Language } from './state/users.ts';
import type { State } from './state.ts';
import type { ObjectStorage } from './storage/objectStorage.ts';

/**
 * How the local backend answers operations.
 *
 * To add one: write its handler into a table of its subject (`backend/domains/<subject>/`), under the key that
 * `core/records/operations` gives it. Path, query, body and answer are then typed; authentication, errors, headers
 * and the switches for tests come from the server.
 *
 *     export const tasks = operations({
 *       'GET users/me/tasks': ({ me, state }) => ({ data: userOf(state, me).tasks }),
 *     });
 *
 * Beside its tables a subject keeps the rules that change the world, its tests, and the `…Views.ts` that word its
 * records as the app reads them. All subjects share `lookups.ts`, which finds records or refuses, and `pages.ts`,
 * which cuts lists.
 * A new kind of record has its shape and its collection in `backend/state/`, and its first rows in
 * `backend/seeds/<subject>/`.
 *
 * Media addresses are kept as paths (`/media/people/ada.jpg`, `/provider-media/…`). Whatever leaves the server,
 * answers and events alike, carries them under the origin that the receiver uses, so one state serves any port.
 */
export interface Call<Body = unknown, Query = unknown, Params = unknown, Me = UserId> {
  /** The signed-in user; null for a guest, which only operations marked with `guests` ever see. */
  me: Me;
  /** What stands in the path for `{id}` and the like, decoded. */
  params: Params;
  /** Query values as they came; absent ones are undefined. */
  query: { readonly [Name in Extract<keyof Query, string>]?: string };
  /** Always an object; without a body it is empty. */
  body: Body;
  /** What the app is set to. */
  language: Language;
  state: State;
  /** Sends events to the sockets of those they concern. */
  live: Live;
  storage: ObjectStorage;
  /** Scheme and host under which the caller reached this server: what share links begin with. */
  origin: string;
}

type ParamsOf<Key> = Key extends `${string}{${infer Name}}${infer Rest}`
  ? { readonly [Param in Name]: string } & ParamsOf<Rest>
  : {};

/** An event stream is answered by a function that takes the open response. */
type Answer<Result> = Result extends 'text/event-stream' ? (response: ServerResponse) => void : Result;

type Handler<Key, Asked> =
  Asked extends Operation<infer Result, infer Body, infer Query>
    ? | ((call: Call<Body, Query, ParamsOf<Key>>) => Answer<Result>)
      | { guests: true; answer: (call: Call<Body, Query, ParamsOf<Key>, UserId | null>) => Answer<Result> }
    : never;

type Handlers = { [Key in keyof Operations]?: Handler<Key, Operations[Key]> };

/** Types a table of handlers; the server reads method and path from the keys. */
export const operations = (handlers: Handlers): Handlers => handlers;

/** A table of handlers as the server sees it; `backend/domains/index.ts` lists them all. */
export type Domain = { readonly [key: string]: AnyHandler | undefined };
export type AnyHandler = AnyAnswer['answer'] | (AnyAnswer & { guests: true });

/** Declared as a method, so that handlers of every path, query and body fit. */
interface AnyAnswer {
  answer(call: Call<unknown, Record<string, unknown>, Record<string, string>, UserId | null>): unknown;
}
