import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useStore } from 'zustand';
import type { FeedItem } from '@/core/records/contents';
import { RefreshControl } from '@/platform/refresh';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { useToast } from '@/ui/Toast';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import type { FeedSurface } from '../card/feedCard';
import { FeedCardRenderer, type FeedCardRendererProps } from '../card/FeedCardRenderer';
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
/** Left on, the list would keep its former first card in place, and what a refresh brings above it out of sight. */
const NO_ANCHOR = { disabled: true };

/** The cards of a paged feed, or what stands in for them while there are none. */
export function FeedList(props: FeedListProps) {
  const { ref, feed, surface, fromHref, viewport, header, bottomSpace, onRefresh, onScrolledPastChange } =
    props;
  const { items, loading, error, updatePollInItems } = feed;
  const list = useRef<FlashListRef<FeedItem>>(null);
  const { showToast, toast } = useToast();
  const isFocused = useIsFocused();
  const farOffset = FAR_IN_WINDOWS * useWindowDimensions().height;
  const wasPast = useRef(false);

  const followOffset = (offset: number) => {
    if (offset > farOffset === wasPast.current) return;
    wasPast.current = offset > farOffset;
    onScrolledPastChange?.(wasPast.current);
  };
  const refresh = (load = feed.refresh) => {
    void load();
    onRefresh?.();
  };
  useImperativeHandle(ref, () => ({
    scrollToTopAndRefresh() {
      list.current?.scrollToOffset({ offset: 0, animated: true });
      refresh();
    },
  }));

  // The list follows places, not contents: it says nothing when other cards take the places in view.
  const lookAgain = useEffectEvent(() => {
    if (items.length > 0) return list.current?.recomputeViewableItems();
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
    };
    return viewableIds ? <WatchedCard {...card} viewableIds={viewableIds} /> : <FeedCardRenderer {...card} />;
  };

  return (
    <View style={styles.fill}>
      {items.length === 0 && (loading || error !== null) ? (
        <>
          {header}
          <View style={[styles.standIn, { paddingBottom: bottomSpace }]}>
            {error === null ? (
              <LoadingView />
            ) : (
              <ErrorView message={error} onRetry={() => refresh(feed.retry)} />
            )}
          </View>
        </>
      ) : (
        <FlashList
          ref={list}
          testID={`feed-${surface}`}
          data={items}
          keyExtractor={idOf}
          getItemType={familyOf}
          renderItem={renderCard}
          ItemSeparatorComponent={Separator}
          ListHeaderComponent={header}
          ListEmptyComponent={<View style={styles.empty}>{props.empty}</View>}
          ListFooterComponent={
            loading ? <ActivityIndicator color={Colors.brand} style={styles.more} /> : null
          }
          contentContainerStyle={{ paddingBottom: bottomSpace }}
          scrollIndicatorInsets={{ bottom: bottomSpace }}
          maintainVisibleContentPosition={NO_ANCHOR}
          viewabilityConfig={VIEWABILITY}
          onViewableItemsChanged={viewport && (({ viewableItems }) => viewport.report(viewableItems))}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => followOffset(nativeEvent.contentOffset.y)}
          onEndReached={() => void feed.loadMore()}
          onEndReachedThreshold={0.5}
          refreshControl={
            <RefreshControl
              refreshing={feed.refreshing}
              onRefresh={() => refresh()}
              tintColor={Colors.brand}
              colors={[Colors.brand]}
            />
          }
        />
      )}
      {toast}
    </View>
  );
}

const idOf = (item: FeedItem) => item.id;
const familyOf = (item: FeedItem) => resolvePublishedPresentationFamily(item);
const Separator = () => <View style={styles.separator} />;

function WatchedCard({ viewableIds, ...card }: FeedCardRendererProps & Pick<FeedViewport, 'viewableIds'>) {
  const isFocused = useIsFocused();
  const isViewable = useStore(viewableIds, (ids) => ids.has(card.item.id));
  return <FeedCardRenderer {...card} isInViewport={isFocused && isViewable} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  standIn: { flex: 1, minHeight: 320 },
  empty: { minHeight: 420 },
  more: { paddingVertical: Spacing.lg },
  separator: { height: 0.5, backgroundColor: inkBlackAlpha(0.12) },
});
