/*
 * Feeds one page's links to the hook in sequence and compares the router's pushes at the end. The
 * order matters, since each step starts from the permission that the former left.
 */
import { renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/app/appState';
import { usePageLinks } from './usePageLinks';

let mockIsFocused = true;
const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  useIsFocused: () => mockIsFocused,
  useRouter: () => ({ push: mockPush }),
}));

const WEB_PAGE = '/webview?url=https%3A%2F%2Felsewhere.test';

test('a page opens one link by itself, but no other page, then one for each touch, and none while covered', async () => {
  const { result, rerender } = await renderHook(usePageLinks);
  const open = (path: string) => expect(result.current.shouldLoad(`kestova:/${path}`)).toBe(false);
  open(WEB_PAGE);
  // Encoded twice, with the w of the page's name escaped as %77: it shows only after repeated
  // decoding.
  open(`/world?pendingDeepLink=${encodeURIComponent(encodeURIComponent(WEB_PAGE.replace('w', '%77')))}`);
  open(`/agent/%${'25'.repeat(50)}41`);
  open('/agent/1');
  open('/agent/2');
  result.current.onTouch();
  open(WEB_PAGE);
  open('/agent/4');

  result.current.onTouch();
  jest.spyOn(appState, 'current').mockReturnValueOnce('background');
  // Refused before the touch is spent, so the next link fails for want of focus alone.
  open('/agent/5');
  mockIsFocused = false;
  await rerender(undefined);
  open('/agent/6');

  expect(mockPush.mock.calls).toEqual([['/agent/1'], [WEB_PAGE]]);
});
