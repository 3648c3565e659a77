import { toHttpUrl } from '@/core/format/httpUrl';
import type { ContentDetail } from '@/core/records/contents';
import type { Url } from '@/core/records/shared';
import type { RouteParams } from '@/navigation/routeParams';

export type Stage = { kind: 'video'; videoUrl: Url; posterUrl: Url | null } | { kind: 'page'; pageUrl: Url };

type Staged = Pick<
  ContentDetail,
  'presentationFamily' | 'videoUrl' | 'thumbnailUrl' | 'interactiveHtmlUrl' | 'mediaUrls'
>;

export const familyOf = (params: RouteParams, content: Staged | null): string | null =>
  params.presentationFamily ?? content?.presentationFamily ?? null;

/** The record's addresses, else those that the opener knew. Links bring these too, so only the web's count. */
export function stageOf(params: RouteParams, content: Staged | null): Stage | null {
  if (!params.id) return null;
  const family = familyOf(params, content);
  if (family === 'video') {
    const videoUrl = toHttpUrl(content?.videoUrl) ?? toHttpUrl(params.seedVideoUrl);
    const posterUrl = toHttpUrl(content?.thumbnailUrl) ?? toHttpUrl(params.seedThumbnailUrl);
    return videoUrl ? { kind: 'video', videoUrl, posterUrl } : null;
  }
  const pageUrl =
    toHttpUrl(content?.interactiveHtmlUrl) ??
    toHttpUrl(content?.mediaUrls?.html) ??
    toHttpUrl(params.seedInteractiveHtmlUrl);
  return family === 'interactive' && pageUrl ? { kind: 'page', pageUrl } : null;
}
