// Checks how links are packed into envelopes and chains and read back, and how
// `redirectSystemPath` rewrites what the system delivers. The web origin is plain http on
// localhost, and protocol and host name must both match, so the http invite addresses below count
// as the app's own. As the attribution service reports nothing here, each short link counts as a
// new tap.
jest.mock('@/platform/settings', () => ({
  settings: { webOrigin: 'http://localhost:4000', shortLinkHost: 'kestova.onelink.example' },
}));

import { redirectSystemPath } from './incomingLinks';
import {
  buildPendingDeepLinkChain,
  buildPendingDeepLinkEnvelopePath,
  buildPendingDeepLinkUri,
  readPendingDeepLink,
  resolvePendingDeepLinkChain,
} from './pendingDeepLink';

const HOME = '/kestfold?from=native_desktop_widget';
const CHAIN = '/kestfold?from=native_desktop_widget&pendingDeepLink=%2Fagent-room%2F42%3Ffrom%3Ddesktop';

/**
 * `get` undoes one layer of encoding, so a link from the system is still encoded once here, while
 * one parked by the app is already plain.
 */
const parked = (path: string) =>
  new URL(path, 'kestova://app').searchParams.get('pendingDeepLink') ?? undefined;

describe('chains', () => {
  // The nonce goes only to the first route, and the handled mark only to a route that has a
  // successor, so the last one comes back unchanged.
  test('nest each route in the one before it and come apart again', () => {
    expect(buildPendingDeepLinkChain([HOME, 'kestova://agent-room/42?from=desktop'])).toBe(CHAIN);
    expect(resolvePendingDeepLinkChain(CHAIN, 'k1')).toEqual([
      { type: 'app', path: `${HOME}&_pendingDeepLinkHandled=1&pendingDeepLinkNonce=k1` },
      { type: 'app', path: '/agent-room/42?from=desktop' },
    ]);
  });

  // Exactly `length` characters: the prefix takes 5, so 4096 leaves 4091 times `x`, which encoding
  // does not lengthen.
  const long = (length: number) => `/a?x=${'x'.repeat(length - '/a?x='.length)}`;

  test.each([
    ['1-4 routes', []],
    ['1-4 routes', ['/a', '/b', '/c', '/d', '/e']],
    ['only support in-app routes', ['/a', 'https://elsewhere.example']],
    ['nested pendingDeepLink', ['/a?pendingDeepLink=%2Fb']],
    ['too long', [long(4097)]],
  ])('refuses what breaks the rule "%s"', (message, routes) => {
    expect(() => buildPendingDeepLinkChain(routes)).toThrow(message);
  });

  test('takes the longest link allowed', () => {
    expect(resolvePendingDeepLinkChain(buildPendingDeepLinkChain([long(4096)]))).toHaveLength(1);
  });

  // Routes are compared without their successor, so `/a` leading to `/a` counts as a repeat; this
  // check keeps a chain from going round in circles.
  test.each([
    ['a blank successor', '/a?pendingDeepLink=%20'],
    ['two successors', '/a?pendingDeepLink=%2Fb&pendingDeepLink=%2Fc'],
    ['a route that names itself', `/a?pendingDeepLink=${encodeURIComponent('/a')}`],
    ['an external successor', `/a?pendingDeepLink=${encodeURIComponent('https://elsewhere.example')}`],
    ['no link', 'a'],
  ])('does not resolve %s', (_, link) => {
    expect(resolvePendingDeepLinkChain(link)).toBeUndefined();
  });
});

describe('incoming links', () => {
  const rewritten = (path: string) => redirectSystemPath({ path, initial: false });

  // The links contain escapes of their own, which one decoding too many would destroy: `a%2Fb`
  // would become `a/b`.
  test('an envelope from the system and one parked in the app hold the same link', () => {
    for (const link of ['/chat/9?x=a%2Fb', CHAIN, 'https://elsewhere.example/?q=%2525']) {
      const fromSystem = rewritten(buildPendingDeepLinkUri(link));
      const fromApp = buildPendingDeepLinkEnvelopePath({ deeplink: link });
      expect(readPendingDeepLink(parked(fromSystem))).toBe(link);
      expect(readPendingDeepLink(parked(fromApp))).toBe(link);
    }
  });

  // The kept envelope comes out with `%252F` because system links are encoded once more. The
  // widget is recognised by the home route and its `from` value inside the chain, not by the
  // envelope.
  test('only a widget tap gets a new nonce', () => {
    const kept = 'kestova://world?pendingDeepLink=%2Fchat%2F9&pendingDeepLinkNonce=abc';
    expect(rewritten(kept)).toBe('/world?pendingDeepLink=%252Fchat%252F9&pendingDeepLinkNonce=abc');
    const widget = `kestova://world?pendingDeepLink=${encodeURIComponent(CHAIN)}&pendingDeepLinkNonce=abc`;
    expect(rewritten(widget)).not.toContain('pendingDeepLinkNonce=abc');
  });

  // An invalid code is dropped, but the activation page still opens.
  test.each([
    ['kestova://activation?inviteCode=%20Ab12%20', 'Ab12'],
    ['kestova://activation?inviteCode=ab-12', null],
    ['http://localhost:4000/invite?code=XYZ123', 'XYZ123'],
  ])('%s opens the activation with the code %s', (link, code) => {
    const query = new URL(rewritten(link), 'kestova://app').searchParams;
    expect([query.get('pendingDeepLink'), query.get('pendingInviteCode')]).toEqual(['/activation', code]);
  });

  // The name may stand in the host or in the path, with or without slashes around it. The invite
  // path must match exactly, so `/invite/` passes through, as does an address that cannot be
  // parsed while the app is running.
  test.each([
    ['kestova://sso-callback/', '/world'],
    ['kestova:///sso-callback', '/world'],
    ['https://kestova.onelink.example/x?af_dp=nothing', '/world'],
    ['kestova://world', 'kestova://world'],
    ['kestova://agent/7', 'kestova://agent/7'],
    ['http://localhost:4000/invite/?code=XYZ123', 'http://localhost:4000/invite/?code=XYZ123'],
    ['http://[', 'http://['],
  ])('%s becomes %s', (link, path) => {
    expect(rewritten(link)).toBe(path);
  });

  // `nothing` resolves to no target and is skipped; the order of preference is that of
  // `SHORT_LINK_PARAMS`, not of the query.
  test('a short link opens the first of its links that can be used', () => {
    const link = 'https://kestova.onelink.example/x?pendingDeepLink=nothing&deep_link_sub2=%2Fchat%2F5';
    expect(readPendingDeepLink(parked(rewritten(link)))).toBe('/chat/5');
  });

  // At launch there is no current screen to stay on, so the same address that a running app passes
  // to the router needs a fallback here.
  test('an unreadable link that launched the app opens World', () => {
    expect(redirectSystemPath({ path: 'http://[', initial: true })).toBe('/world');
  });
});
