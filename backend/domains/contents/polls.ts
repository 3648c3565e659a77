/*
 * Takes a vote, stores it on the poll and answers with the poll as the voter now sees it. Refusals
 * about the poll's phase or an earlier vote carry the poll too, so the app can update what it
 * shows.
 */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { invalid, notFound, ServiceError } from '../../refusals.ts';
import type { ContentPoll } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { isVisibleTo } from '../lookups.ts';
import { phaseOf, pollFor } from './pollViews.ts';

/** A vote is final. */
export const polls = operations({
  'POST polls/{id}/votes': ({ me, state, params, body }) => {
    const poll = pollOf(state, params.id, me);
    const refusal = (code: string, message: string) =>
      new ServiceError(409, code, message, { poll: pollFor(state, me, poll) });
    const phase = phaseOf(state, poll);
    if (poll.votes.some(({ userId }) => userId === me)) {
      throw refusal('POLL_ALREADY_VOTED', 'You have already voted.');
    }
    if (phase === 'upcoming') throw refusal('POLL_NOT_STARTED', 'This poll has not started.');
    if (phase === 'ended') throw refusal('POLL_ENDED', 'This poll has ended.');

    const { choiceIds } = body;
    // A multiple poll without a maximum allows any number of options.
    const most = poll.multiple ? (poll.maxChoiceCount ?? Infinity) : 1;
    // Filtering the poll's own options drops unknown ids and counts repeated ones once. ['leek',
    // 'leek'] thus leaves 1 known against 2 sent, and the differing lengths refuse it.
    const known = Array.isArray(choiceIds) ? poll.choiceList.filter(({ id }) => choiceIds.includes(id)) : [];
    if (known.length === 0 || known.length !== choiceIds.length)
      throw invalid('Choose among the options of this poll.');
    if (known.length > most) throw invalid('These are more options than this poll allows.');
    poll.votes.push({ userId: me, choiceIds });
    return { data: pollFor(state, me, poll) };
  },
});

/**
 * Returns the stored poll itself, not a copy; the vote is pushed onto it. Polls in contents the
 * viewer may not see count as not found.
 */
function pollOf(state: State, id: Id, viewer: UserId): ContentPoll {
  const poll = [...state.contents.values()]
    .filter((content) => isVisibleTo(viewer, content))
    .flatMap((content) => content.polls)
    .find((held) => held.id === id);
  if (!poll) throw notFound('This poll is not here any more.');
  return poll;
}
