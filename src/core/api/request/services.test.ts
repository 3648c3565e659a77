/*
 * Pins down which service a path belongs to and when the debug address replaces the built-in ones.
 * The table goes through the rules alone, while the second part sets the debug store, which
 * `resolveApiBase` reads afresh on each call.
 */
import { useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { API_BASE_BY_SERVICE, DEFAULT_API_BASE, resolveApiBase, selectApiServiceForPath } from './services';

test.each([
  // A narrow rule wins over a wide one that stands below it.
  ['/api/v1/users/me/oracle/conversation/events', 'oracleGate'],
  ['/api/v1/users/me/follows?limit=100', 'social'],
  ['/api/v1/users/me/profile', 'parent'],
  ['/api/v1/agents/a1/profile', 'content'],
  ['/api/v1/agents/a1/services', 'parent'],
  ['/api/v1/agents/a1/messages/x', 'social'],
  ['/api/v1/agents/a1/share', 'social'],
  ['/api/v1/agents/a1/share-moments', 'content'],
  ['/api/v1/contents/c1/share', 'social'],
  ['/api/v1/contents/c1/comments/participants', 'content'],
  ['/api/v1/users/u1/followers?cursor=a/b', 'social'],
  ['/api/v1/devices/t%2Fo', 'notification'],
  ['/internal/trends/today', 'content'],
  // Exact paths match with a trailing slash or "#…", but not with more path.
  ['/api/v1/likes/', 'social'],
  ['/api/v1/likes#x', 'social'],
  ['/api/v1/likesx', 'content'],
  ['/api/v1/likes/x', 'content'],
  // No rule.
  ['/api/v1/search/people?q=a', 'content'],
  ['', 'content'],
])('%s belongs to %s', (path, service) => {
  // The query, fragment and trailing slashes are cut off before matching: "/api/v1/likes#x"
  // becomes "/api/v1/likes" and fits the exact rule. "/api/v1/likes/x" fits none and falls to the
  // default, "content".
  expect(selectApiServiceForPath(path)).toBe(service);
});

describe('the debug address', () => {
  const override = (apiBaseUrl: string) => useDebugSettingsStore.setState({ debugEnabled: true, apiBaseUrl });
  // The address stays in the store, but it is ignored while the switch is off.
  afterEach(() => useDebugSettingsStore.setState({ debugEnabled: false }));

  test('counts while it is switched on, from the next request on', () => {
    override('  https://debug.test:8443/// ');
    expect(resolveApiBase('/api/v1/likes')).toBe('https://debug.test:8443');
    useDebugSettingsStore.setState({ debugEnabled: false });
    expect(resolveApiBase('/api/v1/likes')).toBe(API_BASE_BY_SERVICE.social);
  });

  // With the switch on, a bad address leads to the default base and not to the one of the path's
  // service.
  test.each(['ftp://debug.test', 'debug.test', ''])('"%s" gives the built-in address', (url) => {
    override(url);
    expect(resolveApiBase('/api/v1/likes')).toBe(DEFAULT_API_BASE);
  });
});
