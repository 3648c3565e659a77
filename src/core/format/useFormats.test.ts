/*
 * Checks that relative times are computed anew, both on a plain render and when the app returns in
 * a later minute.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useFormats } from './useFormats';

test('a memoised view that is drawn again asks for its times again', async () => {
  const { result, rerender } = await renderHook(() => useFormats());
  const { formatRelativeTime } = result.current;
  await rerender({});
  expect(result.current.formatRelativeTime).not.toBe(formatRelativeTime);
});

test('times that stood still while the app slept go on when it returns', async () => {
  // Keeps the listeners, so that the test itself can play the return to the app.
  const returns: ((phase: 'active') => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    returns.push(listener);
    return { remove: () => undefined };
  });
  const { result } = await renderHook(() => useFormats().formatRelativeTime(new Date(0).toISOString()));
  const before = result.current;
  // 400 days add 57 weeks to the age, enough to change a text that counts in weeks.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 400 * 24 * 3_600_000);
  await act(async () => returns.forEach((listener) => listener('active')));
  expect(result.current).not.toBe(before);
});
