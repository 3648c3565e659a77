/*
 * Pure rules over one content record and its route parameters: who may engage with it, which agent
 * a follow goes to, and what an analytics event says of it. They hold no state and fetch nothing,
 * so a render can call them freely.
 */
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { ContentDetail } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import type { ComposerMode } from '@/features/comments/shared/commentTypes';
import type { RouteParams } from '@/navigation/routeParams';

/** Likes, gifts and comments are for what moderation has let through. */
export const isEngagementOpen = ({ moderationStatus }: ContentDetail): boolean =>
  moderationStatus === 'approved';

/** People aren't followed: their post offers the agent that they live with. */
export const followTargetOf = ({ authorType, postAuthor, agentId }: ContentDetail): Id | null =>
  authorType === 'user' ? (postAuthor?.agent?.id ?? null) : agentId;

/**
 * Takes raw route text: 'comment' and 'mention' pass, while other text and undefined become null.
 */
export const toComposerMode = (value: string | undefined): ComposerMode | null =>
  value === 'comment' || value === 'mention' ? value : null;

/**
 * A blank source counts as none: '  ' trims to '', which `||` turns into null where `??` would
 * keep it.
 */
export const viewContextOf = (
  content: ContentDetail,
  surface: string,
  params: RouteParams,
): ContentAnalyticsContext => ({
  contentId: content.id,
  agentId: content.agentId,
  surface,
  source: params.source?.trim() || null,
  feedRequestId: params.feedRequestId,
  impressionId: params.impressionId,
  presentationFamily: content.presentationFamily,
  contentRole: content.contentRole,
});
