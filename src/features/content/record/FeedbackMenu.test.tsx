import { act, render } from '@testing-library/react-native';
import type { ContentDetail } from '@/core/records/contents';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { FeedbackMenu } from './FeedbackMenu';

let mockIsFocused = true;
const mockLeave = jest.fn();
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({}) }));
jest.mock('@/navigation/useLeaveScreen', () => ({ useLeaveScreen: () => mockLeave }));

test.each([
  ['leaves from below when its content is removed', false, 'contentIds', '1', [1, 1]],
  ['stays below when another content is removed', false, 'contentIds', '2', [0, 0]],
  ['stays below when a person is blocked', false, 'userIds', '1', [0, 0]],
  ['stays on show for the toast, and then leaves', true, 'contentIds', '1', [0, 1]],
] as const)(
  'a page that was opened again after a block %s',
  async (_, isFocused, kind, removedId, timesLeft) => {
    jest.useFakeTimers();
    mockLeave.mockClear();
    mockIsFocused = isFocused;
    const { add, reset } = useRemovalsStore.getState();
    add('contentIds', '1');
    await render(<FeedbackMenu content={{ id: '1' } as ContentDetail} onToast={() => undefined} />);
    await act(async () => add(kind, removedId));
    const leftAtOnce = mockLeave.mock.calls.length;
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect([leftAtOnce, mockLeave.mock.calls.length]).toEqual(timesLeft);
    reset();
    jest.useRealTimers();
  },
);
