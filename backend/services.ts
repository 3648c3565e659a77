import type { ErrorBody, UserId } from '../src/core/records/shared.ts';
import type { SessionTokens } from './auth/sessionTokens.ts';
import type { Exchange, Part, Reply } from './http/exchange.ts';
import { isRecord, parseJson } from './http/json.ts';
import { RouteTable } from './http/routeTable.ts';
import type { Live } from './live.ts';
import type { AnyHandler, Domain } from './operations.ts';
import { invalid, notFound, ServiceError, type Refusal } from './refusals.ts';
import { languages, type Language } from './state/users.ts';
import type { State } from './state.ts';
import type { ObjectStorage } from './storage/objectStorage.ts';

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
    this.#routes = new RouteTable(options.domains.flatMap(presentEntries));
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
      this.#options.report(`${exchange.method} ${exchange.path}`, error);
      return this.refuse({ status: 500 });
    }
  }

  refuse(refusal: Refusal): Reply {
    const { status, code = 'INTERNAL_ERROR', message = 'Something went wrong. Please try again.' } = refusal;
    const { details, headers } = refusal;
    return { status, headers, json: { error: { code, message, details } } satisfies ErrorBody };
  }

  async #answer(exchange: Exchange): Promise<Reply> {
    const { method, path, query, headers, origin } = exchange;
    const found = this.#routes.find(method, path.replace(VERSION_PREFIX, ''));
    if (!found) throw notFound('There is no such operation.');

    const { entry, params } = found;
    const [answer, forGuests] = typeof entry === 'function' ? [entry, false] : [entry.answer, entry.guests];
    const me = this.userOf(exchange);
    if (me === null && !forGuests) throw new ServiceError(401, 'UNAUTHORIZED', 'Please sign in to continue.');

    const { state, live, storage } = this.#options;
    const result = this.#once(exchange, me, () =>
      answer({
        me,
        params,
        query: Object.fromEntries(query),
        body: bodyOf(exchange),
        language: languageOf(headers['accept-language']),
        state,
        live,
        storage,
        origin,
      }),
    );
    if (result === undefined) return { status: 204, empty: true };
    if (typeof result === 'function') return { status: 200, open: (response) => result(response) };
    return { status: 200, json: result };
  }

  /**
   * A browser or phone sends a POST again by itself when a reused connection breaks. Such a copy gets the first answer.
   * Nothing is kept of a refused request, so its retry is carried out, nor of an event stream.
   */
  #once({ method, headers }: Exchange, me: UserId | null, answer: () => unknown): unknown {
    const id = headers['x-client-request-id'];
    if (method !== 'POST' || !id) return answer();
    const { answers } = this.#options.state;
    const key = `${me} ${id}`;
    if (answers.has(key)) return answers.get(key);
    // Handlers don't wait for anything, so no copy comes before the answer is kept.
    const result = answer();
    if (typeof result !== 'function') answers.set(key, result);
    return result;
  }
}

const presentEntries = (domain: Domain) =>
  Object.entries(domain).flatMap(([key, handler]) => (handler ? [[key, handler] as const] : []));

const languageOf = (accepted = ''): Language =>
  languages.find((language) => accepted.toLowerCase().startsWith(language)) ?? 'en';

/** Requests without a body may still announce JSON; handlers find an empty record then. */
function bodyOf({ body }: Exchange): Record<string, unknown> {
  const sent = body.length === 0 ? {} : parseJson(body.toString());
  if (!isRecord(sent)) throw invalid('The request could not be read.');
  return sent;
}
