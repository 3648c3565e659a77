/*
 * Checks the refresh pill's five-minute clock and its choice of faces, together with the
 * recommended rooms it draws on. Focus and the server's answer are module variables that the mocks
 * read when called, so a test changes them and then renders or advances the time.
 */
import { act, renderHook } from '@testing-library/react-native';
import { MINUTE_MS } from '@/core/format/time';
import { useRecommendedAgentRooms } from '../rooms/useRecommendedAgentRooms';
import { useFeedVisibilityStore } from '../shared/feedback/feedVisibilityStore';
import { useRefreshPill } from './useRefreshPill';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
/**
 * The blank address is trimmed away when faces are picked, which leaves one usable picture for
 * three places.
 */
let mockRooms: object[] | null = [{ agent: { avatarUrl: ' ' } }, { agent: { avatarUrl: 'a.jpg' } }];
jest.mock('@/core/api/content', () => ({ fetchRecommendedAgentRooms: async () => ({ data: mockRooms }) }));

test('only the time on the screen counts, over several visits', async () => {
  jest.useFakeTimers();
  const { result, rerender } = await renderHook(useRefreshPill);
  const spend = async (minutes: number, isFocused: boolean) => {
    mockIsFocused = isFocused;
    // The mocked focus notifies nobody, so the hook sees a change only when it renders again.
    await rerender(undefined);
    await act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE_MS));
  };
  // Three minutes count, the ten away do not, and the return sets a timer for the remaining two.
  // After one more minute the total is four, so the pill is still off; the last minute completes
  // the five.
  await spend(3, true);
  await spend(10, false);
  await spend(1, true);
  expect(result.current.isEnabled).toBe(false);
  await spend(1, true);
  expect(result.current).toEqual({ isEnabled: true, avatarUrls: ['a.jpg', null, null] });
});

// With null instead of a list there is nothing to draw from, and the avatars must still come as
// three entries.
test('an answer without rooms leaves the placeholders', async () => {
  jest.useFakeTimers();
  mockIsFocused = true;
  mockRooms = null;
  const { result } = await renderHook(useRefreshPill);
  await act(() => jest.advanceTimersByTimeAsync(5 * MINUTE_MS));
  expect(result.current).toEqual({ isEnabled: true, avatarUrls: [null, null, null] });
});

test('an agent that is blocked is no longer recommended', async () => {
  // The tests above installed fake timers, which would otherwise stay in force here.
  jest.useRealTimers();
  mockRooms = [{ agent: { id: '7' } }, { agent: { id: '8' } }];
  const { result } = await renderHook(useRecommendedAgentRooms);
  await act(async () => useFeedVisibilityStore.getState().muteAgent('7'));
  expect(result.current.items).toEqual([{ agent: { id: '8' } }]);
});
