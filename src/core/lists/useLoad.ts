import { succeeded, type LoadState } from '@/core/api/loadState';
import type { Gate, PagedListOptions, PageRequest } from './pagedList';
import { usePagedList, type PagedList } from './usePagedList';

export interface LoadOptions<T> extends Pick<PagedListOptions<never>, 'key' | 'onFailure'> {
  /** A choice within the key, such as a search text. The old record stays until the new one is there. */
  choice?: string;
  gate?: Exclude<Gate, 'empty'>;
  load: (request: Omit<PageRequest, 'cursor'>) => Promise<T>;
}

export interface Loaded<T> extends Pick<PagedList<never>, 'isStale' | 'retry' | 'refresh' | 'reload'> {
  result: LoadState<T>;
  /** `change` may run twice, so it must be idempotent: set a count, never increment it. */
  update(change: (record: T) => T): void;
}

/** `usePagedList` for one record: a list without rows whose extra is the record. */
export function useLoad<T>({ load, choice, ...options }: LoadOptions<T>): Loaded<T> {
  const { result, extra, isStale, retry, refresh, reload, update } = usePagedList<never, { record: T }>({
    ...options,
    choice: choice === undefined ? undefined : { key: choice, keeps: 'rows' },
    load: async ({ mode, signal }) => ({
      items: [],
      next: null,
      extra: { record: await load({ mode, signal }) },
    }),
    idOf: () => '',
  });
  return {
    result: succeeded(result) ? (extra ? { ...result, data: extra.record } : { kind: 'loading' }) : result,
    isStale,
    retry,
    refresh,
    reload,
    update: (change) =>
      update((held) => (held.extra ? { ...held, extra: { record: change(held.extra.record) } } : held)),
  };
}
