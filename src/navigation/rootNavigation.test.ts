import { buildPendingDeepLinkChain, buildPendingDeepLinkEnvelopePath } from './pendingDeepLink';
import {
  decideNavigation,
  initialNavigationMemory,
  type NavigationSituation,
  type NavigationStep,
} from './rootNavigation';

jest.mock('./gates', () => ({}));
jest.mock('@/platform/settings', () => ({ settings: { webOrigin: 'https://kestova.example' } }));

/** The focused route of a path as the router would report it. */
function at(href: string): NavigationSituation['focused'] {
  const [path = '', query] = href.split('?');
  return { path, href, params: Object.fromEntries(new URLSearchParams(query)) };
}
const onboarding = (due: boolean) => ({ initialized: true, shouldShowOnboarding: due });
const signedOut: NavigationSituation = {
  isReady: true,
  auth: { initialized: true, isAuthenticated: false },
  isGraceOver: true,
  onboarding: { initialized: false, shouldShowOnboarding: false },
  focused: at('/world'),
  isOverAuthRoute: false,
};
const signedIn = {
  ...signedOut,
  auth: { initialized: true, isAuthenticated: true },
  onboarding: onboarding(false),
};

const chat = buildPendingDeepLinkEnvelopePath({ deeplink: '/chat/42', nonce: 'n' });
const invite = buildPendingDeepLinkEnvelopePath({ deeplink: '/activation', inviteCode: 'WELCOME1' });
const external = buildPendingDeepLinkEnvelopePath({ deeplink: 'https://elsewhere.example/' });
const hide: NavigationStep = { do: 'hideSplash' };
const query = (returnTo: string) => new URLSearchParams({ returnTo });

test.each<[string, NavigationSituation, NavigationStep[]]>([
  ['auth unknown', { ...signedOut, auth: { initialized: false, isAuthenticated: false } }, []],
  ['signed out, within the grace', { ...signedOut, isGraceOver: false }, []],
  ['signed out', signedOut, [{ do: 'replace', path: '/auth?returnTo=%2Fworld' }]],
  [
    'signed out on onboarding',
    { ...signedOut, focused: at('/onboarding') },
    [{ do: 'replace', path: '/auth' }],
  ],
  [
    'signed out on sign-in, no grace needed',
    { ...signedOut, isGraceOver: false, focused: at('/sign-in') },
    [hide],
  ],
  [
    'reading the terms over sign-in',
    { ...signedOut, isOverAuthRoute: true, focused: at('/webview?url=x') },
    [],
  ],
  ['signed in, onboarding unknown', { ...signedIn, onboarding: signedOut.onboarding }, []],
  ['signed in', signedIn, [hide]],
  [
    'onboarding due',
    { ...signedIn, onboarding: onboarding(true), focused: at('/agent/7?from=x') },
    [{ do: 'replace', path: `/onboarding?${query('/agent/7?from=x')}` }],
  ],
  ['on onboarding', { ...signedIn, onboarding: onboarding(true), focused: at('/onboarding') }, [hide]],
  ['a link that needs login, within the grace', { ...signedOut, isGraceOver: false, focused: at(chat) }, []],
  [
    'a link that needs login waits behind sign-in',
    { ...signedOut, focused: at(chat) },
    [{ do: 'dismissTo', path: `/auth?${query(chat)}` }],
  ],
  [
    'a link that needs login waits behind onboarding',
    { ...signedIn, onboarding: onboarding(true), focused: at(chat) },
    [{ do: 'dismissTo', path: `/onboarding?${query(chat)}` }],
  ],
  [
    'an invite code is kept before anybody signed in',
    { ...signedOut, isGraceOver: false, focused: at(invite) },
    [{ do: 'keepInviteCode', code: 'WELCOME1' }],
  ],
  [
    'an external link closes what is open first',
    { ...signedOut, focused: at(external) },
    [hide, { do: 'dismissTo', path: '/world' }, { do: 'openExternal', url: 'https://elsewhere.example/' }],
  ],
])('%s', (_, situation, steps) => {
  expect(decideNavigation(situation, initialNavigationMemory).steps).toEqual(steps);
});

test('a chain opens route by route, each envelope once, and not on a sign-in screen', () => {
  const deeplink = buildPendingDeepLinkChain(['/kestfold', '/agent-room/42']);
  const envelope = buildPendingDeepLinkEnvelopePath({ deeplink, nonce: 'n' });
  const opened = decideNavigation({ ...signedIn, focused: at(envelope) }, initialNavigationMemory);
  expect(opened.steps.at(-1)).toEqual({
    do: 'navigate',
    path: '/kestfold?_pendingDeepLinkHandled=1&pendingDeepLinkNonce=n',
  });

  const held = decideNavigation({ ...signedIn, focused: at('/auth') }, opened.memory);
  expect(held.steps).toEqual([hide]);
  const second = decideNavigation({ ...signedIn, focused: at('/kestfold') }, held.memory);
  expect(second.steps).toEqual([{ do: 'navigate', path: '/agent-room/42' }]);

  expect(decideNavigation({ ...signedIn, focused: at(envelope) }, second.memory).steps).toEqual([]);
});

test('an envelope for the screen on show only changes its parameters', () => {
  const envelope = buildPendingDeepLinkEnvelopePath({ deeplink: '/world?tab=follow' });
  expect(decideNavigation({ ...signedIn, focused: at(envelope) }, initialNavigationMemory).steps).toEqual([
    hide,
    { do: 'setParams', params: expect.objectContaining({ pendingDeepLink: undefined, tab: 'follow' }) },
  ]);
});

test('a replace is asked for once until the route changes', () => {
  const first = decideNavigation(signedOut, initialNavigationMemory);
  const repeated = decideNavigation(signedOut, first.memory);
  expect(repeated.steps).toEqual([]);
  const elsewhere = decideNavigation({ ...signedOut, focused: at('/me') }, repeated.memory);
  expect(elsewhere.steps).toHaveLength(1);
});
