/*
 * Runs usePoll with a signed-in session and a mocked vote request, and checks what outlives a
 * single card: the choice, the answer and the message of a late failure. The kept state is looked
 * up by poll id, so the tests use different ids ('1', 'answered', 'refused', 'early') to stay out
 * of each other's way.
 */
import { act, renderHook } from '@testing-library/react-native';
import { submitPollVote } from '@/core/api/content';
import { ApiException } from '@/core/api/request/errors';
import type { Poll } from '@/core/records/contents';
import { signInAs } from '@/core/session/testSession';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { usePoll } from './usePoll';

jest.mock('expo-router', () => ({}));
// There is no factory here, so each test sets the answer of submitPollVote before it votes.
jest.mock('@/core/api/content');
// A vote returns early when requireLogin gives false, so the gate has to say true for a request to
// be sent.
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({ requireLogin: () => true }) }));

const choiceList = [{ id: 'yes', title: 'Yes' }];
/**
 * Has no result unless one is passed in, which is the case where usePoll falls back to the kept
 * answer.
 */
const pollOf = (id: string, fields?: Partial<Poll>): Poll => ({
  id,
  title: 'Tea?',
  multiple: false,
  choiceList,
  ...fields,
});
const resultOf = (totalVoteCount: number) => ({ choiceResults: [], totalVoteCount, participantCount: 1 });

test('a card that is scrolled away keeps its choice, and a vote that then fails is told', async () => {
  await act(async () => signInAs('ada'));
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const poll = pollOf('1');
  const { result, unmount } = await renderHook(() => usePoll(poll));
  await act(async () => result.current.toggle('yes'));

  // The promise runs its executor at once, so fail is already the real reject when the card votes.
  // That lets the test choose the moment of failure, after the unmount.
  let fail = (_error: Error) => {};
  jest.mocked(submitPollVote).mockReturnValue(new Promise((_, reject) => (fail = reject)));
  await act(async () => void result.current.vote());
  await unmount();
  await act(async () => fail(new Error('offline')));
  // The card and its toast are gone by now, so the message has to arrive through the listener for
  // late writes.
  expect(told.mock.calls).toEqual([['Unable to submit your vote.']]);

  // This is a new object with the same id, which shows that the choice is found by id and not by
  // identity.
  const again = await renderHook(() => usePoll({ ...poll }));
  expect(again.result.current.selection).toEqual(['yes']);
});

test.each([
  ['answered', (poll: Poll) => Promise.resolve(poll)],
  ['refused', (poll: Poll) => Promise.reject(new ApiException(409, 'POLL_ALREADY_VOTED', '', { poll }))],
])(
  'a vote that is %s gives every card of the poll its result, until a newer one loads',
  async (how, answer) => {
    await act(async () => signInAs('ada'));
    const card = await renderHook(() => usePoll(pollOf(how)));
    const other = await renderHook(usePoll, { initialProps: pollOf(how) });
    jest.mocked(submitPollVote).mockReturnValue(answer(pollOf(how, { result: resultOf(5) })));
    await act(async () => card.result.current.toggle('yes'));
    await act(() => card.result.current.vote());
    expect(card.result.current.poll.result?.totalVoteCount).toBe(5);
    expect(other.result.current.poll.result?.totalVoteCount).toBe(5);
    // A given poll that has a result of its own wins over the kept one, so 6 replaces 5.
    await other.rerender(pollOf(how, { result: resultOf(6) }));
    expect(other.result.current.poll.result?.totalVoteCount).toBe(6);
  },
);

test('a refusal for being early brings the poll as it is now, and leaves the choice', async () => {
  await act(async () => signInAs('ada'));
  const onPollChange = jest.fn();
  const { result } = await renderHook(() => usePoll(pollOf('early'), onPollChange));
  const poll = pollOf('early', { title: 'Tea, at five?' });
  jest.mocked(submitPollVote).mockRejectedValue(new ApiException(409, 'POLL_NOT_STARTED', '', { poll }));
  await act(async () => result.current.toggle('yes'));
  await act(() => result.current.vote());
  // The poll in this refusal has no result, so it is passed on to onPollChange but doesn't clear
  // the selection.
  expect(onPollChange.mock.calls).toEqual([[poll]]);
  expect(result.current.selection).toEqual(['yes']);
});
