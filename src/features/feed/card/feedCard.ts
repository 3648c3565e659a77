import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { FeedItem } from '@/core/records/contents';
import { buildContentDetailPath, buildContentImmersivePath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { resolveFeedAuthor } from '../shared/feedAuthor';

export type FeedSurface = 'world_for_you' | 'world_follow' | 'hashtag';

/** A content at its place in a list. */
export interface PlacedItem {
  item: FeedItem;
  feedPosition?: number | null;
  feedSurface: FeedSurface;
}

export interface FeedCardProps extends PlacedItem {
  /** Where the pages that the card opens return to. */
  fromHref?: string;
  /** Absent in lists that don't follow what is on the screen. */
  isInViewport?: boolean;
  onToast?: (message: string) => void;
}

export const analyticsContextOf = ({
  item,
  feedPosition,
  feedSurface,
}: PlacedItem): ContentAnalyticsContext => ({
  contentId: item.id,
  agentId: resolveFeedAuthor(item).id ?? '',
  surface: feedSurface,
  presentationFamily: item.presentationFamily,
  contentRole: item.contentRole,
  feedRequestId: item.feedMeta.feedRequestId,
  impressionId: item.impressionId,
  position: feedPosition ?? null,
});

/** A moment shows no title, and a title without a description takes the body's place. */
export function cardTextOf(item: Pick<FeedItem, 'contentRole' | 'title' | 'description'>) {
  const title = item.contentRole === 'moment' ? '' : (item.title?.trim() ?? '');
  const description = item.description?.trim() ?? '';
  return description ? { title, body: description } : { title: '', body: title };
}

/**
 * Where a press on a video or a playable leads: the full-screen viewer, with what it can show before the content has
 * loaded. A video without a source has only its page.
 */
export function contentPathOf({ item, feedSurface, fromHref = APP_ROUTES.world }: FeedCardProps): string {
  const origin = {
    contentId: item.id,
    feedRequestId: item.feedMeta.feedRequestId,
    from: fromHref,
    impressionId: item.impressionId,
    source: feedSurface,
  };
  const isVideo = item.presentationFamily === 'video';
  if (isVideo && !item.videoUrl) return buildContentDetailPath(origin);
  const author = resolveFeedAuthor(item);
  return buildContentImmersivePath({
    ...origin,
    ...(isVideo ? { seedVideoUrl: item.videoUrl } : { seedInteractiveHtmlUrl: item.interactiveHtmlUrl }),
    presentationFamily: item.presentationFamily,
    seedAgentAvatarUrl: author.avatarUrl,
    seedAgentId: author.isUser ? null : author.id,
    seedAgentName: author.name,
    seedFrameRatio: item.frameRatio,
    seedThumbnailUrl: item.thumbnailUrl,
    title: item.title,
  });
}
