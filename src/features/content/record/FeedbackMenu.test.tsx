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
  ['leaves from below when its content is removed', false, '1', 1],
  ['stays below when another content is removed', false, '2', 0],
  ['stays on show for the toast', true, '1', 0],
])('a page %s', async (_does, isFocused, removedId, timesLeft) => {
  mockLeave.mockClear();
  mockIsFocused = isFocused;
  await render(<FeedbackMenu content={{ id: '1' } as ContentDetail} onToast={() => undefined} />);
  await act(async () => useRemovalsStore.getState().add('contentIds', removedId));
  expect(mockLeave).toHaveBeenCalledTimes(timesLeft);
  useRemovalsStore.getState().reset();
});
