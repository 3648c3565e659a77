import { trackContentInteraction, type ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { shareContent } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { useEngagementOverride, useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useTranslation } from '@/i18n/i18n';
import { shareLink } from '@/ui/share';
import { toggleContentBookmark, toggleContentLike } from '../engagement/contentMarks';
import { shownEngagement, type Engaged } from '../engagement/engagementRules';

export interface EngagementContent extends Engaged {
  id: Id;
  title?: string | null;
  presentationFamily?: string;
}

export interface EngagementBarOptions {
  shareSurface?: string;
  presentationFamily?: string | null;
  analyticsContext?: ContentAnalyticsContext | null;
}

/** A content's likes, bookmarks and counts, the same on every card and page. Its commands never reject. */
export function useEngagementBar(content: EngagementContent, options: EngagementBarOptions = {}) {
  const { t } = useTranslation('engagement');
  const { id } = content;
  const { isAuthenticated } = useAuthIdentity();
  const shown = shownEngagement(content, useEngagementOverride(id), isAuthenticated);
  const setCounts = useEngagementOverridesStore((store) => store.setCounts);

  const surface = options.shareSurface ?? 'detail';
  const presentationFamily = options.presentationFamily ?? content.presentationFamily;
  const context = options.analyticsContext ?? { contentId: id, surface, presentationFamily };

  const share = useCommand(
    async () => {
      const { url } = await shareContent(id, { surface, presentationFamily });
      // Creating the link counts as a share, whatever the user then does in the system's share sheet.
      setCounts(id, { shareCount: shown.shareCount + 1 });
      trackContentInteraction(context, 'share');
      const title = content.title?.trim();
      await shareLink({
        url,
        title: title ? t('share.title', { title }) : t('share.fallbackTitle'),
        message: title ? t('share.message', { title }) : t('share.fallbackMessage'),
      });
    },
    { key: () => id },
  );

  return {
    ...shown,
    toggleLike: () => toggleContentLike(id, { isOn: shown.liked, count: shown.likeCount }, context),
    toggleBookmark: () =>
      toggleContentBookmark(id, { isOn: shown.bookmarked, count: shown.bookmarkCount }, context),
    async share() {
      await share().catch(() => undefined);
    },
    giftTokenTransfer: () => setCounts(id, { giftTokenTransferCount: shown.giftTokenTransferCount + 1 }),
  };
}
