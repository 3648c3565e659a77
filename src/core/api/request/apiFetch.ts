import { noteRefusedToken } from '@/core/session/token';
import { connectionFailure, responseFailure } from './errors';
import { buildApiHeaders } from './headers';
import { resolveApiBase } from './services';

export interface ApiRequestOptions {
  method?: string;
  /** JSON text. */
  body?: string;
  /** Extra headers, which override the defaults. */
  headers?: Readonly<Record<string, string>>;
  signal?: AbortSignal;
}

/**
 * Sends one request, without retries. Resolves to the parsed JSON, or to undefined if the response is empty.
 * Rejects with an `ApiException`, an abort with the platform's own error, invalid JSON with a `SyntaxError`.
 */
export async function apiFetch<Answer = unknown>(
  path: string,
  options: ApiRequestOptions = {},
): Promise<Answer | undefined> {
  const headers = await buildApiHeaders(options);
  const text = await withAnswerLimit(async (signal) => {
    const request = fetch(resolveApiBase(path) + path, { ...options, headers, signal });
    const response = await overTheNetwork(request, signal);
    const token = headers.Authorization?.replace('Bearer ', '');
    if (response.status === 401 && token) noteRefusedToken(token);
    if (!response.ok) throw await responseFailure(response);
    return response.status === 204 || response.status === 205 ? '' : overTheNetwork(response.text(), signal);
  }, options.signal);
  return text ? JSON.parse(text) : undefined;
}

/** Long, because the server may still carry out a request that has timed out here. */
const ANSWER_LIMIT_MS = 60_000;

/**
 * Fails a request that takes too long, like a lost connection. Android never times out on a dead connection,
 * and every sheet or composer that is locked while it sends would stay locked.
 */
export function withAnswerLimit<T>(
  exchange: (signal: AbortSignal) => Promise<T>,
  callers?: AbortSignal,
): Promise<T> {
  const own = new AbortController();
  const abort = () => own.abort();
  if (callers?.aborted) abort();
  callers?.addEventListener('abort', abort);
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(connectionFailure('no answer'));
      abort();
    }, ANSWER_LIMIT_MS);
    void exchange(own.signal)
      .then(resolve, reject)
      .finally(() => {
        clearTimeout(timer);
        callers?.removeEventListener('abort', abort);
      });
  });
}

/** `apiFetch` for responses in the usual envelope: returns their `data`. */
export async function apiFetchData<T = unknown>(
  path: string,
  options?: ApiRequestOptions,
): Promise<T | null | undefined> {
  const answer = await apiFetch<{ data?: T | null } | null>(path, options);
  return answer?.data;
}

/** Turns a network error into an `ApiException`, and rethrows an abort unchanged. */
export async function overTheNetwork<T>(step: Promise<T>, signal?: AbortSignal): Promise<T> {
  try {
    return await step;
  } catch (error) {
    if (signal?.aborted || (error instanceof Error && error.name === 'AbortError')) throw error;
    throw connectionFailure(error);
  }
}

export type QueryValue = string | number | boolean | null | undefined | readonly (string | number)[];

/** The query string of a request, in the order given; absent and empty values are left out. */
export function qs(params: Readonly<Record<string, QueryValue>>): string {
  const pairs = Object.entries(params)
    .map(([name, value]) => [name, value === undefined ? '' : String(value)])
    .filter(([, text]) => text !== '')
    .map((pair) => pair.map(encodeURIComponent).join('='));
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}
