/*
 * Mounts the hook twice to show that the last answer, kept in the module, outlives the component.
 */
import { renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { useScreenReader } from './screenReader';

test('what mounts again knows from its first moment that a screen reader is on', async () => {
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValue(true);
  const seen: boolean[] = [];
  const mount = () => renderHook(() => void seen.push(useScreenReader()));
  await (await mount()).unmount();
  await mount();
  // False until the answer arrives, then true; the second mount starts with true, and the same
  // answer again renders nothing.
  expect(seen).toEqual([false, true, true]);
});
