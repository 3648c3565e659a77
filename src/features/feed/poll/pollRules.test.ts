/*
 * Checks the pure rules of a poll by tables of input and expected output: the selection after a
 * press, the share of the votes, and the reading of a failed vote.
 */
import { ApiException } from '@/core/api/request/errors';
import { readVoteFailure, shareOf, toggleChoice } from './pollRules';

// Order counts in these arrays. At a cap of 2 a third choice gives null, yet a press on one
// already chosen still removes it.
test.each([
  [{ multiple: false }, ['a'], 'a', ['a']],
  [{ multiple: false }, ['a'], 'b', ['b']],
  [{ multiple: true, maxChoiceCount: 2 }, ['b', 'a'], 'c', null],
  [{ multiple: true, maxChoiceCount: 2 }, ['b', 'a'], 'b', ['a']],
  [{ multiple: true, maxChoiceCount: null }, ['b', 'c'], 'a', ['b', 'c', 'a']],
])('in %j with %j, a press on %s', (poll, selection, choice, expected) => {
  expect(toggleChoice(poll, selection, choice)).toEqual(expected);
});

test.each([
  [0, 0, 0, 0],
  [0, 9, 0, 0],
  [1, 200, 1, 4],
  [29, 200, 15, 14.5],
])('%d of %d votes', (votes, total, percent, barPercent) => {
  expect(shareOf(votes, total)).toEqual({ percent, barPercent });
});

/**
 * An empty choiceList still passes isPoll, while { id: 1 } fails because its id is a number, so
 * that poll reads as null.
 */
const poll = { id: '1', title: 'Tea?', choiceList: [] };
test.each([
  [new ApiException(409, 'POLL_ENDED', '', { poll }), { poll, textKey: 'errors.ended' }],
  [
    new ApiException(409, 'POLL_ALREADY_VOTED', '', { poll: { id: 1 } }),
    { poll: null, textKey: 'errors.alreadyVoted' },
  ],
  [new Error('Offline'), { poll: null, textKey: 'errors.submitFailed' }],
])('a vote that fails with %s', (error, expected) => {
  expect(readVoteFailure(error)).toEqual(expected);
});
