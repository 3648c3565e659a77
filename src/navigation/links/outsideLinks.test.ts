// Checks that a link written outside the app loses the parameters only the app itself may set,
// whichever way it comes in. One way is the system, through `redirectSystemPath`; the other is a
// tap in a post or message, through `openDeeplink`. Jest hoists this mock above the imports, so
// the settings exist when the app's web origin is computed at load. The origin here has the `www`
// form, while the cases use the bare domain, so they also rely on the two being equivalent.
jest.mock('@/platform/settings', () => ({
  settings: { webOrigin: 'https://www.kestova.example', shortLinkHost: 'kestova.onelink.example' },
}));

import { readAttributionPayload } from '../attribution/installAttributionPayload';
import { redirectSystemPath } from './incomingLinks';
import { openDeeplink } from './openDeeplink';
import { readPendingDeepLink } from './pendingDeepLink';

/** Where a link leads that the system delivers; an envelope is replaced by the link inside. */
function receive(link: string): string {
  const path = redirectSystemPath({ path: link, initial: false });
  // Only an envelope is unpacked; `readPendingDeepLink` then takes off the extra layer of encoding
  // that system links carry.
  const parked =
    path.startsWith('/world?') && new URL(path, 'kestova://app').searchParams.get('pendingDeepLink');
  return parked ? readPendingDeepLink(parked) : path;
}

/** Where it leads in a post, a message or a web page. */
function tap(link: string): string | undefined {
  const push = jest.fn<void, [string]>();
  openDeeplink(link, { push });
  // Undefined if nothing was pushed, which is how a refused link shows.
  return push.mock.calls[0]?.[0];
}

const encoded = (text: string, times = 1): string =>
  times === 0 ? text : encoded(encodeURIComponent(text), times - 1);

/**
 * The trailing `&` is deliberate: removal takes out `name=value` but leaves the separators, so a
 * cleaned `SEEDED` equals this text exactly.
 */
const VIEWER = '/content/x/immersive?presentationFamily=interactive&';
const SEEDED = `${VIEWER}seedInteractiveHtmlUrl=${encoded('https://evil.example/?a=b')}`;

// Where a link is unpacked from a query, the expected text lacks the last `&`: the link was
// decoded in full, so that `&` now ends the outer parameter. In the case "another parameter",
// `%2526` becomes `%26`, then `&`, which lays bare a second parameter inside the value of `a`.
test.each([
  ['the scheme', `kestova:/${SEEDED}`, `kestova:/${VIEWER}`],
  ['the scheme alone', `kestova:${SEEDED.slice(1)}`, `kestova:${VIEWER.slice(1)}`],
  ['the web address', `https://kestova.example${SEEDED}`, `https://kestova.example${VIEWER}`],
  ['a repeated parameter', `kestova:/${SEEDED}&seedVideoUrl=a&seedVideoUrl=b`, `kestova:/${VIEWER}&&`],
  ['an encoded name', `kestova:/${VIEWER}s%65edAgentId=1`, `kestova:/${VIEWER}`],
  ['another parameter', `kestova:/${VIEWER}a=1%2526seedAgentId%253D1`, `kestova:/${VIEWER}a=1&`],
  ['an address that no parser reads', `kestova://[/..${SEEDED}`, `kestova://[/..${VIEWER}`],
  ['an envelope', `kestova://world?pendingDeepLink=${encoded(SEEDED)}`, VIEWER.slice(0, -1)],
  ['an envelope encoded twice', `/world?pendingDeepLink=${encoded(SEEDED, 2)}`, VIEWER.slice(0, -1)],
  [
    'a short link',
    `https://kestova.onelink.example/x?af_dp=${encoded(`kestova:/${SEEDED}`)}`,
    VIEWER.slice(0, -1),
  ],
  [
    'the way back from a sign-in',
    `kestova://auth?returnTo=${encoded(SEEDED)}`,
    `kestova://auth?returnTo=${VIEWER}`,
  ],
  [
    'a web page of the app’s own site',
    `kestova://webview?url=${encoded(`https://kestova.example${SEEDED}`)}`,
    `kestova://webview?url=https://kestova.example${VIEWER}`,
  ],
  ['a request', 'kestova://chat/1018?acceptIntroId=6201&sendIntro=1', 'kestova://chat/1018?&sendIntro=1'],
])('a link from the system loses what only the app may ask for: %s', (_, link, expected) => {
  expect(receive(link)).toBe(expected);
});

// Each pass turns the leading `%25` into `%` and so strips one layer. Fifty layers exceed the
// limit of twenty, and the link becomes blank: a running app stays put, a launch falls back to
// World, and a tap pushes nothing.
test('a link in more layers of encoding than any needs opens nothing', () => {
  const link = `kestova://agent/7?x=%${'25'.repeat(50)}41`;
  expect(receive(link)).toBe('');
  expect(redirectSystemPath({ path: link, initial: true })).toBe('/world');
  expect(tap(link)).toBeUndefined();
});

test('neither posts nor the attribution service get around it', () => {
  for (const link of [SEEDED, `kestova:/${SEEDED}`, `https://kestova.example${SEEDED}`]) {
    expect(tap(link)).toBe(VIEWER);
    expect(readAttributionPayload('deep_link', { af_dp: link }).link).toBe(VIEWER);
  }
  expect(tap('/chat/1018?acceptIntroId=6201')).toBe('/chat/1018?');
});

// A link with nothing to remove must come back in its original encoding, not decoded. Otherwise
// the title `100%25%20…` would end up with a bare percent sign.
test.each(['/hashtag/debug', '/search?key=debug', '/content/2730?title=100%25%20%E6%BC%A2&commentId=5#top'])(
  '%s stays as it is',
  (path) => {
    expect(tap(path)).toBe(path);
    expect(receive(`kestova:/${path}`)).toBe(`kestova:/${path}`);
  },
);

const PICTURE = `/webview?url=${encoded('https://pictures.test/debug?seedImageUrl=cat&size=2#/debug')}`;

// `seedImageUrl` belongs to the foreign page and survives because `url` is set aside before the
// cleaning. A parameter next to `url` is the app's own, so the second row still loses its seed.
test.each([
  [PICTURE, PICTURE],
  [`${PICTURE}&pendingDeepLink=${encoded(SEEDED)}`, `${PICTURE}&pendingDeepLink=${VIEWER}`],
])('the address of a web page keeps its own parameters: %s', (path, expected) => {
  expect(tap(path)).toBe(expected);
  expect(receive(`kestova:/${path}`)).toBe(expected);
});
