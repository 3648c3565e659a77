import type { Id } from '@/core/records/shared';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';

const raised = (count: number | undefined, by: number) => (count === undefined ? undefined : count + by);

/**
 * Adds a new comment to the counts on every card and page of its content. The baselines are the counts that
 * the caller knows. An unknown count is left alone: a guess would override the correct one on a card.
 */
export function bumpCommentCount(
  contentId: Id,
  body: string,
  baselineCommentCount?: number,
  baselineMentionCount?: number,
): void {
  const { overrides, setCounts } = useEngagementOverridesStore.getState();
  const override = overrides[contentId];
  const commentCount = raised(override?.commentCount ?? baselineCommentCount, 1);
  const mentionCount = raised(override?.mentionCount ?? baselineMentionCount, body.split('@').length - 1);
  if (commentCount !== undefined || mentionCount !== undefined) {
    setCounts(contentId, { commentCount, mentionCount });
  }
}
