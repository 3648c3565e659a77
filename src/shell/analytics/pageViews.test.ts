/*
 * Checks how paths are normalized, how a path and its route segments become the parameters of a
 * page view, and which views share a signature.
 */
import { buildPageViewParams, buildPageViewSignature, normalizePagePath } from './pageViews';

it.each([
  [undefined, '/'],
  ['  ', '/'],
  ['world/', '/world'],
  ['//agent-room//abc/?from=feed#top', '/agent-room/abc'],
])('the path of %j is %s', (path, normalized) => {
  expect(normalizePagePath(path)).toBe(normalized);
});

/**
 * Without segments, the split gives a single empty one, which is dropped, so the route is guessed
 * from the path.
 */
const view = (pathname: string, segments = '', searchParams = {}) =>
  buildPageViewParams({ pathname, routeSegments: segments.split('/'), searchParams });

// The last two columns are the surface and the key of the tab, which can differ, as for
// `/kestfold`.
it.each([
  ['/world', '(tabs)/world', 'world', '/world', 'world', 'world'],
  ['/kestfold', 'kestfold', 'kestfold', '/kestfold', 'kestfold', 'home'],
  [
    '/agent-room/abc',
    'agent-room/[id]/index',
    'agent_room_page',
    '/agent-room/[id]',
    'agent_room',
    undefined,
  ],
  ['/content/abc/comments', '', 'content_comments', '/content/[id]/comments', 'content', undefined],
  ['/bounty/create', 'bounty/create', 'bounty_create', '/bounty/create', 'bounty', undefined],
  ['/', '(tabs)/index', 'root', '/', 'root', undefined],
])('%s as %s is the page %s', (path, segments, page_name, page_route, surface, tab) => {
  const expected = { page_name, page_path: path, page_route, surface, is_tab: tab !== undefined };
  expect(view(path, segments)).toEqual(tab === undefined ? expected : { ...expected, tab });
});

it('tells pages apart by the tracked parameters alone', () => {
  // `kind` is blank once trimmed, and `id` and `pendingDeepLink` are not tracked, so two
  // parameters remain.
  const query = { from: ' push ', kind: ' ', type: 'x'.repeat(300), id: '5', pendingDeepLink: '/me' };
  const params = view('/world', '(tabs)/world', query);
  expect(params).toMatchObject({ query_from: 'push', query_type: 'x'.repeat(128) });
  expect(Object.keys(params).filter((name) => name.startsWith('query_'))).toHaveLength(2);

  const signature = (searchParams: object) =>
    buildPageViewSignature(view('/world', '(tabs)/world', searchParams));
  // The `&` within the value is encoded, so it can't pass for a separator.
  expect(signature({ from: 'a&b', id: '5' })).toBe('/world|/world|query_from=a%26b');
  expect(signature({ id: '6' })).toBe('/world|/world');
});
