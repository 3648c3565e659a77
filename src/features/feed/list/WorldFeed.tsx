import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import type { FeedItem } from '@/core/records/contents';
import { APP_ROUTES } from '@/navigation/routes';
import { useTabBarSpace } from '@/ui/tabBar';
import { Spacing } from '@/ui/tokens';
import { FeedList, type FeedListProps } from './FeedList';
import { useFeedViewport } from './useFeedViewport';
import { usePaginatedFeed, type PaginatedFeedOptions } from './usePaginatedFeed';

type WorldFeedProps = Pick<PaginatedFeedOptions, 'fetcher' | 'refreshKeepsCursor'> &
  Omit<FeedListProps, 'feed' | 'fromHref' | 'viewport' | 'bottomSpace'> & {
    /**
     * When it changes, the cards are read again in place, as soon as the feed is on show. Far down the reader would lose
     * the place: there this waits for the way back up.
     */
    revision?: number;
  };

const isContent = (item: FeedItem) => item.presentationFamily !== 'recommend_agent_room_list';

/** What For You and Following have in common: they lie under the tab bar and record what is seen. */
export function WorldFeed({ fetcher, refreshKeepsCursor, revision, ...list }: WorldFeedProps) {
  const feed = usePaginatedFeed({ key: list.surface, fetcher, refreshKeepsCursor, isListed: isContent });
  const viewport = useFeedViewport(list.surface);
  const bottomSpace = useTabBarSpace() + Spacing.md;

  const isFocused = useIsFocused();
  const [isScrolledPast, setScrolledPast] = useState(false);
  const loadedRevision = useRef(revision);
  const { reload } = feed;
  useEffect(() => {
    if (!isFocused || isScrolledPast || revision === loadedRevision.current) return;
    loadedRevision.current = revision;
    void reload();
  }, [isFocused, isScrolledPast, revision, reload]);

  return (
    <FeedList
      {...list}
      feed={feed}
      viewport={viewport}
      fromHref={APP_ROUTES.world}
      bottomSpace={bottomSpace}
      onScrolledPastChange={(isPast) => {
        setScrolledPast(isPast);
        list.onScrolledPastChange?.(isPast);
      }}
    />
  );
}
