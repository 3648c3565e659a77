/*
 * Opens the web screen inside an `expo-router` test tree and checks where each address ends up: in
 * the page, or with `urlOpener`, which is replaced by a spy so that nothing leaves the test. The
 * later tests play the native side instead: they fire load, download and process events at the web
 * view and look at the host line and the covers. The page is found by its label, which is the
 * title from the route.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Platform } from 'react-native';
import { buildWebViewPath } from '@/navigation/paths';
import { urlOpener } from '@/platform/linking/urlOpener';
import { settings } from '@/platform/settings';
import { WebViewScreen } from './WebViewScreen';

// Asks for the real component even where a mock is set up elsewhere, so that the events below meet
// the library's own handlers. Jest's Babel plugin lifts both calls above the imports, so they hold
// before the screen is loaded.
jest.mock('react-native-webview', () => jest.requireActual('react-native-webview'));
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({ __esModule: true, default: {} }));

// The ending counts in the path alone and in either case: `.PDF?version=2` is handed over, while
// `about?file=a.pdf` stays a page. On the media origin it is again the ending that decides, `.zip`
// against `.txt`.
test.each([
  ['https://media.test/Barley%20soup.PDF?version=2', 'another app'],
  ['https://media.test/plan.docx', 'another app'],
  ['http://old-site.test/news', 'another app'],
  [`${settings.webOrigin}/terms`, 'the page'],
  [`${settings.mediaOrigin}/tunes.zip`, 'another app'],
  [`${settings.mediaOrigin}/notes.txt`, 'the page'],
  ['https://elsewhere.test/index.php', 'the page'],
  ['https://media.test/about?file=a.pdf', 'the page'],
])('on Android %s shows in %s', async (url, place) => {
  const open = jest.spyOn(urlOpener, 'open').mockResolvedValue();
  // Starts on another route, so that leaving the web screen has somewhere to go back to.
  await renderRouter({ chat: () => null, webview: WebViewScreen }, { initialUrl: '/chat' });
  // The async `act` also lets the promise of `open` settle, and with it the step back to `/chat`.
  await act(async () => router.push(buildWebViewPath(url)));

  const isHandedOver = place === 'another app';
  // Exactly one call, with the address unchanged after its way through the route's parameters.
  expect(open.mock.calls).toEqual(isHandedOver ? [[url]] : []);
  expect(screen).toHavePathname(isHandedOver ? '/chat' : '/webview');
  open.mockRestore();
});

test('a file that no app takes stays on its page, which says so', async () => {
  // The rejection takes the other branch of `HandedOver`: the screen is not left, and a message
  // takes the place of the loading cover.
  const open = jest.spyOn(urlOpener, 'open').mockRejectedValue(new Error('Could not open URL'));
  await renderRouter({ chat: () => null, webview: WebViewScreen }, { initialUrl: '/chat' });
  await act(async () => router.push(buildWebViewPath('https://media.test/plan.docx', 'The plan')));

  expect(screen.getByText('No app on this phone can open this file.')).toBeVisible();
  expect(screen).toHavePathname('/webview');
  open.mockRestore();
});

test('whatever its title says, a page shows the end of its host, and can neither cover nor hide it', async () => {
  const own = `${settings.webOrigin}/terms`;
  await renderRouter({ webview: WebViewScreen }, { initialUrl: buildWebViewPath(own, 'Sign in') });
  const page = screen.getByLabelText('Sign in');
  // Finds the line by its ending, as each foreign host here ends in `.test`; undefined means that
  // no host is shown.
  const host = () => screen.queryByText(/\.test$/)?.props.children;
  const report = (event: 'loadingStart' | 'loadingFinish', url: string) =>
    fireEvent(page, event, { nativeEvent: { url, loading: event === 'loadingStart' } });

  // A video in full screen would lie over the host.
  expect(page).toHaveProp('allowsFullscreenVideo', false);
  expect(host()).toBeUndefined();
  await report('loadingStart', 'https://www.kestova.example.accounts.sign-in.evil.test/a');
  expect(host()).toBe('…ple.accounts.sign-in.evil.test');
  await report('loadingStart', 'about:blank');
  // `about:blank` is no HTTP address, so it never replaces the one before, and the host stays.
  expect(host()).toBeDefined();
  // Android reports the start of a load once its page shows, and also the end of one that the page has stopped.
  await report('loadingFinish', own);
  expect(host()).toBeDefined();
  // iOS reports the start before it asks the site, and no end of a load that was stopped.
  const platform = jest.replaceProperty(Platform, 'OS', 'ios');
  await report('loadingStart', own);
  expect(host()).toBeDefined();
  platform.restore();
  // The very report that iOS had to ignore counts again here, and the app's own address clears the
  // host.
  await report('loadingStart', own);
  expect(host()).toBeUndefined();
});

test('on iOS a page that shows stays in sight when it leads to its own contents or to a file', async () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'ios');
  const open = jest.spyOn(urlOpener, 'open').mockResolvedValue();
  const url = 'https://elsewhere.test/news';
  await renderRouter({ webview: WebViewScreen }, { initialUrl: buildWebViewPath(url, 'News') });
  const page = screen.getByLabelText('News');
  const report = (event: string, nativeEvent: object) => fireEvent(page, event, { nativeEvent });

  await report('loadingStart', { url });
  expect(screen.getByTestId('page-loading')).toBeVisible();
  await report('loadingFinish', { url });
  // Only the fragment differs from the page that shows, so no new load covers it.
  await report('loadingStart', { url: `${url}#weather` });
  expect(screen.queryByTestId('page-loading')).toBeNull();

  // With the load finished, the file goes to the handler from `usePageLinks`. The one used during
  // loading would replace the page by `HandedOver`.
  await report('fileDownload', { downloadUrl: `${url}/all.zip` });
  expect(open.mock.calls).toEqual([[`${url}/all.zip`]]);
  expect(page).toBeVisible();
  open.mockRestore();
  platform.restore();
});

test('a page whose process the phone has ended starts again once', async () => {
  await renderRouter({ webview: WebViewScreen }, { initialUrl: '/webview?url=https://a.test&title=News' });
  // Looks the page up at each call, so that the second event reaches whatever is mounted after the
  // restart.
  const endProcess = () =>
    fireEvent(screen.getByLabelText('News'), 'renderProcessGone', { nativeEvent: { didCrash: false } });
  await endProcess();
  expect(screen.queryByText('Failed to load page')).toBeNull();
  // The one restart is used up, so the second end shows the failure.
  await endProcess();
  expect(screen.getByText('Failed to load page')).toBeVisible();
});
