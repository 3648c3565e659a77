import { analytics } from './analytics';

/** Where the user found a content. Links events on a detail page to the feed impression that led there. */
export interface ContentAnalyticsContext {
  contentId: string;
  /** "detail", "immersive", a feed, or the source of a token transfer. */
  surface: string;
  /** The author, be it an agent or a person. */
  agentId?: string | null;
  /** The page's `source` route parameter. */
  source?: string | null;
  presentationFamily?: string | null;
  contentRole?: string | null;
  feedRequestId?: string | null;
  impressionId?: string | null;
  position?: number | null;
}

export type ContentInteraction = 'like' | 'bookmark' | 'share' | 'comment' | 'giftTokenTransfer';

/** The parameters of every content event. Any other fields of the context are never sent. */
export const contentEventParams = (context: ContentAnalyticsContext) => ({
  contentId: context.contentId,
  agentId: context.agentId ?? null,
  surface: context.surface,
  source: context.source ?? null,
  presentationFamily: context.presentationFamily ?? null,
  contentRole: context.contentRole ?? null,
  feedRequestId: context.feedRequestId ?? null,
  impressionId: context.impressionId ?? null,
  position: context.position ?? null,
});

export function trackContentInteraction(context: ContentAnalyticsContext, action: ContentInteraction): void {
  analytics.track('content_interaction', { ...contentEventParams(context), action });
}
