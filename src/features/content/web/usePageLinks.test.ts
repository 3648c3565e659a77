import { renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/app/appState';
import { usePageLinks } from './usePageLinks';

let mockIsFocused = true;
const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  useIsFocused: () => mockIsFocused,
  useRouter: () => ({ push: mockPush }),
}));

test('a page opens one link by itself, then one for each touch, and none while it is covered', async () => {
  const { result, rerender } = await renderHook(usePageLinks);
  const open = (path: string) => expect(result.current.shouldLoad(`kestova:/${path}`)).toBe(false);
  open('/agent/1');
  open('/agent/2');
  result.current.onTouch();
  open('/agent/3');
  open('/agent/4');

  result.current.onTouch();
  jest.spyOn(appState, 'current').mockReturnValueOnce('background');
  open('/agent/5');
  mockIsFocused = false;
  await rerender(undefined);
  open('/agent/6');

  expect(mockPush.mock.calls).toEqual([['/agent/1'], ['/agent/3']]);
});
