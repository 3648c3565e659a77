import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import {
  buildContentFeedbackRequest,
  getContentFeedbackToastKey,
  shouldCloseAfterContentFeedback,
} from './contentFeedback';
import { useFeedVisibilityStore } from './feedVisibilityStore';
import { useFeedback } from './useFeedback';

/** Acts on a row of a content's menu. `onToast` learns what came of it, and whether the content is now blocked. */
export function useContentFeedback(contentId: Id, onToast?: (message: string, isBlocked: boolean) => void) {
  const { t } = useTranslation('common');
  return useFeedback({
    id: contentId,
    requestOf: (action) => buildContentFeedbackRequest(contentId, action),
    onOutcome(action, outcome) {
      const isBlocked = outcome === 'success' && shouldCloseAfterContentFeedback(action);
      if (isBlocked) useFeedVisibilityStore.getState().hideContent(contentId);
      onToast?.(t(getContentFeedbackToastKey(action, outcome)), isBlocked);
    },
  });
}
