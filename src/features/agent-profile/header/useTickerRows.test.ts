import { act, renderHook } from '@testing-library/react-native';
import { useTickerRows } from './useTickerRows';

// Of 50 entries, 35 belong in the ticker: "0" to "34".
const mockLogs = Array.from({ length: 50 }, (_, at) => ({
  id: String(at - 15),
  type: at < 15 ? 'status' : at % 2 ? 'thinking' : 'tool_call',
}));
jest.mock('@/core/api/content', () => ({ fetchAgentRoomHeartbeatLogs: async () => ({ logs: mockLogs }) }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['goes round its first 30 entries', false, ['29', '0']],
  ['stands still for a resting agent', true, ['0', '1']],
])('the ticker %s', async (_, standsStill, later) => {
  const { result } = await renderHook(() => useTickerRows('7', standsStill).map(({ id }) => id));
  expect(result.current).toEqual(['0', '1']);
  await act(async () => jest.advanceTimersByTime(29 * 1500));
  expect(result.current).toEqual(later);
});
