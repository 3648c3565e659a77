/*
 * Feeds hand-built router states to `readFocusedRoute` and checks the path, the link and the page
 * to return to that it derives from them.
 */
import { readFocusedRoute, type RouteState } from './routeParams';

/**
 * The last route given has the focus, because `index` points at it.
 */
const root = (...routes: RouteState['routes']): RouteState => ({
  routes: [{ name: '__root', state: { index: routes.length - 1, routes } }],
});

// The expected link encodes a value once more: `/a?x=%2F` becomes `%2Fa%3Fx%3D%252F`, so its own
// `%2F` survives one decoding.
test.each<[string, RouteState, string, string]>([
  [
    'a tab with a nested link keeps its encoding',
    root({
      name: '(tabs)',
      state: { index: 0, routes: [{ name: 'world', params: { pendingDeepLink: '/a?x=%2F' } }] },
    }),
    '/world',
    '/world?pendingDeepLink=%2Fa%3Fx%3D%252F',
  ],
  [
    'path parameters stand in the path, all of repeated ones in the query',
    root({ name: '(tabs)' }, { name: 'agent-room/[id]/index', params: { id: 'a b', from: ['x', 'y'] } }),
    '/agent-room/a%20b',
    '/agent-room/a%20b?from=x&from=y',
  ],
  [
    'a navigator that has not mounted yet',
    root({ name: '(auth)', params: { screen: 'sign-in', params: { returnTo: '/me' } } }),
    '/sign-in',
    '/sign-in?returnTo=%2Fme',
  ],
  ['the start', { routes: [] }, '/', '/'],
])('%s', (_, state, path, href) => {
  expect(readFocusedRoute(state)).toMatchObject({ path, href });
});

// The popup and the sheet are both in `OVERLAY_ROUTES`, so `page` skips them down to the room,
// while `path` still names the sheet.
test('the page to return to is the one below greetings, sheets and dialogs', () => {
  const room = { name: 'agent-room/[id]/index', params: { id: '7', from: 'mail' } };
  const state = root({ name: '(tabs)' }, room, { name: 'popup' }, { name: 'comment-sheet' });
  expect(readFocusedRoute(state)).toMatchObject({
    path: '/comment-sheet',
    page: '/agent-room/7?from=mail',
  });
});
