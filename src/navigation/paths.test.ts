/*
 * Pins down by tables how paths are normalised, how links are told apart and what the path
 * builders return. Each row holds an input and the exact text or target expected, so the order and
 * the encoding of query parameters count, too. No row depends on another.
 */
import {
  buildAgentAppDetailPath,
  buildAgentChatPath,
  buildFollowListPath,
  buildHashtagPath,
  buildImagePreviewPath,
  buildTokenTransferPath,
  buildWebViewPath,
  normalizeAppPath,
  resolveDeepLinkTarget,
  withFrom,
} from './paths';

// A backslash or a tab is refused in the path only. After the question mark it can't turn into a
// host, so '/search?key=a\b' passes unchanged.
test.each([
  ['/(tabs)/world/', '/world'],
  ['/a//b?x=1#h', '/a/b?x=1#h'],
  [['/a', '/b'], '/a'],
  ['/', 'fallback'],
  ['/(tabs)', 'fallback'],
  ['//host/x', 'fallback'],
  ['/\\host', 'fallback'],
  ['/(tabs)/\\host', 'fallback'],
  ['/\t/host', 'fallback'],
  ['/search?key=a\\b', '/search?key=a\\b'],
  ['chat/1', 'fallback'],
  ['', 'fallback'],
  [7, 'fallback'],
])('%j normalises to %s', (value, path) => {
  expect(normalizeAppPath(value, 'fallback')).toBe(path);
});

// Here localhost:4000 counts as the public site. Its '/agents/7' stays external, because a
// shareable page must match whole segments.
test.each([
  ['kestova://chat/42?sendIntro=1', { type: 'app', path: '/chat/42?sendIntro=1' }],
  ['kestova:///world', { type: 'app', path: '/world' }],
  ['http://localhost:4000/agent/7', { type: 'app', path: '/agent/7' }],
  ['http://localhost:4000/agents/7', { type: 'external', url: 'http://localhost:4000/agents/7' }],
  ['https://elsewhere.example/agent/7', { type: 'external', url: 'https://elsewhere.example/agent/7' }],
  // The site's own protocol, but another host.
  ['http://elsewhere.example/agent/7', { type: 'external', url: 'http://elsewhere.example/agent/7' }],
  [' mailto:someone@example.test ', { type: 'external', url: 'mailto:someone@example.test' }],
  [' chat/1 ', undefined],
  ['  ', undefined],
])('the link %j means %j', (link, target) => {
  expect(resolveDeepLinkTarget(link)).toEqual(target);
});

// A replaced 'from' keeps its place before 'x=1'. The source 'nowhere' lacks the leading slash and
// adds nothing.
test.each([
  ['/kestfold', '/(tabs)/world', '/kestfold?from=%2Fworld'],
  ['/kestfold?x=1', '/me', '/kestfold?x=1&from=%2Fme'],
  ['/agent/7?from=%2Fa&x=1#posts', '/me', '/agent/7?from=%2Fme&x=1#posts'],
  ['/kestfold', 'nowhere', '/kestfold'],
])('%s from %s is %s', (path, source, result) => {
  expect(withFrom(path, source)).toBe(result);
});

// The builders run while the table is set up, so one that throws breaks the whole table and not
// just its row.
test.each([
  [buildHashtagPath(' #cats '), '/hashtag/cats'],
  [buildHashtagPath('##a'), '/hashtag/%23a'],
  [buildTokenTransferPath({ source: ' ' }), '/token-transfer?source=unknown'],
  [buildImagePreviewPath([' a ', '', 5], { index: 2.7 }), '/image-preview?url=a&index=2'],
  [buildAgentChatPath('a b', { sendIntro: true }), '/chat/a%20b?sendIntro=1'],
  [buildWebViewPath('a b', ' T '), '/webview?url=a+b&title=T'],
  [
    buildFollowListPath({ ownerType: 'user', ownerId: 'u', relation: 'followers', count: NaN }),
    '/follow-list?ownerType=user&ownerId=u&relation=followers',
  ],
  [buildAgentAppDetailPath('k store', 'a/b'), '/agent-app/k%20store?agentId=a%2Fb'],
])('builds %s', (built, expected) => {
  expect(built).toBe(expected);
});
