import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { createStore, type StoreApi } from 'zustand';
import type { FeedItem } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { trackWorldFeedImpression } from '../telemetry/feedTelemetry';
import { useWorldFeedImpressionDuration } from '../telemetry/useWorldFeedImpressionDuration';

export interface ViewableItem {
  item: FeedItem | undefined;
  index: number | null;
}

export interface FeedViewport {
  /** A store, so that scrolling draws anew only the cards that come and go. */
  viewableIds: StoreApi<ReadonlySet<Id>>;
  /** Takes all that is in view now. */
  report(viewable: readonly ViewableItem[]): void;
}

/** Follows which cards of a list are in view, and records each delivery once and every stay by its length. */
export function useFeedViewport(surface: string): FeedViewport {
  const isFocused = useIsFocused();
  const timings = useWorldFeedImpressionDuration(surface);
  const [viewableIds] = useState(() => createStore<ReadonlySet<Id>>(() => new Set()));
  const [reported] = useState(() => new Set<string>());

  useEffect(() => {
    if (!isFocused) timings.flushAllImpressionDurations('screen_blur');
  }, [isFocused, timings]);

  const report = (viewable: readonly ViewableItem[]) => {
    // A list that loads under another page hasn't been seen.
    if (!isFocused) return;
    const ids = new Set<Id>();
    for (const { item, index } of viewable) {
      if (!item) continue;
      ids.add(item.id);
      const delivery = `${item.id}:${item.impressionId}`;
      if (!reported.has(delivery)) trackWorldFeedImpression(item, index, surface);
      reported.add(delivery);
      timings.startImpressionDuration(item, index);
    }
    for (const id of viewableIds.getState()) {
      if (!ids.has(id)) timings.finishImpressionDuration(id, 'viewability_exit');
    }
    viewableIds.setState(ids, true);
  };

  return { viewableIds, report };
}
