import { noteRefusedToken } from '@/core/session/token';
import { connectionFailure, responseFailure } from './errors';
import { buildApiHeaders } from './headers';
import { resolveApiBase } from './services';

export interface ApiRequestOptions {
  method?: string;
  /** JSON text. */
  body?: string;
  /** On top of the usual ones. */
  headers?: Readonly<Record<string, string>>;
  signal?: AbortSignal;
}

/**
 * Sends one request and gives the answer's JSON, or nothing when the answer is empty. It doesn't retry.
 * Every failure is an `ApiException`, but an aborted request fails with the platform's own error.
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

/** Long, as a slow answer is better than none: what was asked may be done although the app has given up. */
const ANSWER_LIMIT_MS = 60_000;

/**
 * Ends an exchange that takes too long as a lost connection. Android would wait on a dead one for good, and with it
 * every sheet and composer that is locked while it sends.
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

/** `apiFetch` for answers in the usual envelope: gives what stands under `data`. */
export async function apiFetchData<T = unknown>(
  path: string,
  options?: ApiRequestOptions,
): Promise<T | null | undefined> {
  const answer = await apiFetch<{ data?: T | null } | null>(path, options);
  return answer?.data;
}

/** Tells a lost connection from a request that its caller has given up. */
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
