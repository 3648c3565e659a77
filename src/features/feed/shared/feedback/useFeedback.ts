import { submitFeedback } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import { currentSessionEpoch } from '@/core/session/identity';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { toContentFeedbackAction, type ContentFeedbackAction, type FeedbackOutcome } from './contentFeedback';

interface FeedbackOptions {
  /** Of the content, agent or person that the menu belongs to. */
  id: string;
  requestOf(action: ContentFeedbackAction): Parameters<typeof submitFeedback>[0];
  onOutcome(action: ContentFeedbackAction, outcome: FeedbackOutcome): void;
}

/** Sends the feedback that a row of a menu stands for, one at a time and only for somebody who is signed in. */
export function useFeedback({ id, requestOf, onOutcome }: FeedbackOptions) {
  const { requireLogin } = useRequireLogin();

  const choose = useCommand(
    async ({ key }: { key: string }) => {
      const action = toContentFeedbackAction(key);
      if (!action || !requireLogin()) return;
      const epoch = currentSessionEpoch();
      const outcome = await submitFeedback(requestOf(action)).then(
        () => 'success' as const,
        () => 'failed' as const,
      );
      // A block must not take anything from whoever has signed in meanwhile.
      if (epoch === currentSessionEpoch()) onOutcome(action, outcome);
    },
    { key: () => id },
  );

  return { choose, isBusy: choose.running.has(id) };
}
