import { submitFeedback } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import { currentSessionEpoch } from '@/core/session/identity';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { toContentFeedbackAction, type ContentFeedbackAction, type FeedbackOutcome } from './contentFeedback';

interface FeedbackOptions {
  /** Id of the content, agent or person that the menu belongs to. */
  id: string;
  requestOf(action: ContentFeedbackAction): Parameters<typeof submitFeedback>[0];
  onOutcome(action: ContentFeedbackAction, outcome: FeedbackOutcome): void;
}

/** Sends the chosen menu item as feedback: one request at a time, and only for signed-in users. */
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
      // If another user has signed in meanwhile, the block must not hide anything from them.
      if (epoch === currentSessionEpoch()) onOutcome(action, outcome);
    },
    { key: () => id },
  );

  return { choose, isBusy: choose.running.has(id) };
}
