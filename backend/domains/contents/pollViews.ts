/*
 * Decides whether a poll is upcoming, open or ended, and what a viewer may see of it. Before the
 * end, only those who voted get the result, so guests wait until it closes.
 */
import type { Poll, PollResult } from '../../../src/core/records/contents.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import type { ContentPoll } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { instantOf } from '../pages.ts';

/**
 * The opening instant belongs to the poll, the closing one does not: from 100 to 200, it is open
 * at 100 and ended at 200. A null bound sets no limit.
 */
export function phaseOf(state: State, { opensAt, closesAt }: Pick<ContentPoll, 'opensAt' | 'closesAt'>) {
  if (opensAt !== null && state.now() < instantOf(opensAt)) return 'upcoming';
  return closesAt !== null && instantOf(closesAt) <= state.now() ? 'ended' : 'open';
}

/** A poll carries its result once the viewer has voted or nobody can any more. */
export function pollFor(state: State, viewer: UserId | null, poll: ContentPoll): Poll {
  const { opensAt, closesAt, earlierVotes, earlierVoters, votes, ...shown } = poll;
  const own = votes.find(({ userId }) => userId === viewer);
  if (!own && phaseOf(state, { opensAt, closesAt }) !== 'ended') return shown;

  const choiceResults = shown.choiceList.map(({ id }): PollResult['choiceResults'][number] => ({
    choiceId: id,
    voteCount: (earlierVotes[id] ?? 0) + votes.filter(({ choiceIds }) => choiceIds.includes(id)).length,
    selectedByMe: own?.choiceIds.includes(id) ?? false,
  }));
  // Votes may outnumber participants: three people choosing two options each make 6 votes.
  const totalVoteCount = choiceResults.reduce((sum, { voteCount }) => sum + voteCount, 0);
  return {
    ...shown,
    result: { choiceResults, totalVoteCount, participantCount: earlierVoters + votes.length },
  };
}
