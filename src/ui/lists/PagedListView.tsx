import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { ActivityIndicator, StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { failureText } from '@/core/api/errors';
import type { PagedList } from '@/core/lists/usePagedList';
import { useTranslation } from '@/i18n/i18n';
import { RefreshControl } from '@/platform/refresh';
import { ErrorView } from '../states/ErrorView';
import { LoadingView } from '../states/LoadingView';
import { Colors, Spacing } from '../tokens';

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

interface PagedListViewProps<T> extends Omit<FlashListProps<T>, 'data' | 'refreshControl' | 'onEndReached'> {
  list: Pick<PagedList<T>, 'result' | 'loadingMore' | 'retry' | 'refresh' | 'loadMore'>;
  /** The space between two rows. */
  gap?: number;
  ref?: Ref<FlashListRef<T>>;
}

/** A paged list in all its states: loading, failed with a retry, and rows that can be pulled and scrolled on. */
export function PagedListView<T>({ list, gap, contentContainerStyle, ...props }: PagedListViewProps<T>) {
  const { t } = useTranslation('common');
  const { result } = list;
  // Apart from the rows, so that the compiler keeps it: a new component would mount every separator anew.
  const Separator = gap ? separatorOf(gap) : undefined;
  if (result.kind === 'loading') return <LoadingView />;
  if (result.kind === 'error') {
    return (
      <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void list.retry()} />
    );
  }
  return (
    <FlashList
      data={result.data}
      onEndReached={() => void list.loadMore()}
      onEndReachedThreshold={END_THRESHOLD}
      // The end is reported once for each approach. After a failed page, tugging at the end asks again too.
      onScrollEndDrag={({ nativeEvent }) => {
        if (result.refreshError && isNearEnd(nativeEvent)) void list.loadMore();
      }}
      maintainVisibleContentPosition={STAYS_AT_TOP}
      ItemSeparatorComponent={Separator}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[result.data.length === 0 && styles.empty, contentContainerStyle]}
      refreshControl={
        <RefreshControl
          refreshing={result.refreshing === true}
          onRefresh={() => void list.refresh()}
          tintColor={Colors.brand}
          colors={[Colors.brand]}
        />
      }
      ListFooterComponent={
        list.loadingMore ? (
          <ActivityIndicator
            color={Colors.brand}
            style={styles.spinner}
            testID={props.testID && `${props.testID}-loading-more`}
          />
        ) : null
      }
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  spinner: { paddingVertical: Spacing.lg },
});
