import type { PagedList } from '@/core/lists/usePagedList';
import { LoadStateView } from '../states/LoadStateView';
import { PagedRows, type PagedRowsProps } from './PagedRows';

interface PagedListViewProps<T> extends Omit<PagedRowsProps<T>, 'data' | 'onLoadMore' | 'loadingMore'> {
  list: Pick<PagedList<T>, 'result' | 'loadingMore' | 'retry' | 'refresh' | 'loadMore'>;
}

/** A paged list in all states: loading, failed with a retry, or rows that can be refreshed and load more. */
export function PagedListView<T>({ list, ...props }: PagedListViewProps<T>) {
  return (
    <LoadStateView result={list.result} onRetry={list.retry}>
      {({ data, refreshing }) => (
        <PagedRows
          data={data}
          loadingMore={list.loadingMore}
          onLoadMore={() => void list.loadMore()}
          refreshing={refreshing}
          onRefresh={() => void list.refresh()}
          {...props}
        />
      )}
    </LoadStateView>
  );
}
