import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { buildWebViewPath } from '@/navigation/paths';
import { urlOpener } from '@/platform/linking/urlOpener';
import { settings } from '@/platform/settings';
import { WebViewScreen } from './WebViewScreen';

test.each([
  ['https://media.test/Barley%20soup.PDF?version=2', 'another app'],
  ['https://media.test/plan.docx', 'another app'],
  ['https://media.test/notes.txt', 'the page'],
  ['https://media.test/about?file=a.pdf', 'the page'],
])('on Android %s shows in %s', async (url, place) => {
  const open = jest.spyOn(urlOpener, 'open').mockResolvedValue();
  await renderRouter({ chat: () => null, webview: WebViewScreen }, { initialUrl: '/chat' });
  await act(async () => router.push(buildWebViewPath(url)));

  const isHandedOver = place === 'another app';
  expect(open.mock.calls).toEqual(isHandedOver ? [[url]] : []);
  expect(screen).toHavePathname(isHandedOver ? '/chat' : '/webview');
  open.mockRestore();
});

test('a file that no app takes stays on its page, which says so', async () => {
  const open = jest.spyOn(urlOpener, 'open').mockRejectedValue(new Error('Could not open URL'));
  await renderRouter({ chat: () => null, webview: WebViewScreen }, { initialUrl: '/chat' });
  await act(async () => router.push(buildWebViewPath('https://media.test/plan.docx', 'The plan')));

  expect(screen.getByText('No app on this phone can open this file.')).toBeVisible();
  expect(screen).toHavePathname('/webview');
  open.mockRestore();
});

test('whatever its title says, a page shows the end of its host, also after it has moved on', async () => {
  const own = `${settings.webOrigin}/terms`;
  await renderRouter({ webview: WebViewScreen }, { initialUrl: buildWebViewPath(own, 'Sign in') });
  const page = screen.getByLabelText('Sign in');
  const host = () => screen.queryByText(/\.test$/)?.props.children;
  const goTo = (url: string) => fireEvent(page, 'navigationStateChange', { url });

  expect(host()).toBeUndefined();
  await goTo('https://www.kestova.example.accounts.sign-in.evil.test/a');
  expect(host()).toBe('…ple.accounts.sign-in.evil.test');
  await goTo('about:blank');
  expect(host()).toBeDefined();
  await goTo(own);
  expect(host()).toBeUndefined();
});
