/*
 * Checks the sums and drawing rules behind a day's receipt: heartbeats, moments, the number, its
 * bars and the time the paper takes. Plain objects stand for logs, with just the fields a case
 * needs.
 */
import type { HeartbeatLog } from '@/core/records/rooms';
import { barsOf, buildDailyReceiptSummary, buildReceiptNumber, feedDurationMs } from './receiptRules';

// Each status closes a heartbeat, and work after the last one adds an open heartbeat. Without a
// status the whole day counts as open, so "thinking tool_call" gives 1; a dream opens none.
it.each([
  ['status thinking status', 2],
  ['status thinking', 2],
  ['thinking tool_call', 1],
  ['status dream', 1],
  ['dream', 0],
])('the day "%s" has %d heartbeats', (types, count) => {
  const logs = types.split(' ').map((type) => ({ id: '1', type }));
  expect(buildDailyReceiptSummary(logs).heartbeatCount).toBe(count);
});

// A blank thumbnail still wins over its own url, so the first picture is "a". An empty media list
// likewise hides mediaRefs, which leaves "b" from imageUrl. "D" and "e" fall to the limits of
// three titles and four pictures.
it('adds up the moments and shows the first of them', () => {
  const moments: Partial<HeartbeatLog>[] = [
    {},
    {
      contentId: '9',
      likeCount: 2,
      data: { title: 'A', media: [{ thumbnailUrl: ' ', url: 'x' }, { url: 'a' }], imageUrl: 'x' },
    },
    {
      likeCount: 3,
      commentCount: 1,
      data: { title: 'B', media: [], mediaRefs: [{ url: 'x' }], imageUrl: ' b ' },
    },
    { contentId: '', data: { description: 'C', mediaRefs: [{ thumbnailUrl: 'c' }] } },
    { data: { title: 'D', imageUrl: 'd' } },
    { data: { imageUrl: 'e' } },
  ];
  expect(
    buildDailyReceiptSummary(moments.map((moment) => ({ id: '1', type: 'share_moment', ...moment }))),
  ).toMatchObject({
    momentCount: 6,
    publishedCount: 1,
    momentLikeTotal: 5,
    momentCommentTotal: 1,
    momentTitles: ['A', 'B', 'C'],
    momentThumbnails: ['a', 'b', 'c', 'd'],
  });
});

it('numbers a receipt, and draws bars for its digits only', () => {
  // Short ids are padded with zeros to four characters.
  expect(buildReceiptNumber('2026-12-17', '12')).toBe('12170012');
  // The number is 1217c3d4: six digits of five bars each.
  expect(barsOf(buildReceiptNumber('2026-12-17', 'a1b2c3d4'))).toHaveLength(30);
});

it.each([...'0123456789'])('the two wide bars of %s weigh as much as the digit', (digit) => {
  // A wide bar is 4 across. For 0 the wide ones weigh 4 and 7, and 11 % 11 is 0.
  const weights = [1, 2, 4, 7, 0].filter((_, place) => barsOf(digit)[place] === 4);
  expect([weights.length, weights.reduce((sum, weight) => sum + weight) % 11]).toEqual([2, Number(digit)]);
});

it('feeds by length, within limits', () =>
  expect([100, 500, 3000].map(feedDurationMs)).toEqual([2600, 3000, 10_000]));
