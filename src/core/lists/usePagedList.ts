import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import type { LoadState } from '@/core/api/loadState';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import i18n, { getCurrentLocale } from '@/i18n/i18n';
import type { Change, PagedListOptions } from './pagedList';
import { emptyState, PagedListLoader, type ListState } from './pagedListLoader';

export type { Gate, Held, LoadMode, PagedListOptions, PageRequest } from './pagedList';

export interface PagedList<T, X = undefined> {
  result: LoadState<readonly T[]>;
  /** The visible rows, also those that live events bring while the first page loads. */
  items: readonly T[];
  extra: X | null;
  hasMore: boolean;
  loadingMore: boolean;
  /** Begins afresh, behind the loading view. */
  retry(): Promise<void>;
  /** The user pulled: the rows stay until the answer is there. */
  refresh(): Promise<void>;
  /** Something has changed on the server: reads again without a sign of it. */
  reload(): Promise<void>;
  loadMore(): Promise<void>;
  /** May run twice, so `change` sets values and never adds to them. */
  update(change: Change<T, X>): void;
}

/** Rows belong to a user and a language: a change of either begins afresh. */
function useOwner(): string {
  const { identity, sessionEpoch } = useAuthIdentity();
  const language = useSyncExternalStore(i18n.subscribe, getCurrentLocale, getCurrentLocale);
  return `${sessionEpoch}:${identity}:${language}`;
}

export function usePagedList<T, X = undefined>(options: PagedListOptions<T, X>): PagedList<T, X> {
  const { gate = 'load', isVisible, loadsOn } = options;
  const key = `${useOwner()}:${options.key}`;
  const [loader] = useState(() => new PagedListLoader(options, currentSessionEpoch));
  const latest = useSyncExternalStore(loader.subscribe, loader.state, loader.state);

  useLayoutEffect(() => loader.use(options));
  useEffect(() => {
    loader.open(key, gate);
    return () => loader.close();
  }, [loader, key, gate]);

  // Between a new key and the effect that follows it, the rows are still those of the former one.
  const isOpen = latest.key === key && gate !== 'wait' && gate !== 'empty';
  const state: ListState<T, X> = isOpen ? latest : emptyState;
  const { held, running, isLoaded, failure } = state;
  const items = isVisible ? held.items.filter(isVisible) : held.items;
  const hasMore = held.next !== null;

  // Rows may be hidden after they were loaded, down to the last.
  const lacksRows = isLoaded && hasMore && !failure && !loadsOn && items.length === 0;
  useEffect(() => {
    if (lacksRows) void loader.loadMore();
  }, [loader, lacksRows]);

  return {
    result: gate === 'empty' ? { kind: 'success', data: [] } : resultOf(state, items),
    items,
    extra: held.extra,
    hasMore,
    loadingMore: running === 'more',
    retry: loader.retry,
    refresh: loader.refresh,
    reload: loader.reload,
    loadMore: loader.loadMore,
    update: (change) => loader.update(key, change),
  };
}

function resultOf<T>(
  { isLoaded, running, failure }: ListState<T, unknown>,
  items: readonly T[],
): LoadState<readonly T[]> {
  if (isLoaded)
    return { kind: 'success', data: items, refreshing: running === 'refresh', refreshError: failure };
  return failure ? { kind: 'error', error: failure } : { kind: 'loading' };
}
