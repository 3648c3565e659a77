import type { ServerResponse } from 'node:http';
import type { OracleGateService } from '../src/core/records/operations.ts';
import type { UserId } from '../src/core/records/shared.ts';
import type { SessionTokens } from './auth/sessionTokens.ts';
import type { Exchange, Part, Refusal, Reply } from './http/exchange.ts';
import { isRecord, parseJson } from './http/json.ts';
import { RouteTable } from './http/routeTable.ts';
import type { Live } from './live.ts';
import { ServiceError, type AnyHandler, type Call, type Domain } from './service.ts';
import type { State } from './state.ts';
import type { ObjectStorage } from './storage/objectStorage.ts';

/** The one operation whose answer stays open. */
const ORACLE_EVENTS: keyof OracleGateService = 'POST users/me/oracle/conversation/events';

const VERSION_PREFIX = /^api\/v1\//;

interface ServicesOptions {
  domains: readonly Domain[];
  state: State;
  live: Live;
  storage: ObjectStorage;
  tokens: SessionTokens;
  /** Told of faults in handlers, which callers see as a plain 500. */
  report: (request: string, error: unknown) => void;
}

/** The five services: finds the handler of an operation, checks who asks, and words what goes wrong. */
export class Services implements Part {
  readonly #options: ServicesOptions;
  readonly #routes: RouteTable<AnyHandler>;

  constructor(options: ServicesOptions) {
    this.#options = options;
    this.#routes = new RouteTable(options.domains.flatMap(({ handlers }) => presentEntries(handlers)));
  }

  owns(path: string): boolean {
    return path.startsWith('api/') || path.startsWith('internal/');
  }

  userOf({ headers }: Exchange): UserId | null {
    const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1];
    return token === undefined ? null : this.#options.tokens.userOf(token);
  }

  async answer(exchange: Exchange): Promise<Reply> {
    try {
      return await this.#answer(exchange);
    } catch (error) {
      if (error instanceof ServiceError) return this.refuse(error);
      if (error instanceof URIError) {
        return this.refuse({ status: 400, code: 'VALIDATION_ERROR', message: 'The address is malformed.' });
      }
      this.#options.report(`${exchange.method} ${exchange.path}`, error);
      return this.refuse({ status: 500 });
    }
  }

  /** The data of a public record; null when a guest may not see it. */
  async readAsGuest(path: string): Promise<unknown> {
    const nothing = { query: new URLSearchParams(), headers: {}, body: Buffer.alloc(0), origin: '' };
    const reply = await this.answer({ method: 'GET', path: `api/v1/${path}`, ...nothing });
    return 'json' in reply && reply.status === 200 && isRecord(reply.json) ? reply.json.data : null;
  }

  refuse(refusal: Refusal): Reply {
    const { status, code = 'INTERNAL_ERROR', message = 'Something went wrong. Please try again.' } = refusal;
    const { details, headers } = refusal;
    return { status, headers, json: { error: { code, message, details } } };
  }

  async #answer(exchange: Exchange): Promise<Reply> {
    const { method, path, query, headers, origin } = exchange;
    const found = this.#routes.find(method, path.replace(VERSION_PREFIX, ''));
    if (!found) throw new ServiceError(404, 'NOT_FOUND', 'There is no such operation.');

    const { entry } = found;
    const [answer, forGuests] = typeof entry === 'function' ? [entry, false] : [entry.answer, entry.guests];
    const me = this.userOf(exchange);
    if (me === null && !forGuests) throw new ServiceError(401, 'UNAUTHORIZED', 'Please sign in to continue.');

    const { state, live, storage } = this.#options;
    const call: Call<unknown, Record<string, unknown>, UserId | null> = {
      me,
      params: found.params,
      query: Object.fromEntries(query),
      body: bodyOf(exchange),
      headers,
      state,
      live,
      storage,
      origin,
      now: state.now(),
    };
    if (found.key === ORACLE_EVENTS && me !== null) return this.#openStream(me, origin, () => answer(call));
    const result = await answer(call);
    return result === undefined ? { status: 204, empty: true } : { status: 200, json: result };
  }

  async #openStream(me: UserId, origin: string, answer: () => unknown): Promise<Reply> {
    const stream = this.#options.live.oracleStreams.prepare(me, origin);
    try {
      await answer();
    } catch (error) {
      stream.discard();
      throw error;
    }
    return { status: 200, open: (response: ServerResponse) => stream.begin(response) };
  }
}

const presentEntries = (handlers: Domain['handlers']) =>
  Object.entries(handlers).flatMap(([key, handler]) => (handler ? [[key, handler] as const] : []));

/** Requests without a body may still announce JSON; handlers find an empty record then. */
function bodyOf({ body }: Exchange): Record<string, unknown> {
  const sent = body.length === 0 ? {} : parseJson(body.toString());
  if (!isRecord(sent)) throw new ServiceError(400, 'VALIDATION_ERROR', 'The request could not be read.');
  return sent;
}
