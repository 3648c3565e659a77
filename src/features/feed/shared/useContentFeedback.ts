/*
 * Sends the user's feedback on one content to the server and, where the action calls for it, hides
 * that content in the feed. The key of the chosen row becomes an action, and login is checked
 * before anything is sent. Both a success and a failure end in a translated message for `onToast`.
 */
import { submitFeedback } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/gates';
import {
  buildContentFeedbackRequest,
  getContentFeedbackToastKey,
  shouldCloseAfterContentFeedback,
  toContentFeedbackAction,
} from './contentFeedback';
import { useFeedVisibilityStore } from './feedVisibilityStore';

/** Acts on a row of a content's menu. `onToast` learns what came of it, and whether the content is now blocked. */
export function useContentFeedback(contentId: Id, onToast?: (message: string, isBlocked: boolean) => void) {
  const { t } = useTranslation('common');
  const { requireLogin } = useRequireLogin();

  const choose = useCommand(
    async ({ key }: { key: string }) => {
      const action = toContentFeedbackAction(key);
      if (!action || !requireLogin()) return;
      // Both outcomes become a boolean, so a refused request leads to the 'failed' message and not
      // to a rejected command.
      const isTaken = await submitFeedback(buildContentFeedbackRequest(contentId, action)).then(
        () => true,
        () => false,
      );
      // Needs the server's consent first: after a failure the content stays visible and `onToast`
      // gets false.
      const isBlocked = isTaken && shouldCloseAfterContentFeedback(action);
      if (isBlocked) useFeedVisibilityStore.getState().hideContent(contentId);
      onToast?.(t(getContentFeedbackToastKey(action, isTaken ? 'success' : 'failed')), isBlocked);
    },
    { key: () => contentId },
  );

  // Looks up the same id that `key` gives the command, so feedback under way on another content
  // doesn't make this one busy.
  return { choose, isBusy: choose.running.has(contentId) };
}
