import { useState } from 'react';
import { submitPollVote } from '@/core/api/content';
import { useCommand } from '@/core/commands/commands';
import type { Poll } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useToast } from '@/ui/useToast';
import { readVoteFailure, toggleChoice } from './pollRules';

interface Voting {
  /** The owner's copy: a new one takes the place of everything here. */
  given: Poll;
  poll: Poll;
  selection: string[];
}

export function usePoll(given: Poll, onPollChange?: (poll: Poll) => void) {
  const { t } = useTranslation('poll');
  const { requireLogin } = useRequireLogin();
  const { showToast, toast } = useToast();
  const [voting, setVoting] = useState<Voting>({ given, poll: given, selection: [] });
  if (voting.given !== given) setVoting({ given, poll: given, selection: [] });
  const { poll, selection } = voting;

  const apply = (current: Poll) => {
    setVoting((held) => ({ ...held, poll: current, selection: [] }));
    onPollChange?.(current);
  };

  const vote = useCommand(async () => {
    if (selection.length === 0 || !requireLogin()) return;
    await submitPollVote(poll.id, { choiceIds: selection }).then(
      (voted) => apply(voted ?? poll),
      (error: unknown) => {
        const failure = readVoteFailure(error);
        // Without a result the poll is still to be voted on, and the choice is worth keeping.
        if (failure.poll?.result) apply(failure.poll);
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
      if (next) setVoting({ ...voting, selection: next });
      else showToast(t('maxReached', { count: poll.maxChoiceCount ?? 0 }));
    },
  };
}
