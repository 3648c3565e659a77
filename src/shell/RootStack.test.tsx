/*
 * Renders the real `RootStack` over a small set of fake routes and checks how navigation changes
 * the stack. Tests navigate through `settle`, which lets timers and state updates finish before
 * anything is expected. The fake `search` and `me` screens throw while the shared `fragile` flag
 * is set, which is cleared before each test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Slot } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { renderRouter } from 'expo-router/testing-library';
import { Platform, Text, TextInput } from 'react-native';
import { goBackOrReplace, openDeeplink } from '@/navigation/links/openDeeplink';
import { useRouteParams, useRouteParamValues } from '@/navigation/routeParams';
import UnknownPage from '@/routes/+not-found';
import { RootStack } from './RootStack';

const fragile = { isBroken: false };

function Fragile() {
  if (fragile.isBroken) throw new Error('A record without its author');
  return <Text>Mended</Text>;
}

function Pictures() {
  return <Text>{`${useRouteParams().url} of ${useRouteParamValues('url').join(' and ')}`}</Text>;
}

/**
 * `RootStack` picks a screen's options by route name, so these names must match the ones it uses.
 * `settings` and `search` stand for plain pages.
 */
const routes = {
  _layout: { default: RootStack, unstable_settings: { anchor: '(tabs)' } },
  '(tabs)/_layout': () => (
    <Tabs backBehavior="initialRoute" tabBar={() => <Text>Tab bar</Text>}>
      <Tabs.Screen name="world" />
      <Tabs.Screen name="inbox" />
      <Tabs.Screen name="me" />
    </Tabs>
  ),
  '(tabs)/world': () => <TextInput placeholder="Draft" />,
  '(tabs)/inbox': () => <Text>Inbox</Text>,
  '(tabs)/me': Fragile,
  '(auth)/_layout': Slot,
  '(auth)/auth': () => null,
  'comment-sheet': () => null,
  settings: () => <Text>Settings</Text>,
  search: Fragile,
  'image-preview': Pictures,
  '+not-found': UnknownPage,
};

const settle = (action: () => void = () => undefined) =>
  act(async () => {
    action();
    jest.runAllTimers();
  });
/**
 * Counts hidden elements too, because a second tab navigator under the visible page would
 * otherwise go unnoticed.
 */
const tabBars = () => screen.getAllByText('Tab bar', { includeHiddenElements: true });

beforeEach(() => {
  // Silences the warnings about screens that the stack names and these routes lack.
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  fragile.isBroken = false;
});
afterEach(() => jest.restoreAllMocks());

// The fallback row forces `canGoBack` to false although the tabs lie below, so `goBackOrReplace`
// has to take its other path, to World.
test.each<[string, () => void, string]>([
  ['a link', () => openDeeplink('/world', router), '/world'],
  ['a link to another tab', () => openDeeplink('kestova://inbox', router), '/inbox'],
  ['navigating', () => router.navigate('/inbox'), '/inbox'],
  ['replacing', () => router.replace('/inbox'), '/inbox'],
  ['a fallback', () => goBackOrReplace({ ...router, canGoBack: () => false }), '/world'],
])('%s from a pushed page goes back to the tabs that are there', async (_, openTab, tab) => {
  await renderRouter(routes, { initialUrl: '/world' });
  await settle(() => router.push('/settings'));
  await settle(openTab);
  expect(screen).toHavePathname(tab);
  expect(tabBars()).toHaveLength(1);
  expect(screen.queryByText('Settings', { includeHiddenElements: true })).toBeNull();
});

test('a screen that leaves at once after a cold start leaves one tab navigator', async () => {
  // No route matches this address, so `UnknownPage` opens over the anchored tabs and leaves in its
  // first effect.
  await renderRouter(routes, { initialUrl: '/nowhere' });
  await settle();
  expect(screen).toHavePathname('/world');
  expect(tabBars()).toHaveLength(1);
});

// `/search` is a page of the stack and `/me` a nested tab, so the boundary is tried at both
// depths.
test.each(['/search', '/me'])('%s fails alone, and can be left or tried again', async (path) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  await renderRouter(routes, { initialUrl: '/world' });
  const draft = screen.getByPlaceholderText('Draft');
  fragile.isBroken = true;

  await settle(() => router.navigate(path));
  expect(screen.getByText('Something went wrong')).toBeVisible();
  await fireEvent.press(screen.getByRole('button', { name: 'Go back' }));
  await settle();
  // `toBe` compares identity: the same input element shows that World stayed mounted while the
  // other screen failed.
  expect(screen.getByPlaceholderText('Draft')).toBe(draft);

  await settle(() => router.navigate(path));
  // Mended before the press, since a retry renders the screen again and would only throw once
  // more.
  fragile.isBroken = false;
  await fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(screen.getByText('Mended')).toBeVisible();
});

test('a screen reads every value of a repeated parameter, decoded once', async () => {
  await renderRouter(routes, { initialUrl: '/world' });
  // Decoded once, `a%252Cb` gives `a%2Cb` and `c%2Cd` gives `c,d`. A second decoding would turn
  // the first into `a,b`, and splitting at commas would break the other in two.
  await settle(() => router.push('/image-preview?url=a%252Cb&url=c%2Cd'));
  expect(screen.getByText('a%2Cb of a%2Cb and c,d')).toBeVisible();
});

// Each row gives the bottom screen, the pages pushed over it, and the expected presentations from
// the bottom up. In the last row the sign-in is itself the bottom screen, so it isn't a modal and
// the page above it is a plain push.
test.each<[string, string, string[], string[]]>([
  ['a page', '/world', ['/settings', '/search'], ['push', 'push', 'push']],
  [
    'the comments',
    '/world',
    ['/comment-sheet', '/settings'],
    ['push', 'transparentModal', 'fullScreenModal'],
  ],
  ['the sign-in', '/world', ['/auth', '/settings'], ['push', 'fullScreenModal', 'fullScreenModal']],
  ['the sign-in after a sign-out', '/auth', ['/settings'], ['push', 'push']],
])('on iOS a page opened from %s fills the screen', async (_, first, paths, presentations) => {
  // `restoreAllMocks` in `afterEach` puts the real platform back.
  jest.replaceProperty(Platform, 'OS', 'ios');
  const { container } = await renderRouter(routes, { initialUrl: '/world' });
  await settle(() => router.replace(first));
  for (const path of paths) await settle(() => router.push(path));
  // Finds the native screens by a prop they carry; there the stack's `card` reads `push`.
  const screens = container.queryAll(({ props }) => 'stackPresentation' in props);
  expect(screens.map(({ props }) => props.stackPresentation)).toEqual(presentations);
});
