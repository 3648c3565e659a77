import type { ApiException } from '@/core/api/request/errors';
import type { ListPage } from './pages';

/** Why a list loads: it starts over, the user pulled to refresh, data has changed, or the end is near. */
export type LoadMode = 'initial' | 'refresh' | 'silent' | 'more';

/** What a list holds; `next` is the cursor of the page after the last row, null at the end. */
export interface Held<T, X = undefined> {
  items: readonly T[];
  extra: X | null;
  next: string | null;
}

export interface PageRequest {
  cursor: string | null;
  mode: LoadMode;
  signal: AbortSignal;
}

/**
 * Whether a list may load.
 *
 * - `wait`: not yet; it shows loading
 * - `empty`: there is nothing for this user; it shows no rows
 * - `pause`: not now; it keeps its rows, ignores responses, and reloads afterwards
 */
export type Gate = 'load' | 'wait' | 'empty' | 'pause';

/**
 * A choice within one list, such as a tab, a day or a search text. Like a new key, a new choice loads the
 * list from its start, but some of the old data stays on the screen until the response arrives:
 *
 * - `rows`: the rows and the extra, without a loading view; an error replaces them
 * - `extra`: only the extra, beside the loading view or the error
 */
export interface Choice {
  key: string;
  keeps: 'rows' | 'extra';
}

export interface PagedListOptions<T, X = undefined> {
  /** What is listed, filters included. A new key empties the list and loads it from its start. */
  key: string;
  choice?: Choice;
  gate?: Gate;
  /** After a pause, an empty or failed list shows the loading view instead of reloading silently. */
  restartsIfEmptyOrFailed?: boolean;
  load: (request: PageRequest) => Promise<ListPage<T, X>>;
  idOf: (item: T) => string;
  /**
   * How a page joins the list. `mode` is `more` for every page that follows another, even within one load. By
   * default such a page is appended, and any other replaces the rows.
   */
  merge?: (held: Held<T, X>, page: ListPage<T, X>, mode: LoadMode) => Held<T, X>;
  isVisible?: (item: T) => boolean;
  /** Whether to load the next page at once. By default, until a load has brought a visible row. */
  loadsOn?: (held: Held<T, X>) => boolean;
  /**
   * `next`: pull to refresh shows the next page, or the first one if there is no next. Such a list also starts over
   * when the server has forgotten its cursor.
   */
  refreshFrom?: 'start' | 'next';
  /** `shown`: a silent reload fetches as many rows as the list has. */
  silentDepth?: 'firstPage' | 'shown';
  /** Called before the rows are shown, with the same mode as `merge`. */
  onPage?: (page: ListPage<T, X>, mode: LoadMode) => void;
  onFailure?: (error: ApiException, mode: LoadMode) => void;
}

/** A change by a command or a live event. It may run twice, so it must be idempotent: never increment. */
export type Change<T, X> = (held: Held<T, X>) => Held<T, X>;

export function joinPage<T, X>(held: Held<T, X>, page: ListPage<T, X>, mode: LoadMode): Held<T, X> {
  const items = mode === 'more' ? [...held.items, ...page.items] : page.items;
  return { items, extra: page.extra, next: page.next };
}

/** Drops duplicates; the first one keeps its place. */
export function withoutRepeats<T, X>(held: Held<T, X>, idOf: (item: T) => string): Held<T, X> {
  const seen = new Set<string>();
  const items = held.items.filter((item) => {
    const id = idOf(item);
    return !seen.has(id) && seen.add(id);
  });
  return items.length === held.items.length ? held : { ...held, items };
}
