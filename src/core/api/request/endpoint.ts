import type { Nothing, Operations } from '@/core/records/operations';
import i18n from '@/i18n/i18n';
import { apiFetch, apiFetchData, qs, type ApiRequestOptions, type QueryValue } from './apiFetch';
import { ApiException, ErrorCode } from './errors';
import type { SpareOperations } from './spareOperations';

/**
 * The building blocks of the endpoint functions. An operation is named as in `core/records/operations`, and
 * the compiler checks its path, query, body and response against the record there:
 *
 *     export const toggleBookmark = (contentId: Id) => sendForData('POST bookmarks', { body: { contentId } });
 *
 * `load` and `loadData` reject if the response is empty.
 * `send` and `sendForData` are for actions, which have succeeded even if the response is empty.
 */
interface Callable extends Operations, SpareOperations {}

type Name = keyof Callable;
type Answer<N extends Name> = Exclude<Callable[N]['answer'], void>;
type DataOf<N extends Name> = Answer<N> extends { data: infer T } ? T : never;

type SegmentsOf<Text extends string> = Text extends `${string}{${infer Segment}}${infer Rest}`
  ? Segment | SegmentsOf<Rest>
  : never;
/** Allows null for an optional parameter; like undefined, it is left out of the query. */
type QueryOf<Query> = { [K in keyof Query]: undefined extends Query[K] ? Query[K] | null : Query[K] };

type Parts<N extends Name> = Pick<ApiRequestOptions, 'headers' | 'signal'> &
  ([SegmentsOf<N>] extends [never] ? unknown : { path: Record<SegmentsOf<N>, string> }) &
  (Callable[N]['query'] extends Nothing ? unknown : { query: QueryOf<Callable[N]['query']> }) &
  (Callable[N]['body'] extends Nothing ? unknown : { body: Callable[N]['body'] });
type PartsArgument<N extends Name> =
  Record<never, never> extends Parts<N> ? [parts?: Parts<N>] : [parts: Parts<N>];

/** The whole response. */
export async function load<N extends Name>(name: N, ...[parts]: PartsArgument<N>): Promise<Answer<N>> {
  return needed(await apiFetch<Answer<N>>(...request(name, parts)));
}

/** The `data` of the response. */
export async function loadData<N extends Name>(
  name: N,
  ...[parts]: PartsArgument<N>
): Promise<NonNullable<DataOf<N>>> {
  return needed(await apiFetchData<DataOf<N>>(...request(name, parts)));
}

/** The whole response, if it isn't empty. */
export async function send<N extends Name>(
  name: N,
  ...[parts]: PartsArgument<N>
): Promise<Answer<N> | undefined> {
  return apiFetch<Answer<N>>(...request(name, parts));
}

/** The `data` of the response, if there is any. */
export async function sendForData<N extends Name>(
  name: N,
  ...[parts]: PartsArgument<N>
): Promise<NonNullable<DataOf<N>> | undefined> {
  return (await apiFetchData<DataOf<N>>(...request(name, parts))) ?? undefined;
}

/** Throws if the record is missing although the request succeeded. */
export function needed<T>(record: T): NonNullable<T> {
  if (record === undefined || record === null) throw unusable(ErrorCode.INTERNAL_ERROR);
  return record;
}

/** Encodes one path segment. "" and ".." would change the path: deleting a post could delete the account. */
export function segment(value: string | undefined): string {
  if (!value || value === '.' || value === '..') throw unusable(ErrorCode.NOT_FOUND);
  return encodeURIComponent(value);
}

const unusable = (code: string) => new ApiException(0, code, i18n.t('common:states.error'));

interface AnyParts extends Pick<ApiRequestOptions, 'headers' | 'signal'> {
  path?: Readonly<Record<string, string>>;
  query?: Readonly<Record<string, QueryValue | null>>;
  body?: unknown;
}

function request(
  name: string,
  { path = {}, query = {}, body, ...options }: AnyParts = {},
): [path: string, options: ApiRequestOptions] {
  const [method, template = ''] = name.split(' ');
  const filled = template.replace(/\{(\w+)\}/g, (_, key: string) => segment(path[key]));
  const given = Object.fromEntries(Object.entries(query).filter(([, value]) => value !== null));
  return [`/api/v1/${filled}${qs(given)}`, { ...options, method, body: JSON.stringify(body) }];
}
