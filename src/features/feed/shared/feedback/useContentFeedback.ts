import type { Id } from '@/core/records/shared';
import { getAuthIdentity } from '@/core/session/identity';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { useTranslation } from '@/i18n/i18n';
import { isOwnPost, type Authored } from '../feedAuthor';
import {
  buildContentFeedbackRequest,
  getContentFeedbackToastKey,
  shouldCloseAfterContentFeedback,
} from './contentFeedback';
import { useFeedVisibilityStore } from './feedVisibilityStore';
import { useFeedback } from './useFeedback';

/** Handles a content's menu. `onToast` gets the result as text, and whether the content is now blocked. */
export function useContentFeedback(
  content: Authored & { id: Id },
  onToast?: (message: string, isBlocked: boolean) => void,
) {
  const { t } = useTranslation('common');
  return useFeedback({
    id: content.id,
    requestOf: (action) => buildContentFeedbackRequest(content.id, action),
    onOutcome(action, outcome) {
      const isBlocked = outcome === 'success' && shouldCloseAfterContentFeedback(action);
      if (isBlocked) {
        useFeedVisibilityStore.getState().hideContent(content.id);
        // The user's own posts stay in their profile, even when blocked.
        if (!isOwnPost(content, getAuthIdentity().identity))
          useRemovalsStore.getState().add('contentIds', content.id);
      }
      onToast?.(t(getContentFeedbackToastKey(action, outcome)), isBlocked);
    },
  });
}
