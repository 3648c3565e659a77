/*
 * Covers the way through sign-in: which paths need a login, how targets are written into the
 * sign-in link, whose targets survive a change of user, and which screens show at the end. It also
 * checks where `openDeeplink` sends a link.
 */
import { urlOpener } from '@/platform/linking/urlOpener';
import { openDeeplink } from '../links/openDeeplink';
import { buildPendingDeepLinkPath } from '../links/pendingDeepLink';
import { authFlowDestination, buildAuthRoutePath, returnTargetOf, targetsFor } from './authFlow';
import { isLoginRequiredAppPath, isMainTabPath } from './loginRules';

// A match needs the whole segment, so `/chatroom` does not count as `/chat`. Pages below `/chat`
// need a login too, but `/inbox/x` does not, although `/inbox` does.
test.each([
  ['/chat', true],
  ['/chat/42?x=1', true],
  ['/chat#top', true],
  ['/(tabs)/inbox', true],
  ['/inbox/x', false],
  ['/chatroom', false],
  ['/agent/7', false],
  ['oops', false],
])('%s needs a signed-in user: %s', (path, expected) => {
  expect(isLoginRequiredAppPath(path)).toBe(expected);
});

test('Home counts as a main tab only when asked for', () => {
  expect(isMainTabPath('/(tabs)/me?x=1')).toBe(true);
  expect(isMainTabPath('/kestfold')).toBe(false);
  expect(isMainTabPath('/kestfold', { includeHomeEntry: true })).toBe(true);
});

// An unusable `redirectTo` falls back to World, whereas an unusable `returnTo` is left out.
test.each([
  [buildAuthRoutePath('auth', undefined, '/bounty'), '/auth?returnTo=%2Fbounty'],
  [buildAuthRoutePath('signIn', 'oops'), '/sign-in?redirectTo=%2Fworld'],
  [buildAuthRoutePath('signUp', undefined, 'oops'), '/sign-up'],
])('builds %s', (built, expected) => {
  expect(built).toBe(expected);
});

// `returnTo` comes first, and whatever precedes the last tab is dropped: `/agent/7` then `/inbox`
// leaves only the tab `/inbox`. With no tab among them, World lies below and all targets are
// pushed.
test.each([
  [{}, '/world', []],
  [{ returnTo: '/chat/42' }, '/world', ['/chat/42']],
  [{ returnTo: '/inbox' }, '/inbox', []],
  [{ returnTo: '/me?x=1' }, '/me?x=1', []],
  [{ redirectTo: '/kestfold', returnTo: '/bounty/5' }, '/world', ['/bounty/5', '/kestfold']],
  [{ redirectTo: '/inbox', returnTo: '/agent/7' }, '/inbox', []],
  [{ returnTo: '/sign-in?x=1' }, '/world', []],
])('after signing in for %j, %s shows with %j on top', (targets, tab, pushed) => {
  expect(authFlowDestination(targets)).toEqual({ tab, pushed });
});

// A former identity of `null` does not count as another user, so the target is kept.
test.each([
  ['the same user', 'ada', 'ada', '/chat/42', true],
  ['the first user since the start', 'cleo', null, '/content/9', true],
  ['another user', 'cleo', 'ada', '/chat/42', false],
  ['another user, for whom a link waits', 'cleo', 'ada', buildPendingDeepLinkPath('/chat/42'), true],
])('%s gets to where the sign-in was asked for: %s after %s at %s', (_, identity, former, returnTo, gets) => {
  const auth = { isAuthenticated: true, identity, formerIdentity: former };
  expect(targetsFor(auth, { returnTo })).toEqual(gets ? { returnTo } : {});
});

test('links open in the app or in the system, and what runs code opens nowhere', () => {
  const push = jest.fn();
  const open = jest.spyOn(urlOpener, 'open').mockResolvedValue();
  const refused = [
    'javascript:alert(1)',
    ' java\nscript:alert(1)',
    'data:text/html,x',
    'file:///etc/hosts',
    'intent://x#Intent;end',
  ];
  // `chat/1` has no leading slash and opens nowhere either. Comparing the complete call lists
  // below proves that no refused link reached the router or the system.
  for (const link of ['/agent/7', 'mailto:a@example.test', 'chat/1', ...refused])
    openDeeplink(link, { push });
  openDeeplink('https://elsewhere.example', { push }, { inAppOnly: true });
  expect(push.mock.calls).toEqual([['/agent/7']]);
  expect(open.mock.calls).toEqual([['mailto:a@example.test']]);
});

// Launch pages are compared with their query, so `/world?tab=following` is kept although plain
// `/world` would give undefined.
test.each([
  ['/', undefined],
  ['/world?tab=following', '/world?tab=following'],
  ['/sign-in?redirectTo=%2Fme', undefined],
])('the way back to %s is %s', (page, target) => {
  expect(returnTargetOf(page)).toBe(target);
});
