/*
 * Checks that `listPage` reduces differing paging fields to one cursor, or to null at the end of a
 * list.
 */
import { listPage } from './pages';

// Only an explicit `hasMore: false` voids a cursor; where the field is absent, the cursor alone
// decides.
it.each([
  ['a page', { cursor: 'c2', hasMore: true }, 'c2'],
  ['a feed page', { nextCursor: 'c2', hasMore: true }, 'c2'],
  ['a token history, which has a cursor only', { nextCursor: 'c2' }, 'c2'],
  ["an agent's logs", { oldestCursor: 'c2', hasMore: true }, 'c2'],
  ['the last page', { cursor: null, hasMore: false }, null],
  ['a cursor that no longer counts', { cursor: 'c2', hasMore: false }, null],
  ['a promise without a cursor', { cursor: null, hasMore: true }, null],
  ['an empty cursor', { nextCursor: '' }, null],
])('reads how the list goes on from %s', (_, place, next) => {
  expect(listPage(['a'], place, { total: 1 })).toEqual({ items: ['a'], next, extra: { total: 1 } });
});
