/*
 * Starts the wait while a modal still shows, then closes the modal and steps fake time past its
 * exit.
 */
import { renderHook } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { modalsGone, useModalExit } from './modalExit';

test('on iOS a picker waits until the last closing modal has gone', async () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'ios');
  const isGone = jest.fn();
  const modal = await renderHook(({ isShown }: { isShown: boolean }) => useModalExit(isShown), {
    initialProps: { isShown: true },
  });

  void modalsGone().then(isGone);
  await modal.rerender({ isShown: false });
  // The zero timeout fires first and finds about 600 ms left, so 500 is too early and 700 enough.
  await jest.advanceTimersByTimeAsync(500);
  expect(isGone).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(isGone).toHaveBeenCalled();
});
