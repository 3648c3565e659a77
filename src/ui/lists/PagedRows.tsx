import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { FlashList } from '@/platform/scrolling/flashList';
import { Spinner } from '../states/Spinner';
import { Colors, Spacing } from '../tokens';
import { PullToRefresh } from './PullToRefresh';

/** A refresh shows its new first rows; FlashList would hold the former first row in place. */
const STAYS_AT_TOP = { disabled: true };

/** In lengths of the screen. */
const END_THRESHOLD = 0.5;

const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y <= (1 + END_THRESHOLD) * layoutMeasurement.height;

const separatorOf = (height: number) =>
  function Separator() {
    return <View style={{ height }} />;
  };

export interface PagedRowsProps<T> extends Omit<FlashListProps<T>, 'refreshControl' | 'onEndReached'> {
  /** The end is near. */
  onLoadMore?: () => void;
  loadingMore?: boolean;
  /** The space between two rows. */
  gap?: number;
  ref?: Ref<FlashListRef<T>>;
}

/** Rows that ask for more at their end; with `onRefresh` they can be pulled. */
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
  // Apart from the rows, so that the compiler keeps it: a new component would mount every separator anew.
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
      // The end is reported once for each approach. After a failed page, tugging at the end asks again too.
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
