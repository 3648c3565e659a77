import { act, renderHook } from '@testing-library/react-native';
import { MINUTE_MS } from '@/core/format/time';
import { useRefreshPill } from './useRefreshPill';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
jest.mock('@/core/api/content', () => ({
  fetchRecommendedAgentRooms: async () => ({
    data: [{ agent: { avatarUrl: ' ' } }, { agent: { avatarUrl: 'a.jpg' } }],
  }),
}));

test('only the time on the screen counts, over several visits', async () => {
  jest.useFakeTimers();
  const { result, rerender } = await renderHook(useRefreshPill);
  const spend = async (minutes: number, isFocused: boolean) => {
    mockIsFocused = isFocused;
    await rerender(undefined);
    await act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE_MS));
  };
  await spend(3, true);
  await spend(10, false);
  await spend(1, true);
  expect(result.current.isEnabled).toBe(false);
  await spend(1, true);
  expect(result.current).toEqual({ isEnabled: true, avatarUrls: ['a.jpg', null, null] });
});
