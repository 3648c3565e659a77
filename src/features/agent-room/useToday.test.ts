/*
 * Checks both ways in which the day key moves on: the timer set for midnight and the return to the
 * foreground.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/app/appState';
import { useToday } from './useToday';

afterEach(() => jest.useRealTimers());

it('moves on at midnight, and on return after its timer has slept', async () => {
  // One minute before midnight, so the 60,000 ms below just reach it.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59) });
  const subscribe = jest.spyOn(appState, 'subscribe').mockReturnValue(() => undefined);
  const { result } = await renderHook(useToday);
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(result.current).toBe('2027-01-01');

  // Moves the clock without running timers, as sleep does.
  jest.setSystemTime(new Date(2027, 0, 3, 8));
  await act(async () => subscribe.mock.lastCall?.[0]('active'));
  expect(result.current).toBe('2027-01-03');
});
