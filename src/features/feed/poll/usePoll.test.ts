import { act, renderHook } from '@testing-library/react-native';
import { submitPollVote } from '@/core/api/content';
import { signInAs } from '@/core/session/testSession';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { usePoll } from './usePoll';

jest.mock('expo-router', () => ({}));
jest.mock('@/core/api/content');
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({ requireLogin: () => true }) }));

test('a card that is scrolled away keeps its choice, and a vote that then fails is told', async () => {
  await act(async () => signInAs('ada'));
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const poll = { id: '1', title: 'Tea?', multiple: false, choiceList: [{ id: 'yes', title: 'Yes' }] };
  const { result, unmount } = await renderHook(() => usePoll(poll));
  await act(async () => result.current.toggle('yes'));

  let fail = (_error: Error) => {};
  jest.mocked(submitPollVote).mockReturnValue(new Promise((_, reject) => (fail = reject)));
  await act(async () => void result.current.vote());
  await unmount();
  await act(async () => fail(new Error('offline')));
  expect(told.mock.calls).toEqual([['Unable to submit your vote.']]);

  const again = await renderHook(() => usePoll({ ...poll }));
  expect(again.result.current.selection).toEqual(['yes']);
});
