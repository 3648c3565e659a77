import type { FlashListRef } from '@shopify/flash-list';
import { useIsFocused } from 'expo-router';
import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useStore } from 'zustand';
import type { FeedItem } from '@/core/records/contents';
import { useFocusScroll } from '@/platform/scrolling/focusScroll';
import { PagedListView } from '@/ui/lists/PagedListView';
import { inkBlackAlpha } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import type { FeedSurface, PlacedItem } from '../card/feedCard';
import { FeedCardRenderer, type FeedCardRendererProps } from '../card/FeedCardRenderer';
import { FeedCommentSheet } from '../card/FeedCommentSheet';
import { resolvePublishedPresentationFamily } from '../shared/publishedContent';
import { VIEWABLE_PERCENT } from '../telemetry/EventBuffer';
import type { FeedViewport } from './useFeedViewport';
import type { PaginatedFeed } from './usePaginatedFeed';

export interface FeedHandle {
  scrollToTopAndRefresh(): void;
}

export interface FeedScrollProps {
  ref?: Ref<FeedHandle>;
  /** Told when the list passes three window heights, either way. */
  onScrolledPastChange?: (isPast: boolean) => void;
}

export interface FeedListProps extends FeedScrollProps {
  feed: PaginatedFeed;
  surface: FeedSurface;
  fromHref?: string;
  /** Without one nothing counts as seen, and no video starts. */
  viewport?: FeedViewport;
  header?: ReactElement;
  empty: ReactElement;
  /** Room below the last card. */
  bottomSpace: number;
  /** Called with every refresh and retry, for what the header shows. */
  onRefresh?: () => void;
}

const FAR_IN_WINDOWS = 3;
const VIEWABILITY = { itemVisiblePercentThreshold: VIEWABLE_PERCENT, minimumViewTime: 0 };

/** The cards of a paged feed, or what stands in for them while there are none. */
export function FeedList(props: FeedListProps) {
  const {
    ref,
    feed,
    surface,
    fromHref,
    viewport,
    header,
    empty,
    bottomSpace,
    onRefresh,
    onScrolledPastChange,
  } = props;
  const { items, updatePollInItems } = feed;
  const list = useRef<FlashListRef<FeedItem>>(null);
  const { showToast, toast } = useToast();
  const [commented, openComments] = useState<PlacedItem | null>(null);
  const focusScroll = useFocusScroll();
  const isFocused = useIsFocused();
  const farOffset = FAR_IN_WINDOWS * useWindowDimensions().height;
  const wasPast = useRef(false);
  const hadCards = useRef(false);
  const refreshesAtTop = useRef(false);

  const followOffset = (offset: number) => {
    if (offset < 1 && refreshesAtTop.current) refresh();
    if (offset > farOffset === wasPast.current) return;
    wasPast.current = offset > farOffset;
    onScrolledPastChange?.(wasPast.current);
  };
  const withHeader = (load: () => Promise<void>) => () => {
    onRefresh?.();
    return load();
  };
  const refresh = () => {
    refreshesAtTop.current = false;
    void withHeader(feed.refresh)();
  };
  useImperativeHandle(ref, () => ({
    scrollToTopAndRefresh() {
      if (!list.current?.getAbsoluteLastScrollOffset()) return refresh();
      // New cards that came on the way up would fly past, count as seen and bring further pages.
      refreshesAtTop.current = true;
      list.current.scrollToOffset({ offset: 0, animated: true });
    },
  }));

  // The list follows places, not contents: it says nothing when other cards take the places in view.
  const lookAgain = useEffectEvent(() => {
    // It reports its first cards by itself, once it has measured them. Asked before, it would go by guessed heights.
    const isMeasured = hadCards.current;
    hadCards.current = items.length > 0;
    if (items.length > 0) return isMeasured ? list.current?.recomputeViewableItems() : undefined;
    // A list without cards stands at its top, also that of the segment that was just chosen.
    viewport?.report([]);
    wasPast.current = false;
    onScrolledPastChange?.(false);
  });
  useEffect(() => lookAgain(), [items, isFocused]);

  const viewableIds = viewport?.viewableIds;
  const renderCard = ({ item, index }: { item: FeedItem; index: number }) => {
    const card = {
      item,
      feedPosition: index,
      feedSurface: surface,
      fromHref,
      onPollChange: updatePollInItems,
      onToast: showToast,
      onCommentsPress: openComments,
    };
    return viewableIds && playsInView(item) ? (
      <WatchedCard {...card} viewableIds={viewableIds} />
    ) : (
      <FeedCardRenderer {...card} />
    );
  };

  return (
    <View style={styles.fill}>
      {feed.result.kind === 'success' ? null : header}
      <PagedListView
        {...focusScroll}
        ref={list}
        testID={`feed-${surface}`}
        list={{ ...feed, refresh: withHeader(feed.refresh), retry: withHeader(feed.retry) }}
        keyExtractor={idOf}
        getItemType={shapeOf}
        renderItem={renderCard}
        ItemSeparatorComponent={Separator}
        ListHeaderComponent={header}
        ListEmptyComponent={feed.loadingMore ? null : <View style={styles.empty}>{empty}</View>}
        contentContainerStyle={{ paddingBottom: bottomSpace }}
        showsVerticalScrollIndicator
        scrollIndicatorInsets={{ bottom: bottomSpace }}
        viewabilityConfig={VIEWABILITY}
        onViewableItemsChanged={viewport && (({ viewableItems }) => viewport.report(viewableItems))}
        // The reader has changed their mind on the way to the top.
        onScrollBeginDrag={() => (refreshesAtTop.current = false)}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => followOffset(nativeEvent.contentOffset.y)}
      />
      {commented && (
        <FeedCommentSheet
          key={commented.item.id}
          card={commented}
          // It may still be closing when the next one opens.
          onClose={() => openComments((open) => (open === commented ? null : open))}
        />
      )}
      {toast}
    </View>
  );
}

const idOf = (item: FeedItem) => item.id;
/** A card is handed on to a post that is built like it, so that few of its views come and go. */
const shapeOf = (item: FeedItem) =>
  `${resolvePublishedPresentationFamily(item)}:${item.comments?.length ? 'commented' : 'plain'}`;
/** Only these need to know that they are in view; any other card would be drawn anew for nothing. */
const playsInView = (item: FeedItem) => ['video', 'audio'].includes(resolvePublishedPresentationFamily(item));
const Separator = () => <View style={styles.separator} />;

function WatchedCard({ viewableIds, ...card }: FeedCardRendererProps & Pick<FeedViewport, 'viewableIds'>) {
  const isFocused = useIsFocused();
  const isViewable = useStore(viewableIds, (ids) => ids.has(card.item.id));
  return <FeedCardRenderer {...card} isInViewport={isFocused && isViewable} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { minHeight: 420 },
  separator: { height: 0.5, backgroundColor: inkBlackAlpha(0.12) },
});
