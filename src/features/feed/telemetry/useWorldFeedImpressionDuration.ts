/*
 * Measures viewing time by keeping a start time for each content id and reporting the difference
 * when the impression ends. The caller starts and finishes single cards, while the hook ends all
 * open ones when the app leaves the foreground or the list unmounts. Ending an impression removes
 * it, so a second finish reports nothing.
 */
import { useEffect, useState } from 'react';
import type { FeedItem } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { appState } from '@/platform/app/appState';
import type { ImpressionEndReason } from './EventBuffer';
import { trackWorldFeedImpressionDuration } from './feedTelemetry';

/** Anything shorter was only scrolled past. */
const SHORTEST_MS = 500;

function createTimings(surface: string) {
  const open = new Map<Id, { item: FeedItem; position: number | null; startedAt: number }>();

  const finishImpressionDuration = (contentId: Id, reason: ImpressionEndReason) => {
    const timing = open.get(contentId);
    if (!timing) return;
    // Removed ahead of the length check, so a brief glimpse is forgotten too and doesn't lengthen
    // the next impression.
    open.delete(contentId);
    const elapsedMs = Date.now() - timing.startedAt;
    if (elapsedMs < SHORTEST_MS) return;
    trackWorldFeedImpressionDuration(timing.item, timing.position, surface, elapsedMs / 1000, reason);
  };

  return {
    startImpressionDuration(item: FeedItem, position: number | null) {
      // A repeated start keeps the first time but takes the newer item and position: started at
      // 1000 and again at 1400, a card finished at 1600 counts 600 ms and is reported as 0.6
      // seconds.
      open.set(item.id, { item, position, startedAt: open.get(item.id)?.startedAt ?? Date.now() });
    },
    finishImpressionDuration,
    flushAllImpressionDurations(reason: ImpressionEndReason) {
      for (const contentId of [...open.keys()]) finishImpressionDuration(contentId, reason);
    },
  };
}

/** Times how long each card of a list stays in view. A list keeps its surface for life. */
export function useWorldFeedImpressionDuration(surface: string) {
  const [timings] = useState(() => createTimings(surface));
  useEffect(() => {
    const stop = appState.subscribe((phase) => {
      // This empties the map, so after a return to the app a card is timed only once it is started
      // again.
      if (phase !== 'active') timings.flushAllImpressionDurations('app_background');
    });
    return () => {
      stop();
      timings.flushAllImpressionDurations('unmount');
    };
  }, [timings]);
  return timings;
}
