import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { FlashList } from '@/platform/scrolling/flashList';
import { Spinner } from '../states/Spinner';
import { Colors, Spacing } from '../tokens';
import { PullToRefresh } from './PullToRefresh';

/** Otherwise FlashList keeps the old first row in place, and the new rows of a refresh stay out of sight. */
const STAYS_AT_TOP = { disabled: true };

/** As a share of the list's visible height. */
export const END_THRESHOLD = 0.5;

export const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y <= (1 + END_THRESHOLD) * layoutMeasurement.height;

const separatorOf = (height: number) =>
  function Separator() {
    return <View style={{ height }} />;
  };

export interface PagedRowsProps<T> extends Omit<FlashListProps<T>, 'refreshControl' | 'onEndReached'> {
  /** Called near the end of the list. */
  onLoadMore?: () => void;
  loadingMore?: boolean;
  /** The space between two rows. */
  gap?: number;
  ref?: Ref<FlashListRef<T>>;
}

/** Rows that load more near their end; with `onRefresh` they can be pulled to refresh. */
export function PagedRows<T>(props: PagedRowsProps<T>) {
  const {
    onLoadMore,
    loadingMore,
    gap,
    refreshing,
    onRefresh,
    contentContainerStyle,
    ListFooterComponent,
    ...list
  } = props;
  // In a variable, so that the React compiler memoises it: a new component would remount every separator.
  const Separator = gap ? separatorOf(gap) : undefined;
  const spinner = (
    <Spinner
      color={Colors.brand}
      style={styles.spinner}
      testID={list.testID && `${list.testID}-loading-more`}
    />
  );
  return (
    <FlashList
      onEndReached={onLoadMore}
      onEndReachedThreshold={END_THRESHOLD}
      // `onEndReached` fires once for each approach, so dragging at the end retries a failed page.
      onScrollEndDrag={({ nativeEvent }) => {
        if (isNearEnd(nativeEvent)) onLoadMore?.();
      }}
      maintainVisibleContentPosition={STAYS_AT_TOP}
      ItemSeparatorComponent={Separator}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[list.data?.length === 0 && styles.empty, contentContainerStyle]}
      refreshControl={
        onRefresh ? <PullToRefresh refreshing={refreshing === true} onRefresh={onRefresh} /> : undefined
      }
      ListFooterComponent={ListFooterComponent ?? (loadingMore ? spinner : null)}
      {...list}
    />
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  spinner: { paddingVertical: Spacing.lg },
});
