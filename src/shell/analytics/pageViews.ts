/*
 * Turns the current location into the parameters of a page view, and these into a signature that
 * tells views apart. The route comes from the router's segments or, if they name nothing, from a
 * guess based on the path; the page name is derived from it. The signature is built from the
 * finished parameters, so it sees values already trimmed and cut.
 */
import type { AnalyticsScalar } from '@/core/analytics/analytics';
import { cutText } from '@/core/format/text';
import { MAIN_NAV_ITEMS } from '@/navigation/mainNavigation';
import { cutPath } from '@/navigation/paths';
import type { RouteParams } from '@/navigation/routeParams';

/** The parameters of a page view. */
export type PageViewParams = {
  page_name: string;
  page_path: string;
  /** The route: the path with parameter names in place of their values. */
  page_route: string;
  surface: string;
  is_tab: boolean;
  tab?: string;
  /** `query_` and the name of a tracked parameter. */
  [query: `query_${string}`]: AnalyticsScalar;
};

/**
 * A parameter missing here neither reaches the event nor makes a new view. This order is also the
 * order in the signature, whatever the order in the address.
 */
const TRACKED_QUERY = [
  ...['from', 'source', 'category', 'presentationFamily', 'kind', 'focusMode', 'wishlistAction', 'ownerType'],
  ...['relation', 'type', 'itemId', 'layoutState'],
];
const MAX_VALUE_LENGTH = 128;

/** The parameter after a path's first segment. Used to guess the route when only the path is known. */
const PARAMETER_BY_FIRST_SEGMENT: Readonly<Partial<Record<string, string>>> = {
  agent: '[id]',
  'agent-room': '[id]',
  'agent-wallet': '[id]',
  artifact: '[id]',
  bounty: '[taskId]',
  chat: '[agentId]',
  content: '[id]',
  profile: '[id]',
};

const isParameter = (segment: string) => /^\[.*\]$/.test(segment);
const isGroup = (segment: string) => /^\(.*\)$/.test(segment);
const inWords = (segment: string) => segment.replaceAll('-', '_');

/**
 * The result has one leading slash, no trailing slash and no empty segments. Anything but a string
 * gives `/`.
 */
export function normalizePagePath(path: unknown): string {
  const text = typeof path === 'string' ? cutPath(path.trim()) : '';
  return `/${segmentsOf(text).join('/')}`;
}

const segmentsOf = (path: string) => path.split('/').filter((segment) => segment !== '');

export function buildPageViewParams({
  pathname,
  routeSegments,
  searchParams,
}: {
  pathname: string;
  routeSegments: readonly string[];
  searchParams: RouteParams;
}): PageViewParams {
  const path = normalizePagePath(pathname);
  // The router's segments come first because a guess can't tell a fixed page from a parameter:
  // `/bounty/create` would become `/bounty/[taskId]`.
  const route = readRoute(routeSegments) ?? guessRoute(path);
  const words = route.filter((segment) => !isParameter(segment)).map(inWords);
  // `agent-room/[id]` becomes `agent_room_page`, which keeps it apart from a page `agent-room`. In
  // `content/[id]/comments` the parameter isn't last, so the name is `content_comments`.
  if (isParameter(route.at(-1) ?? '')) words.push('page');
  // Only the exact path of a tab matches, not a page below it.
  const tab = MAIN_NAV_ITEMS.find((item) => normalizePagePath(item.href) === path);
  const query = TRACKED_QUERY.flatMap((name) => {
    const value = searchParams[name]?.trim();
    return value ? [[`query_${name}`, cutText(value, MAX_VALUE_LENGTH)] as const] : [];
  });
  return {
    page_name: words.join('_') || 'root',
    page_path: path,
    page_route: `/${route.join('/')}`,
    surface: tab?.surface ?? inWords(route[0] ?? 'root'),
    is_tab: tab !== undefined,
    ...(tab && { tab: tab.key }),
    ...Object.fromEntries(query),
  };
}

/**
 * Drops groups and `index`, so `(tabs)/index` leaves nothing and gives undefined, which makes the
 * caller guess.
 */
function readRoute(segments: readonly string[]): string[] | undefined {
  const named = segments
    .map((segment) => segment.trim())
    .filter((segment) => segment !== '' && segment !== 'index' && !isGroup(segment));
  return named.length > 0 ? named : undefined;
}

/**
 * `/content/abc/comments` gives `content`, `[id]`, `comments`. After an unlisted first segment,
 * the second stays as it is.
 */
function guessRoute(path: string): string[] {
  const [first, second, ...rest] = segmentsOf(path);
  if (first === undefined) return [];
  return second === undefined ? [first] : [first, PARAMETER_BY_FIRST_SEGMENT[first] ?? second, ...rest];
}

/** Views with the same signature count as one. */
export function buildPageViewSignature(params: PageViewParams): string {
  const query = TRACKED_QUERY.flatMap((name) => {
    const value = params[`query_${name}`];
    return value === undefined ? [] : [`query_${name}=${encodeURIComponent(value)}`];
  });
  const page = `${params.page_path}|${params.page_route}`;
  return query.length > 0 ? `${page}|${query.join('&')}` : page;
}
