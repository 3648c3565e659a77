/*
 * Checks paging from the outside: rows go through `cut`, and the cursor of one page is fed into
 * the next call while the list changes in between. The remaining tests cover the exact end of a
 * list, refused input and the reading of times.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { cut, instantOf, latest, nextPage, page } from './pages.ts';

interface Row {
  id: string;
  at: string;
}
const at = (minute: number) => `2025-03-05T12:${String(minute).padStart(2, '0')}:00.000Z`;
const keyOf = (row: Row) => latest(row.at, row.id);
const idsOf = ({ data }: { data: Row[] }) => data.map(({ id }) => id);

test('a cursor keeps its place while rows arrive and go', () => {
  // Three rows share an instant; ids of digits count by value, so 10 is later than 9.
  const rows: Row[] = ['9', '10', '11'].map((id) => ({ id, at: at(5) }));
  rows.push({ id: '4', at: at(1) }, { id: '5', at: at(2) });

  const first = page(cut(rows, keyOf, { limit: '2' }));
  assert.deepEqual(idsOf(first), ['11', '10']);
  const cursor = first.meta.cursor ?? undefined;

  // A newer row arrives, and row 10, on which the cursor rests, disappears. The cursor holds that
  // row's key and not its position, so 9 still follows and 12 does not push anything onto the next
  // page.
  const changed = [{ id: '12', at: at(9) }, ...rows.filter(({ id }) => id !== '10')];
  const second = nextPage(cut(changed, keyOf, { cursor, limit: '2' }));
  assert.deepEqual([idsOf(second), second.meta.hasMore], [['9', '5'], true]);
  const last = nextPage(cut(changed, keyOf, { cursor: second.meta.nextCursor ?? undefined, limit: '2' }));
  assert.deepEqual([idsOf(last), last.meta], [['4'], { nextCursor: null, hasMore: false }]);
});

test('a page that ends exactly with the list is the last one', () => {
  const rows = [1, 2].map((minute) => ({ id: String(minute), at: at(minute) }));
  // Two rows with a limit of 2 leave nothing over, so no cursor may lead to an empty page.
  assert.equal(cut(rows, keyOf, { limit: '2' }).next, null);
});

test('what cannot be a cursor or a limit is refused', () => {
  // The second cursor decodes to valid JSON but is no list of values; 'many' turns into NaN, which
  // is no whole number.
  for (const query of [{ cursor: 'nowhere' }, { cursor: btoa('{"id":1}') }, { limit: 'many' }]) {
    assert.throws(() => cut([], keyOf, query), { code: 'VALIDATION_ERROR' });
  }
});

test('times without a zone are UTC', () => {
  // Months count from 0 here, so 2 is March. In the last form below, 20:00 at +08 is the same
  // noon.
  const noon = Date.UTC(2025, 2, 5, 12);
  for (const time of ['2025-03-05 12:00:00', '2025-03-05T12:00:00Z', '2025-03-05 20:00:00+08']) {
    assert.equal(instantOf(time), noon, time);
  }
});
