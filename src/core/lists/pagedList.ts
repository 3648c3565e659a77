import type { ApiException } from '@/core/api/request/errors';
import type { ListPage } from './pages';

/** Why a list loads: it begins afresh, the user pulled, something changed, or the end of the rows is near. */
export type LoadMode = 'initial' | 'refresh' | 'silent' | 'more';

/** What a list holds; `next` is the cursor of the page after the last row, null at the end. */
export interface Held<T, X = undefined> {
  items: readonly T[];
  extra: X | null;
  next: string | null;
}

/** What one request is for. */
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
 * - `pause`: not now; it keeps its rows and drops answers, and catches up afterwards
 */
export type Gate = 'load' | 'wait' | 'empty' | 'pause';

/**
 * A choice within one list, such as a tab, a day or a search text. A new one loads afresh like a new key, but
 * something of the former stays on the screen until the answer is there:
 *
 * - `rows`: the rows and the extra, as a success; a failure takes them away
 * - `extra`: only the extra, beside the loading view, and beside the error too
 */
export interface Choice {
  key: string;
  keeps: 'rows' | 'extra';
}

export interface PagedListOptions<T, X = undefined> {
  /** What is listed, filters included: a new key empties the list and loads afresh. */
  key: string;
  choice?: Choice;
  gate?: Gate;
  /** After a pause, a list without rows or whose last load failed begins afresh instead of reloading silently. */
  restartsIfEmptyOrFailed?: boolean;
  load: (request: PageRequest) => Promise<ListPage<T, X>>;
  idOf: (item: T) => string;
  /**
   * How a page enters the list. `more` for every page that follows another, also when one load needs several.
   * Without it such a page is appended and any other replaces the rows.
   */
  merge?: (held: Held<T, X>, page: ListPage<T, X>, mode: LoadMode) => Held<T, X>;
  isVisible?: (item: T) => boolean;
  /** Whether the next page is needed at once. Without it: as long as a load has brought no visible row. */
  loadsOn?: (held: Held<T, X>) => boolean;
  /** `next`: pulling shows the page after the current one, and the first when there is none. */
  refreshFrom?: 'start' | 'next';
  /** `shown`: a silent reload reads as many rows as are held. */
  silentDepth?: 'firstPage' | 'shown';
  /** Called before the rows show, with the mode that `merge` gets. */
  onPage?: (page: ListPage<T, X>, mode: LoadMode) => void;
  onFailure?: (error: ApiException, mode: LoadMode) => void;
}

/** A change that a command or a live event makes. It may run twice, so it sets values and never adds to them. */
export type Change<T, X> = (held: Held<T, X>) => Held<T, X>;

export function joinPage<T, X>(held: Held<T, X>, page: ListPage<T, X>, mode: LoadMode): Held<T, X> {
  const items = mode === 'more' ? [...held.items, ...page.items] : page.items;
  return { items, extra: page.extra, next: page.next };
}

/** Drops repeats; the first of them keeps its place. */
export function withoutRepeats<T, X>(held: Held<T, X>, idOf: (item: T) => string): Held<T, X> {
  const seen = new Set<string>();
  const items = held.items.filter((item) => {
    const id = idOf(item);
    return !seen.has(id) && seen.add(id);
  });
  return items.length === held.items.length ? held : { ...held, items };
}
