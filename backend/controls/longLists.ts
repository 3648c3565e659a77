import { isRecord } from '../http/json.ts';

/** The ids of made-up rows lie above all real ones, and fall as the list goes back in time. */
const FIRST_ID = 900_000_000;
const ROW_DISTANCE_MS = 10 * 60 * 1000;
const STANDARD_LIMIT = 20;
const CURSOR_NAMES = ['cursor', 'nextCursor', 'oldestCursor'];
const TIME_NAMES = ['createdAt', 'publishedAt', 'updatedAt'];
const ENVELOPES = ['data', 'meta'];

export const cursorIn = (query: URLSearchParams): string | null => query.get('cursor') ?? query.get('before');

/** A page that leads to this cursor, in whichever of the page shapes. */
export function withCursor(page: unknown, cursor: string | null, hasMore: boolean): unknown {
  if (!isRecord(page)) return page;
  const changed = Object.entries(page).map(([name, value]) => {
    if (CURSOR_NAMES.includes(name)) return [name, cursor];
    if (name === 'hasMore') return [name, hasMore];
    return [name, ENVELOPES.includes(name) ? withCursor(value, cursor, hasMore) : value];
  });
  return Object.fromEntries(changed);
}

/**
 * The page that a query asks for, of a list of any length: the rows of the real first page over and over, each with
 * an id and a time of its own. A list without pages comes whole.
 */
export function pageOfLongList(firstPage: unknown, length: number, query: URLSearchParams): unknown {
  const [models] = listsIn(firstPage).toSorted((a, b) => b.length - a.length);
  if (!models?.length) throw new Error('This answer has no rows of which to make a long list.');

  const from = Number(cursorIn(query) ?? 0);
  const limit = isPaged(firstPage) ? Number(query.get('limit') ?? STANDARD_LIMIT) : length;
  const until = Math.min(from + limit, length);
  const rows = Array.from({ length: until - from }, (_, at) => rowAt(from + at, models));
  const page = mapped(firstPage, (_name, value) => (value === models ? rows : undefined));
  return withCursor(page, until < length ? String(until) : null, until < length);
}

const listsIn = (page: unknown): unknown[][] => {
  if (Array.isArray(page)) return [page];
  return isRecord(page) ? [...Object.values(page).filter(Array.isArray), ...listsIn(page.data)] : [];
};

const isPaged = (page: unknown): boolean =>
  isRecord(page) &&
  (CURSOR_NAMES.some((name) => name in page) || ENVELOPES.some((name) => isPaged(page[name])));

function rowAt(position: number, models: readonly unknown[]): unknown {
  const [newest] = models;
  const model = models[position % models.length];
  if (!isRecord(model) || !isRecord(newest)) return model;
  return mapped(model, (name, value) => {
    // A row may name its id a second time, further inside.
    if (/^id$|Id$/.test(name) && value === model.id) return String(FIRST_ID - position);
    const start = TIME_NAMES.includes(name) ? Date.parse(String(newest[name])) : NaN;
    return Number.isNaN(start) ? undefined : new Date(start - position * ROW_DISTANCE_MS).toISOString();
  });
}

/** A copy of a record in which every field, at any depth, is replaced unless `replace` answers undefined. */
function mapped(record: unknown, replace: (name: string, value: unknown) => unknown): unknown {
  if (!isRecord(record)) return record;
  return Object.fromEntries(
    Object.entries(record).map(([name, value]) => [name, replace(name, value) ?? mapped(value, replace)]),
  );
}
