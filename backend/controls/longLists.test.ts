/*
 * Checks that a short real page is stretched into a longer list, with the same rows whichever
 * shape the page has. The expected pages are built by the same functions as the input.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { pageOfLongList } from './longLists.ts';

const models = [
  { id: '7', createdAt: '2025-03-05T12:00:00.000Z', target: { contentId: '7', count: '7' } },
  { id: '6', createdAt: '2025-01-01T00:00:00.000Z', target: { contentId: '3', count: '1' } },
];
/**
 * The third row repeats the first model: position 2 gives id 900000000 - 2 and a time 20 minutes
 * earlier. `contentId` follows only where it equalled the row's id; `count` stays '7'.
 */
const rows = [
  { id: '900000000', createdAt: '2025-03-05T12:00:00.000Z', target: { contentId: '900000000', count: '7' } },
  { id: '899999999', createdAt: '2025-03-05T11:50:00.000Z', target: { contentId: '3', count: '1' } },
  { id: '899999998', createdAt: '2025-03-05T11:40:00.000Z', target: { contentId: '899999998', count: '7' } },
];

const shapes: Record<string, (rows: unknown[], cursor: string | null) => unknown> = {
  'beside its cursor': (data, cursor) => ({ data, meta: { cursor, hasMore: cursor !== null } }),
  'inside the data': (items, nextCursor) => ({ data: { tags: ['new'], items, nextCursor } }),
  bare: (logs, oldestCursor) => ({ logs, oldestCursor, hasMore: oldestCursor !== null }),
};

for (const [name, page] of Object.entries(shapes)) {
  test(`a long list goes on to its last row where the page is ${name}`, () => {
    const ask = (query: string) => pageOfLongList(page(models, null), 3, new URLSearchParams(query));
    assert.deepEqual(ask('limit=2'), page(rows.slice(0, 2), '2'));
    // Starts at 2 and stops at 3, the length, so no cursor follows.
    assert.deepEqual(ask('limit=2&cursor=2'), page(rows.slice(2), null));
  });
}

// Without a cursor field the limit is ignored.
test('a long list without pages comes whole', () => {
  assert.deepEqual(pageOfLongList({ data: models }, 3, new URLSearchParams('limit=2')), { data: rows });
});
