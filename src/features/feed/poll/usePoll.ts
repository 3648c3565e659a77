import { submitPollVote } from '@/core/api/content';
import { useCommand } from '@/core/commands/commands';
import type { Poll } from '@/core/records/contents';
import { createKeptState } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { readVoteFailure, toggleChoice } from './pollRules';

interface KeptVote {
  selection: readonly string[];
  /** The poll with its result, once there is one: other lists and pages may still hold it without. */
  answered: Poll | null;
}

/** A list drops a card that is scrolled away, but not what was chosen on it. */
const useKeptVote = createKeptState<KeptVote>({ selection: [], answered: null });

export function usePoll(given: Poll, onPollChange?: (poll: Poll) => void) {
  const { t } = useTranslation('poll');
  const { requireLogin } = useRequireLogin();
  const { showToast, toast } = useToast();
  const { followThrough } = useFollowThrough();
  const [{ selection, answered }, keep] = useKeptVote(given.id);
  const poll = given.result ? given : (answered ?? given);

  const apply = (current: Poll) => {
    // Without a result the poll is still to be voted on, and the choice is worth keeping.
    if (current.result) keep({ selection: [], answered: current });
    onPollChange?.(current);
  };

  const vote = useCommand(async () => {
    if (selection.length === 0 || !requireLogin()) return;
    const sent = submitPollVote(poll.id, { choiceIds: [...selection] });
    await followThrough(sent, t('errors.submitFailed')).then(
      (voted) => apply(voted ?? poll),
      (error: unknown) => {
        const failure = readVoteFailure(error);
        if (failure.poll) apply(failure.poll);
        showToast(t(failure.textKey));
      },
    );
  });

  return {
    poll,
    selection,
    toast,
    vote,
    isSubmitting: vote.running.size > 0,
    toggle(choiceId: string) {
      const next = toggleChoice(poll, selection, choiceId);
      if (next) keep({ selection: next });
      else showToast(t('maxReached', { count: poll.maxChoiceCount ?? 0 }));
    },
  };
}
