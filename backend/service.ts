import type { Operation } from '../src/core/records/operations.ts';
import type { UserId } from '../src/core/records/shared.ts';
import type { Live } from './live.ts';
import type { State } from './state.ts';
import type { ObjectStorage } from './storage/objectStorage.ts';

/**
 * How the local backend answers operations.
 *
 * To add one: write its handler into the domain file of its service (`backend/domains/<domain>.ts`), under the
 * key that `core/records/operations` gives it. Path, query, body and answer are then typed; authentication,
 * errors, headers and the switches for tests come from the server.
 *
 *     export const tasks = operations<ParentAccount>({
 *       'GET users/me/tasks': ({ me, state }) => ({ data: state.tasksOf(me) }),
 *     });
 *
 * Media addresses are kept as paths (`/media/portraits/ada.png`, `/provider-media/…`). Whatever leaves the server,
 * answers and events alike, carries them under the origin that the receiver uses, so one state serves any port.
 */
export interface Call<Body, Query, Me = UserId> {
  /** The signed-in user; null for a guest, which only operations marked with `guests` ever see. */
  me: Me;
  params: Readonly<Record<string, string>>;
  /** Query values as they came; absent ones are undefined. */
  query: { readonly [Name in Extract<keyof Query, string>]?: string };
  /** Always an object; without a body it is empty. */
  body: Body;
  headers: Readonly<Record<string, string | undefined>>;
  state: State;
  /** Sends events to the sockets of those they concern. */
  live: Live;
  storage: ObjectStorage;
  /** Scheme and host under which the caller reached this server: what share links begin with. */
  origin: string;
  /** The data's clock in milliseconds, which tests can move. */
  now: number;
}

type Answer<T> = T | Promise<T>;

export type Handler<O> =
  O extends Operation<infer Result, infer Body, infer Query>
    ? | ((call: Call<Body, Query>) => Answer<Result>)
      | { guests: true; answer: (call: Call<Body, Query, UserId | null>) => Answer<Result> }
    : never;

export type Handlers<Service> = { [Name in keyof Service]?: Handler<Service[Name]> };

/** Types a table of handlers; the server reads method and path from the keys. */
export const operations = <Service>(handlers: Handlers<Service>): Handlers<Service> => handlers;

/** A table of handlers as the server sees it; `backend/domains/index.ts` lists them all. */
export interface Domain {
  /** The service that offers these operations, for people who read the list. */
  service: string;
  handlers: { readonly [operation: string]: AnyHandler | undefined };
}
export type AnyHandler = AnyAnswer['answer'] | (AnyAnswer & { guests: true });

/** Declared as a method, so that handlers of every body and query fit. */
interface AnyAnswer {
  answer(call: Call<unknown, Record<string, unknown>, UserId | null>): unknown;
}

/** Thrown by a handler: the answer becomes `{error: {code, message, details?}}` with this status. */
export class ServiceError extends Error {
  readonly status: number;
  readonly code: string;
  readonly details: unknown;

  constructor(status: number, code: string, message: string, details?: unknown) {
    super(message);
    this.status = status;
    this.code = code;
    this.details = details;
  }
}
