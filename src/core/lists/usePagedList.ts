import { useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { LoadState } from '@/core/api/loadState';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import i18n, { getCurrentLocale } from '@/i18n/i18n';
import type { Change, PagedListOptions } from './pagedList';
import { emptyState, PagedListLoader, stateFor, type ListState } from './pagedListLoader';

export type { Held, LoadMode } from './pagedList';

export interface PagedList<T, X = undefined> {
  result: LoadState<readonly T[]>;
  /** The visible rows, including those from live events while the first page loads. */
  items: readonly T[];
  extra: X | null;
  hasMore: boolean;
  loadingMore: boolean;
  /** The data on the screen still belongs to the previous `choice`. */
  isStale: boolean;
  /** Starts over and shows the loading view. */
  retry(): Promise<void>;
  /** For pull to refresh: the rows stay until the response arrives. */
  refresh(): Promise<void>;
  /** For a change on the server: reloads without any loading indicator. */
  reload(): Promise<void>;
  /** The same for whoever comes back, unless there are rows from the last hour: new ones would move them. */
  reloadIfOld(): Promise<void>;
  loadMore(): Promise<void>;
  /** `change` may run twice, so it must be idempotent: set a count, never increment it. */
  update(change: Change<T, X>): void;
}

const NO_ROWS: LoadState<readonly never[]> = { kind: 'success', data: [] };

/** Rows depend on the user and the language, so a change of either loads the list from its start. */
function useOwner(): string {
  const { identity, sessionEpoch } = useAuthIdentity();
  const language = useSyncExternalStore(i18n.subscribe, getCurrentLocale, getCurrentLocale);
  return `${sessionEpoch}:${identity}:${language}`;
}

/** Keep the array stable, or `onEndReached` retries a failed page for ever. */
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

  // On the first render with a new key, before the effect above, the loader still has the old key's rows.
  const state: ListState<T, X> =
    gate === 'wait' || gate === 'empty' ? emptyState : stateFor(latest, key, choice);
  const { held, kept, running, isLoaded, failure } = state;
  const keptRows = choice?.keeps === 'rows' ? kept?.items : undefined;
  const rows = keptRows ?? held.items;
  const items = useVisibleRows(rows, isVisible);
  const hasMore = held.next !== null;
  const result = useResult(items, isLoaded || keptRows !== undefined, running === 'refresh', failure);

  // Rows can become hidden after they have loaded. If none is left, load the next page.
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
    reloadIfOld: loader.reloadIfOld,
    loadMore: loader.loadMore,
    update: (change) => loader.update(key, change, choiceKey),
  };
}

/** Keep the object stable, or the screen re-renders everything it has loaded. */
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
