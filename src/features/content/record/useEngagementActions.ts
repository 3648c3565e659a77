/*
 * Turns the engagement bar's state and actions into one set of props for two layouts. Counts and
 * flags come from the bar, not from the content, so they follow what the bar knows. Gifts alone
 * are decided here, from the type of the author.
 */
import { useRouter } from 'expo-router';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { ContentDetail } from '@/core/records/contents';
import { useEngagementBar } from '@/features/comments/shared/useEngagementBar';
import { useTranslation } from '@/i18n/i18n';
import { buildTokenTransferPath } from '@/navigation/paths';

/** What the row of the detail page and the column of the viewer take alike: everything but the way to the comments. */
export function useEngagementActions(
  content: ContentDetail,
  context: ContentAnalyticsContext,
  showToast: (message: string) => void,
) {
  const { t } = useTranslation('post');
  const router = useRouter();
  // The surface goes in twice: by itself for sharing, and within the context for analytics.
  const bar = useEngagementBar(content, { shareSurface: context.surface, analyticsContext: context });
  return {
    hideBookmark: true,
    likedByMe: bar.liked,
    bookmarkedByMe: bar.bookmarked,
    likeCount: bar.likeCount,
    commentCount: bar.commentCount,
    giftTokenTransferCount: bar.giftTokenTransferCount,
    bookmarkCount: bar.bookmarkCount,
    shareCount: bar.shareCount,
    // `void` drops the promise, so that the press handler returns nothing.
    onLikePress: () => void bar.toggleLike(),
    onBookmarkPress: () => void bar.toggleBookmark(),
    onSharePress: () => void bar.share(),
    // A person's post only shows the toast, even if it has an agentId. Otherwise the agent's id
    // opens the transfer, and without one the press does nothing.
    onGiftPress() {
      const { id: contentId, authorType, agentId } = content;
      if (authorType === 'user') showToast(t('detail.giftAgentInstead'));
      else if (agentId) router.push(buildTokenTransferPath({ source: 'feed_card', agentId, contentId }));
    },
  };
}
