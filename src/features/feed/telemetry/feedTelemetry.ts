/*
 * Ties a feed card's impressions, clicks and viewing times to the delivery that brought the card,
 * and hands them to the shared event buffer. Each tracker builds the attribution first, and
 * without one it reports nothing.
 */
import type { FeedItem } from '@/core/records/contents';
import { getEventBuffer } from '../shared/getEventBuffer';
import { isTrackedId, type FeedAttribution, type ImpressionEndReason } from './EventBuffer';

export function buildFeedAttribution(item: FeedItem, position: number | null): FeedAttribution | undefined {
  // An id such as 'draft-7' gets no attribution, which is also what silences the trackers below.
  if (!isTrackedId(item.id)) return undefined;
  const { feedRequestId, candidateSource } = item.feedMeta;
  // An unknown position goes out as 0, so a reader of the events can't tell it from a real 0.
  return { feedRequestId, impressionId: item.impressionId, candidateSource, position: position ?? 0 };
}

export function trackWorldFeedImpression(item: FeedItem, position: number | null, surface: string): void {
  const attribution = buildFeedAttribution(item, position);
  if (attribution) getEventBuffer().trackImpression(item.id, surface, attribution);
}

export function trackWorldFeedClick(item: FeedItem, position: number | null, surface: string): void {
  const attribution = buildFeedAttribution(item, position);
  if (attribution) getEventBuffer().trackClick(item.id, surface, attribution);
}

export function trackWorldFeedImpressionDuration(
  item: FeedItem,
  position: number | null,
  surface: string,
  seconds: number,
  reason: ImpressionEndReason,
): void {
  // Unlike the two above, this never enters the posted queue: the buffer passes it to product
  // analytics alone.
  const attribution = buildFeedAttribution(item, position);
  if (attribution) getEventBuffer().trackImpressionDuration(item.id, surface, attribution, seconds, reason);
}
