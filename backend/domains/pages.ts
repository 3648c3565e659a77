import type { NextPage, Page } from '../../src/core/records/shared.ts';
import { invalid } from '../refusals.ts';

/** Part of a list, and the cursor that leads on; null at the end. */
export interface Slice<T> {
  items: T[];
  next: string | null;
}

/** Orders a list: compared value by value, greater first. Ends with the id, so that no two rows are equal. */
export type SortKey = readonly (number | string)[];

export interface Wanted {
  cursor?: string;
  limit?: string;
}

const MAX_LIMIT = 50;

/**
 * Cuts one page. A cursor names the place where the last page ended, not a number of rows: whatever arrives or goes
 * meanwhile, nothing is shown twice or left out.
 */
export function cut<T>(
  rows: Iterable<T>,
  keyOf: (row: T) => SortKey,
  { cursor, limit }: Wanted,
  standardLimit = 20,
): Slice<T> {
  const count = limitOf(limit, standardLimit);
  const after = cursor === undefined ? null : readCursor(cursor);
  const ordered = [...rows]
    .map((row) => ({ row, key: keyOf(row) }))
    .filter(({ key }) => after === null || compare(key, after) > 0)
    .sort((a, b) => compare(a.key, b.key));
  const page = ordered.slice(0, count);
  const last = page.at(-1);
  return {
    items: page.map(({ row }) => row),
    next: last && ordered.length > count ? writeCursor(last.key) : null,
  };
}

/** Newest first; of one instant the later id. */
export const latest = (time: string, id: string): SortKey => [instantOf(time), id];

/** Times without a zone are UTC. */
export const instantOf = (time: string): number =>
  Date.parse(/[zZ]|[+-]\d\d(:?\d\d)?$/.test(time) ? time : `${time.replace(' ', 'T')}Z`);

export const limitOf = (limit: string | undefined, standard: number, max = MAX_LIMIT): number => {
  const wanted = Number(limit ?? standard);
  if (!Number.isInteger(wanted)) throw invalid('The limit is not a whole number.');
  return Math.min(Math.max(wanted, 1), max);
};

/** `{data, meta: {cursor, hasMore}}` */
export const page = <T>({ items, next }: Slice<T>): Page<T> => ({
  data: items,
  meta: { cursor: next, hasMore: next !== null },
});

/** `{data, meta: {nextCursor, hasMore}}` */
export const nextPage = <T>({ items, next }: Slice<T>): NextPage<T> => ({
  data: items,
  meta: { nextCursor: next, hasMore: next !== null },
});

/** The end of the shapes that keep their page inside `data`: `{data: {orders, ...onwards(slice)}}`. */
export const onwards = ({ next }: Slice<unknown>) => ({ nextCursor: next, hasMore: next !== null });

/** Negative when `a` comes first. */
function compare(a: SortKey, b: SortKey): number {
  for (const [at, value] of a.entries()) {
    const other = b[at] ?? '';
    if (value === other) continue;
    if (typeof value === 'number' && typeof other === 'number') return other - value;
    // Ids of digits grow with their length.
    const [first, second] = [String(value), String(other)];
    return second.length - first.length || (first < second ? 1 : -1);
  }
  return 0;
}

const writeCursor = (key: SortKey): string => Buffer.from(JSON.stringify(key)).toString('base64url');

function readCursor(cursor: string): SortKey {
  try {
    const key: unknown = JSON.parse(Buffer.from(cursor, 'base64url').toString());
    if (Array.isArray(key) && key.every((value) => typeof value === 'number' || typeof value === 'string'))
      return key;
  } catch {
    // Refused below.
  }
  throw invalid('This cursor leads nowhere.');
}
