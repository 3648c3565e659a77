/*
 * Tests decideNavigation, which takes a situation and a memory and returns the steps to carry out
 * along with the next memory. The large table checks single decisions, each from the initial
 * memory. The tests after it pass the memory of one decision on to the next, as links wait for
 * sign-in, chains open piece by piece and repeated deliveries have to be recognised. No router
 * runs: the situations are plain objects, varied from signedOut and signedIn.
 */
import { buildPendingDeepLinkChain, buildPendingDeepLinkEnvelopePath } from './links/pendingDeepLink';
import {
  decideNavigation,
  initialNavigationMemory,
  type NavigationSituation,
  type NavigationStep,
} from './rootNavigation';

// An empty module is enough, as sign-in and onboarding reach the decision as plain values.
jest.mock('./signIn/gates', () => ({}));
jest.mock('@/platform/settings', () => ({ settings: { webOrigin: 'https://kestova.example' } }));

/** The focused route of a path as the router would report it; `page` if an overlay lies over another one. */
function at(href: string, page = href): NavigationSituation['focused'] {
  // Anything behind a second question mark would be lost, so a nested address has to be encoded,
  // as the envelope builder and URLSearchParams do it.
  const [path = '', query] = href.split('?');
  return { path, href, page, params: Object.fromEntries(new URLSearchParams(query)) };
}
const onboarding = (due: boolean) => ({ initialized: true, shouldShowOnboarding: due });
/**
 * The settled case of a plain launch: the grace is over, World is focused and no sign-in screen
 * lies below. Onboarding is unknown, as nobody is signed in. The rows override single fields.
 */
const signedOut: NavigationSituation = {
  isReady: true,
  auth: { initialized: true, isAuthenticated: false },
  isGraceOver: true,
  onboarding: { initialized: false, shouldShowOnboarding: false },
  focused: at('/world'),
  signInBelow: undefined,
};
/**
 * Differs from signedOut in the session and in onboarding, which is known and not due.
 */
const signedIn = {
  ...signedOut,
  auth: { initialized: true, isAuthenticated: true },
  onboarding: onboarding(false),
};

const chat = buildPendingDeepLinkEnvelopePath({ deeplink: '/chat/42', nonce: 'n' });
/**
 * Has no nonce, so that the test of repeated invite codes can append its own.
 */
const invite = buildPendingDeepLinkEnvelopePath({ deeplink: '/activation', inviteCode: 'WELCOME1' });
const external = buildPendingDeepLinkEnvelopePath({ deeplink: 'https://elsewhere.example/' });
const hide: NavigationStep = { do: 'hideSplash' };
const world: NavigationStep = { do: 'dismissTo', path: '/world' };
/**
 * Encodes the address as the expected paths need it; inside a template it turns into text by
 * itself.
 */
const query = (returnTo: string) => new URLSearchParams({ returnTo });

// The order of the steps counts, and an empty list means to wait. Someone signed out is first led
// to World and then to sign-in, which receives the page to return to. World itself is not named,
// nor is onboarding. Under a greeting the page below is named, whereas a transfer is kept as
// redirectTo beside that page. The chat loses its acceptIntroId on the way, so returning there
// doesn't accept the request; the bare question mark, '%3F', remains.
test.each<[string, NavigationSituation, NavigationStep[]]>([
  ['auth unknown', { ...signedOut, auth: { initialized: false, isAuthenticated: false } }, []],
  ['signed out, within the grace', { ...signedOut, isGraceOver: false }, []],
  ['signed out at a plain launch', signedOut, [world, { do: 'dismissTo', path: '/auth' }]],
  [
    'signed out on a page',
    { ...signedOut, focused: at('/inbox') },
    [world, { do: 'dismissTo', path: '/auth?returnTo=%2Finbox' }],
  ],
  [
    'signed out in a chat that was to accept a request',
    { ...signedOut, focused: at('/chat/7?acceptIntroId=62') },
    [world, { do: 'dismissTo', path: '/auth?returnTo=%2Fchat%2F7%3F' }],
  ],
  [
    'signed out under a greeting',
    { ...signedOut, focused: at('/popup?type=innerWorld', '/agent-room/7') },
    [world, { do: 'dismissTo', path: '/auth?returnTo=%2Fagent-room%2F7' }],
  ],
  [
    'signed out during a transfer',
    { ...signedOut, focused: at('/token-transfer?agentId=7', '/chat/7') },
    [
      world,
      { do: 'dismissTo', path: '/auth?redirectTo=%2Ftoken-transfer%3FagentId%3D7&returnTo=%2Fchat%2F7' },
    ],
  ],
  [
    'onboarding due under a greeting',
    { ...signedIn, onboarding: onboarding(true), focused: at('/popup?type=welcomeHome', '/world') },
    [{ do: 'dismissTo', path: '/onboarding' }],
  ],
  [
    'onboarding due at a plain launch',
    { ...signedIn, onboarding: onboarding(true) },
    [{ do: 'dismissTo', path: '/onboarding' }],
  ],
  [
    'signed out on onboarding',
    { ...signedOut, focused: at('/onboarding') },
    [world, { do: 'dismissTo', path: '/auth' }],
  ],
  [
    'signed out on sign-in, no grace needed',
    { ...signedOut, isGraceOver: false, focused: at('/sign-in') },
    [hide],
  ],
  [
    'reading the terms over sign-in',
    { ...signedOut, signInBelow: { href: '/auth', isUnderTabs: false }, focused: at('/webview?url=x') },
    [],
  ],
  [
    'reading the terms over a sign-in that leads to onboarding',
    {
      ...signedIn,
      onboarding: onboarding(true),
      signInBelow: { href: '/auth', isUnderTabs: false },
      focused: at('/webview?url=x'),
    },
    [hide],
  ],
  ['signed in, onboarding unknown', { ...signedIn, onboarding: signedOut.onboarding }, []],
  ['signed in', signedIn, [hide]],
  [
    'onboarding due',
    { ...signedIn, onboarding: onboarding(true), focused: at('/agent/7?from=x') },
    [{ do: 'dismissTo', path: `/onboarding?${query('/agent/7?from=x')}` }],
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
    [hide, world, { do: 'openExternal', url: 'https://elsewhere.example/' }],
  ],
])('%s', (_, situation, steps) => {
  // A fresh memory for each row: a step that an earlier decision had already asked for could
  // otherwise be missing.
  expect(decideNavigation(situation, initialNavigationMemory).steps).toEqual(steps);
});

test('a chain opens route by route, each envelope once, and not on a sign-in screen', () => {
  // Two routes in one envelope: the first opens at once, the second has to wait in the memory.
  const deeplink = buildPendingDeepLinkChain(['/kestfold', '/agent-room/42']);
  const envelope = buildPendingDeepLinkEnvelopePath({ deeplink, nonce: 'n' });
  const onEnvelope = { ...signedIn, focused: at(envelope) };
  // The first route carries the nonce and a mark that its link was handled.
  const opened = decideNavigation(onEnvelope, initialNavigationMemory);
  expect(opened.steps).toEqual([
    hide,
    world,
    { do: 'navigate', path: '/kestfold?_pendingDeepLinkHandled=1&pendingDeepLinkNonce=n' },
  ]);
  // The same envelope with the new memory yields nothing: neither is the route opened twice, nor
  // World asked for again.
  expect(decideNavigation(onEnvelope, opened.memory).steps).toEqual([]);

  // On a sign-in screen the second route is held back, and only the splash goes. The memory
  // returned still contains it.
  const held = decideNavigation({ ...signedIn, focused: at('/auth') }, opened.memory);
  expect(held.steps).toEqual([hide]);
  // As soon as the first route is focused, the second follows on top of it.
  const second = decideNavigation({ ...signedIn, focused: at('/kestfold') }, held.memory);
  expect(second.steps).toEqual([{ do: 'navigate', path: '/agent-room/42' }]);

  // Delivered again, the envelope opens nothing, but it is cleared from World.
  expect(decideNavigation(onEnvelope, second.memory).steps).toEqual([world]);
});

// The steps expected after sign-in differ by target: a chat is opened with navigate, a tab with
// dismissTo. The return from a provider is no link to remember, so merely the splash is hidden.
test.each<[string, string, NavigationStep]>([
  ['a link with an envelope', chat, { do: 'navigate', path: '/chat/42?pendingDeepLinkNonce=n' }],
  ['a link to a tab', '/inbox', { do: 'dismissTo', path: '/inbox' }],
  ['the return from a provider', '/world', hide],
])('%s leaves the sign-in form where it is, and opens afterwards', (_, link, opening) => {
  // The form has a query of its own, which must survive the way back.
  const signInBelow = { href: '/sign-up?returnTo=%2Fworld', isUnderTabs: true };
  // Nobody signed in, and signed in while onboarding is still unknown: in both cases the sign-in
  // is not finished.
  for (const situation of [signedOut, { ...signedIn, onboarding: signedOut.onboarding }]) {
    const parked = decideNavigation(
      { ...situation, signInBelow, focused: at(link) },
      initialNavigationMemory,
    );
    // Leads back to the form by its full address. The link is not added to it, but is kept in the
    // memory.
    expect(parked.steps).toEqual([{ do: 'dismissTo', path: signInBelow.href }]);
    // Only this memory connects the two decisions: the second situation is plain World and knows
    // nothing of the link.
    expect(decideNavigation(signedIn, parked.memory).steps).toEqual([opening]);
  }
});

test('a plain link over the sign-in screen waits for the sign-in too', () => {
  // Here the sign-in screen doesn't lie under the tabs, and the link carries no envelope.
  const signInBelow = { href: '/auth', isUnderTabs: false };
  // The session may exist for seconds before the sign-in screen leads on.
  for (const situation of [signedOut, signedIn]) {
    const parked = decideNavigation(
      { ...situation, signInBelow, focused: at('/agent/7') },
      initialNavigationMemory,
    );
    // The address gets no returnTo, so losing the memory would lose the link.
    expect(parked.steps).toEqual([{ do: 'dismissTo', path: '/auth' }]);
    expect(decideNavigation(signedIn, parked.memory).steps).toEqual([{ do: 'navigate', path: '/agent/7' }]);
  }
});

// The earlier link waits in the returnTo of the sign-in screen, the later one in the memory. After
// sign-in the screen leads to the chat's envelope, the chat opens, and only when it is focused
// does '/tokens' follow.
test('of two links before a sign-in, the later one opens on top', () => {
  const signInBelow = { href: `/auth?${query(chat)}`, isUnderTabs: false };
  const parked = decideNavigation(
    { ...signedOut, signInBelow, focused: at('/tokens') },
    initialNavigationMemory,
  );
  const first = decideNavigation({ ...signedIn, focused: at(chat) }, parked.memory);
  // Only the last step matters here; others may come before it.
  expect(first.steps.at(-1)).toEqual({ do: 'navigate', path: '/chat/42?pendingDeepLinkNonce=n' });
  const second = decideNavigation({ ...signedIn, focused: at('/chat/42') }, first.memory);
  expect(second.steps).toEqual([{ do: 'navigate', path: '/tokens' }]);
});

// Both envelopes hold the same chain under different nonces, so the nonce can't tell that they are
// one. One is parked in the memory, the other arrives after sign-in.
test('a chain that was tapped again over the sign-in opens once', () => {
  const deeplink = buildPendingDeepLinkChain(['/kestfold', '/agent-room/42']);
  const tap = (nonce: string) => at(buildPendingDeepLinkEnvelopePath({ deeplink, nonce }));
  const signInBelow = { href: '/auth', isUnderTabs: true };
  const parked = decideNavigation({ ...signedOut, signInBelow, focused: tap('b') }, initialNavigationMemory);
  const opened = decideNavigation({ ...signedIn, focused: tap('a') }, parked.memory);
  // '/kestfold' has left the queue because it opens at once. A second copy of the chain would show
  // up here as further entries.
  expect(opened.memory.queue).toEqual(['/agent-room/42']);
});

// The nonce decides, not the code: the same tap delivered twice keeps the code once, while a new
// tap with the same code keeps it again. Otherwise a second user of the phone could not use it.
test('one code may come for one user after the other', () => {
  const tap = (nonce: string) => ({ ...signedIn, focused: at(`${invite}&pendingDeepLinkNonce=${nonce}`) });
  const keeps = ({ steps }: ReturnType<typeof decideNavigation>) =>
    steps.some((step) => step.do === 'keepInviteCode');
  const first = decideNavigation(tap('a'), initialNavigationMemory);
  const repeated = decideNavigation(tap('a'), first.memory);
  expect([first, repeated, decideNavigation(tap('b'), repeated.memory)].map(keeps)).toEqual([
    true,
    false,
    true,
  ]);
});

// The same situation may be decided on again before the router has moved. The memory then holds
// back the steps already asked for. Once another route is focused, here '/me', both are due again:
// World and sign-in.
test('a replace is asked for once until the route changes', () => {
  const first = decideNavigation(signedOut, initialNavigationMemory);
  const repeated = decideNavigation(signedOut, first.memory);
  expect(repeated.steps).toEqual([]);
  const elsewhere = decideNavigation({ ...signedOut, focused: at('/me') }, repeated.memory);
  expect(elsewhere.steps).toHaveLength(2);
});
