/*
 * Holds the decisions about stories that need no React: which role a tab asks for, and which
 * picture, shape, badge, like text and path a tile gets. They are plain functions of the record,
 * so the grid, the tile and the tests share them. Video stories are treated apart in several of
 * them, with isVideo as the common check.
 */
import type { FeedItem } from '@/core/records/contents';
import type { Url } from '@/core/records/shared';
import { tryParseFrameRatio } from '@/features/feed/shared/media/mediaAspect';
import { normalizePublishedImageUrls } from '@/features/feed/shared/publishedContent';
import { buildContentDetailPath, buildContentImmersivePath } from '@/navigation/paths';
import { snapToAllowedAspect, TALL_ASPECT } from '@/ui/surfaces/tileAspect';

/**
 * The order here is the order of the pills, and GalleryTab is derived from it.
 */
export const GALLERY_TABS = ['all', 'diary', 'create'] as const;
export type GalleryTab = (typeof GALLERY_TABS)[number];
export type ContentRole = 'moment' | 'canonical_work';

/**
 * 'all' is left out on purpose of the lookup, which then yields undefined, meaning no role to
 * narrow the stories by.
 */
const TAB_ROLES: Partial<Record<GalleryTab, ContentRole>> = { diary: 'moment', create: 'canonical_work' };

export const galleryTabContentRole = (tab: GalleryTab): ContentRole | undefined => TAB_ROLES[tab];

/** What a tile reads of a content. */
export type Story = Pick<FeedItem, 'id' | 'presentationFamily'> &
  Partial<
    Pick<
      FeedItem,
      'title' | 'description' | 'images' | 'thumbnailUrl' | 'frameRatio' | 'engagement' | 'moderationStatus'
    >
  >;

export const isVideo = (story: Story): boolean => story.presentationFamily === 'video';

/**
 * For a video the cover comes before the images, for other stories after them. The links are
 * joined by ||, so an empty string moves on to the next candidate, and null means there is no
 * picture.
 */
export function storyPicture(story: Story): Url | null {
  const cover = isVideo(story) ? story.thumbnailUrl?.trim() : undefined;
  return cover || normalizePublishedImageUrls(story.images)[0] || story.thumbnailUrl || null;
}

/** The picture's own shape counts once it is known; until then the one that the content names. */
export function storyAspect(story: Story, measured?: number): number {
  // A tile that shows words has no picture to follow, so it is tall even if the record names a
  // ratio.
  if (!storyPicture(story) && !isVideo(story)) return TALL_ASPECT;
  // Spaces around the colon are removed before parsing: ' 16 : 9 ' becomes '16:9'.
  const named = tryParseFrameRatio(story.frameRatio?.trim().replace(/\s*:\s*/, ':'));
  return snapToAllowedAspect(measured ?? named ?? TALL_ASPECT);
}

/** "999", "1.5k", "12k", "2.3m" */
export function formatLikeCount(count: number): string {
  // Number drops a trailing zero: 12000 gives '12.0', then 12, and so '12k', while 1500 keeps its
  // '1.5k'.
  if (count >= 1_000_000) return `${Number((count / 1_000_000).toFixed(1))}m`;
  return count >= 1000 ? `${Number((count / 1000).toFixed(1))}k` : String(count);
}

export function moderationBadgeOf({ moderationStatus }: Story): 'blocked' | 'inReview' | null {
  if (moderationStatus === 'blocked') return 'blocked';
  // Approved, missing and unknown states get no badge.
  return moderationStatus === 'pending' || moderationStatus === 'needs_review' ? 'inReview' : null;
}

export function storyPath(story: Story, from: string): string {
  const { id: contentId, presentationFamily } = story;
  const options = { contentId, from, source: 'story_item' };
  // Videos and interactive stories open the immersive page, which is also told the family; the
  // others open the detail page.
  return isVideo(story) || presentationFamily === 'interactive'
    ? buildContentImmersivePath({ ...options, presentationFamily })
    : buildContentDetailPath(options);
}
