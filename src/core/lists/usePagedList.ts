import { useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { LoadState } from '@/core/api/loadState';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import i18n, { getCurrentLocale } from '@/i18n/i18n';
import type { Change, PagedListOptions } from './pagedList';
import { emptyState, PagedListLoader, stateFor, type ListState } from './pagedListLoader';

export type { Held, LoadMode } from './pagedList';

export interface PagedList<T, X = undefined> {
  result: LoadState<readonly T[]>;
  /** The visible rows, also those that live events bring while the first page loads. */
  items: readonly T[];
  extra: X | null;
  hasMore: boolean;
  loadingMore: boolean;
  /** What shows belongs to a former `choice`. */
  isStale: boolean;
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

const NO_ROWS: LoadState<readonly never[]> = { kind: 'success', data: [] };

/** Rows belong to a user and a language: a change of either begins afresh. */
function useOwner(): string {
  const { identity, sessionEpoch } = useAuthIdentity();
  const language = useSyncExternalStore(i18n.subscribe, getCurrentLocale, getCurrentLocale);
  return `${sessionEpoch}:${identity}:${language}`;
}

/** Views take a new array for new rows and report their end again, which would repeat a failed page without end. */
function useVisibleRows<T>(rows: readonly T[], isVisible?: (item: T) => boolean): readonly T[] {
  return useMemo(() => (isVisible ? rows.filter(isVisible) : rows), [rows, isVisible]);
}

export function usePagedList<T, X = undefined>(options: PagedListOptions<T, X>): PagedList<T, X> {
  const { gate = 'load', choice, isVisible, loadsOn } = options;
  const key = `${useOwner()}:${options.key}`;
  const choiceKey = choice?.key;
  const [loader] = useState(() => new PagedListLoader(options, currentSessionEpoch));
  const latest = useSyncExternalStore(loader.subscribe, loader.state, loader.state);

  useLayoutEffect(() => loader.use(options));
  useEffect(() => {
    loader.open(key, gate);
    return () => loader.close();
  }, [loader, key, choiceKey, gate]);

  // Between a new key and the effect that follows it, the rows are still those of the former one.
  const state: ListState<T, X> =
    gate === 'wait' || gate === 'empty' ? emptyState : stateFor(latest, key, choice);
  const { held, kept, running, isLoaded, failure } = state;
  const keptRows = choice?.keeps === 'rows' ? kept?.items : undefined;
  const rows = keptRows ?? held.items;
  const items = useVisibleRows(rows, isVisible);
  const hasMore = held.next !== null;
  const result = useResult(items, isLoaded || keptRows !== undefined, running === 'refresh', failure);

  // Rows may be hidden after they were loaded, down to the last.
  const lacksRows = isLoaded && hasMore && !failure && !loadsOn && items.length === 0;
  useEffect(() => {
    if (lacksRows) void loader.loadMore();
  }, [loader, lacksRows]);

  return {
    result: gate === 'empty' ? NO_ROWS : result,
    items,
    extra: held.extra ?? kept?.extra ?? null,
    hasMore,
    loadingMore: running === 'more',
    isStale: kept !== null,
    retry: loader.retry,
    refresh: loader.refresh,
    reload: loader.reload,
    loadMore: loader.loadMore,
    update: (change) => loader.update(key, change, choiceKey),
  };
}

/** The same object while nothing in it changes: with a new one, a screen would draw all that it has loaded anew. */
function useResult<T>(
  items: readonly T[],
  hasAnswer: boolean,
  refreshing: boolean,
  failure: ListState<T, unknown>['failure'],
): LoadState<readonly T[]> {
  return useMemo(() => {
    if (hasAnswer) return { kind: 'success', data: items, refreshing, refreshError: failure };
    return failure ? { kind: 'error', error: failure } : { kind: 'loading' };
  }, [items, hasAnswer, refreshing, failure]);
}
