/*
 * Checks the kStore rules as plain functions: how text length shapes the cover, which stage a
 * status belongs to, and what the wishlist button offers.
 */
import { coverAspectOf, giftStageOf, wishModeOf } from './kstoreRules';

// 26 and 80 are the last lengths that keep 1.24.
test.each([
  [26, 80, 1.24],
  [27, 80, 1],
  [26, 81, 1],
])('a title of %d and a description of %d give a cover of %d to 1', (title, description, aspect) => {
  expect(coverAspectOf({ title: 'x'.repeat(title), description: 'x'.repeat(description) })).toBe(aspect);
});

test('a cancelled gift did not complete, and an unknown status has no stage', () => {
  const stages = ['cancelled', 'lost', null].map((status) => giftStageOf(status)?.key);
  expect(stages).toEqual(['not_completed', undefined, undefined]);
});

// A blank item id counts as none, while a real one wins over 'disabled'.
test.each([
  [{ agentId: '1' }, false, 'add'],
  [{ agentId: '1', wishlistItemId: '  ' }, false, 'add'],
  [{}, false, 'off'],
  [{ agentId: '1', wishlistAction: 'disabled' }, false, 'off'],
  [{ wishlistItemId: '7', wishlistAction: 'disabled' }, false, 'remove'],
  [{ wishlistItemId: '7' }, true, 'removed'],
])('opened with %j (removed: %s), the button is "%s"', (origin, isRemoved, mode) => {
  expect(wishModeOf(origin, isRemoved)).toBe(mode);
});
