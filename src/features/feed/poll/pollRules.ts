import { ErrorCode, isApiException } from '@/core/api/request/errors';
import { clamp } from '@/core/format/numbers';
import { isRecord } from '@/core/format/untyped';
import type { Poll } from '@/core/records/contents';

/** Guards the polls that come inside refusals. */
export const isPoll = (value: unknown): value is Poll =>
  isRecord(value) &&
  typeof value.id === 'string' &&
  typeof value.title === 'string' &&
  Array.isArray(value.choiceList);

/** The selection after a press on a choice, in the order in which it was made; null when the cap forbids one more. */
export function toggleChoice(
  { multiple, maxChoiceCount }: Pick<Poll, 'multiple' | 'maxChoiceCount'>,
  selection: readonly string[],
  choiceId: string,
): string[] | null {
  if (!multiple) return [choiceId];
  if (selection.includes(choiceId)) return selection.filter((id) => id !== choiceId);
  return selection.length < (maxChoiceCount ?? Infinity) ? [...selection, choiceId] : null;
}

/** A choice's share of the votes. However small, one with a vote has a bar that can be seen. */
export function shareOf(voteCount: number, totalVoteCount: number): { percent: number; barPercent: number } {
  if (totalVoteCount <= 0 || voteCount <= 0) return { percent: 0, barPercent: 0 };
  const exact = (voteCount * 100) / totalVoteCount;
  return { percent: Math.round(exact), barPercent: clamp(exact, 4, 100) };
}

const REFUSALS = [
  { code: ErrorCode.POLL_NOT_STARTED, textKey: 'errors.notStarted' },
  { code: ErrorCode.POLL_ENDED, textKey: 'errors.ended' },
  { code: ErrorCode.POLL_ALREADY_VOTED, textKey: 'errors.alreadyVoted' },
] as const;

/** What to say of a failed vote, and the poll as it now stands if the server sent it along. */
export function readVoteFailure(error: unknown) {
  const refusal = isApiException(error) ? error : null;
  const poll = isRecord(refusal?.details) ? refusal.details.poll : null;
  return {
    poll: isPoll(poll) ? poll : null,
    textKey: REFUSALS.find(({ code }) => code === refusal?.errorCode)?.textKey ?? 'errors.submitFailed',
  } as const;
}
