import { useState } from 'react';
import { submitPollVote } from '@/core/api/content';
import { useCommand } from '@/core/commands/commands';
import type { Poll } from '@/core/records/contents';
import { createKeptState } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { readVoteFailure, toggleChoice } from './pollRules';

/** A list drops a card that is scrolled away, but not what was chosen on it. */
const useKeptSelection = createKeptState<{ selection: readonly string[] }>({ selection: [] });

export function usePoll(given: Poll, onPollChange?: (poll: Poll) => void) {
  const { t } = useTranslation('poll');
  const { requireLogin } = useRequireLogin();
  const { showToast, toast } = useToast();
  const { followThrough } = useFollowThrough();
  const [{ selection }, keep] = useKeptSelection(given.id);
  // A new copy from the owner takes the place of what the server has answered here.
  const [held, setHeld] = useState({ given, poll: given });
  if (held.given !== given) setHeld({ given, poll: given });
  const { poll } = held;

  const apply = (current: Poll) => {
    setHeld((last) => ({ ...last, poll: current }));
    keep({ selection: [] });
    onPollChange?.(current);
  };

  const vote = useCommand(async () => {
    if (selection.length === 0 || !requireLogin()) return;
    const sent = submitPollVote(poll.id, { choiceIds: [...selection] });
    await followThrough(sent, t('errors.submitFailed')).then(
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
      if (next) keep({ selection: next });
      else showToast(t('maxReached', { count: poll.maxChoiceCount ?? 0 }));
    },
  };
}
