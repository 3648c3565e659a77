/*
 * Drives the hook with fake timers through a burst of store changes, then through an unmount in
 * the middle of a pause.
 */
import { renderHook } from '@testing-library/react-native';
import { useNotificationStore } from './notificationStore';
import { useOnLiveChange } from './useOnLiveChange';

test('tells the first change at once, and of a storm one a second and the last', async () => {
  jest.useFakeTimers();
  const seen: number[] = [];
  const { unmount } = await renderHook(() =>
    useOnLiveChange('addedCount', () => seen.push(useNotificationStore.getState().addedCount)),
  );
  for (let id = 1; id <= 25; id++) {
    useNotificationStore.getState().addNotification({ id: `${id}`, read: false });
    jest.advanceTimersByTime(100);
  }
  // Number 10 arrives at 900 ms and the pause ends at 1,000, so that call sees 10; the next, at
  // 2,000, sees 20.
  expect(seen).toEqual([1, 10, 20]);
  jest.advanceTimersByTime(5000);
  expect(seen).toEqual([1, 10, 20, 25]);

  // 26 is told at once, while 27 waits for the pause to end and is dropped by the unmount.
  useNotificationStore.getState().addNotification({ id: '26', read: false });
  useNotificationStore.getState().addNotification({ id: '27', read: false });
  await unmount();
  jest.advanceTimersByTime(5000);
  expect(seen).toEqual([1, 10, 20, 25, 26]);
  jest.useRealTimers();
});
