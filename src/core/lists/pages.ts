/** One page of a list, whatever the shape of the response. `next` is null at the end. */
export interface ListPage<T, X = undefined> {
  items: readonly T[];
  next: string | null;
  /** What a screen shows besides the rows, such as a total. */
  extra: X;
}

/** The paging fields of a response. Endpoints name their cursors differently. */
interface Place {
  cursor?: string | null;
  nextCursor?: string | null;
  oldestCursor?: string | null;
  /** Absent if the endpoint sends only a cursor. */
  hasMore?: boolean;
}

/**
 * Makes a page from any of the backend's five shapes:
 *
 * - `{data, meta}`, with `cursor` or `nextCursor`: `listPage(body.data, body.meta)`
 * - a page inside `data`: `listPage(page.tasks, page.meta)`, `listPage(page.items, page)`
 * - an agent's logs: `listPage(page.logs, page)`
 * - followers and following: `listPage(page.items, page)`
 */
export function listPage<T>(items: readonly T[], place: Place): ListPage<T>;
export function listPage<T, X>(items: readonly T[], place: Place, extra: X): ListPage<T, X>;
export function listPage<T, X>(items: readonly T[], place: Place, extra?: X): ListPage<T, X | undefined> {
  const cursor = place.cursor ?? place.nextCursor ?? place.oldestCursor;
  return { items, next: place.hasMore === false ? null : cursor || null, extra };
}
