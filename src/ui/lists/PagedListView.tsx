import { failureText } from '@/core/api/errors';
import type { PagedList } from '@/core/lists/usePagedList';
import { useTranslation } from '@/i18n/i18n';
import { ErrorView } from '../states/ErrorView';
import { LoadingView } from '../states/LoadingView';
import { PagedRows, type PagedRowsProps } from './PagedRows';

interface PagedListViewProps<T> extends Omit<PagedRowsProps<T>, 'data' | 'onLoadMore' | 'loadingMore'> {
  list: Pick<PagedList<T>, 'result' | 'loadingMore' | 'retry' | 'refresh' | 'loadMore'>;
}

/** A paged list in all its states: loading, failed with a retry, and rows that can be pulled and scrolled on. */
export function PagedListView<T>({ list, ...props }: PagedListViewProps<T>) {
  const { t } = useTranslation('common');
  const { result } = list;
  if (result.kind === 'loading') return <LoadingView />;
  if (result.kind === 'error') {
    return (
      <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void list.retry()} />
    );
  }
  return (
    <PagedRows
      data={result.data}
      loadingMore={list.loadingMore}
      onLoadMore={() => void list.loadMore()}
      refreshing={result.refreshing}
      onRefresh={() => void list.refresh()}
      {...props}
    />
  );
}
