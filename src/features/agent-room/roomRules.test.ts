/*
 * Pins down the pure rules of the agent room with tables of input and result: counts, status
 * lines, the calendar, the layout of moments and the farewell letter. Dates are passed in as fixed
 * keys, so the results don't depend on the day the tests run.
 */
import { earliestDayOf, markOf, monthOfWeek, neighbourMonths, weeksUpTo } from './calendar/calendarRules';
import { momentLayoutOf, toggledLike } from './moments/momentRules';
import { dayNumberOf, lineForAgent } from './notice/noticeRules';
import { formatCompactCount, statusLineOf } from './roomRules';

// Below 1000 a count is cut to a whole number; above, it is rounded to one decimal, so 1250
// becomes 1.3k. The unit is chosen before rounding, which is why 999,950 reads 1000k and not 1M.
it.each([
  [undefined, '0'],
  [-3, '0'],
  ['many', '0'],
  [12.9, '12'],
  [1000, '1k'],
  [1250, '1.3k'],
  ['1500', '1.5k'],
  [999_950, '1000k'],
  [2_500_000, '2.5M'],
])('writes the count %p as %s', (count, text) => expect(formatCompactCount(count)).toBe(text));

// An emoji that leads the text beats the separate one, and the words after it are joined by single
// spaces. Text without one keeps its inner spaces. "N/A" and "none" count as no text, and "moon"
// is no emoji.
it.each([
  [' 🌙  Fast   asleep ', '☀️', '🌙 Fast asleep'],
  ['Fast  asleep', ' 🌙 ', '🌙 Fast  asleep'],
  ['N/A', '🌙', '🌙'],
  ['none', 'moon', ''],
])('the status %j with the emoji %j reads %j', (statusText, statusEmoji, line) => {
  expect(statusLineOf({ statusText, statusEmoji })).toBe(line);
});

describe('the calendar', () => {
  const today = '2027-01-02';

  // Weeks are keyed by their Sunday. That of 28 June 2026 has its Wednesday on 1 July and so
  // belongs to July.
  it('has 27 weeks and names each for the month of its Wednesday', () => {
    const weeks = weeksUpTo(today);
    expect([weeks.length, weeks[0], weeks.at(-1)]).toEqual([27, '2026-06-28', '2026-12-27']);
    expect(weeks.slice(0, 1).concat('2026-12-27').map(monthOfWeek)).toEqual(['2026-07-01', '2026-12-01']);
  });

  // Null stands at either end of the range. In the last row, 26 weeks before Sunday 30 August is 1
  // March, so March has no month before it.
  it.each([
    [today, '2027-01-01', { previous: '2026-12-01', next: null }],
    [today, '2026-07-01', { previous: '2026-06-01', next: '2026-08-01' }],
    [today, '2026-06-01', { previous: null, next: '2026-07-01' }],
    // Its earliest day is the first of a month.
    ['2026-08-30', earliestDayOf('2026-08-30'), { previous: null, next: '2026-04-01' }],
  ])('on %s leads from %s to %j', (day, month, neighbours) => {
    expect(neighbourMonths(month, day)).toEqual(neighbours);
  });

  // Twenty logs make a day busy. A day after today stays unmarked whatever its count, while the
  // dormant day is marked even there.
  it.each([
    ['2027-01-01', 19, 'quiet'],
    ['2027-01-01', 20, 'busy'],
    ['2027-01-01', 0, 'none'],
    ['2027-01-03', 20, 'none'],
    ['2027-01-04', 20, 'dormant'],
  ])('marks %s with %d logs as %s', (day, count, mark) => {
    const calendar = { todayKey: today, selectedDay: today, dormantDayKey: '2027-01-04' };
    expect(markOf(day, { ...calendar, activityDays: { [day]: count } })).toBe(mark);
  });
});

describe('a moment', () => {
  const words = { title: 'Tea' };
  const pictured = { ...words, imageUrl: 'https://example.test/tea.jpg' };
  // A title of dashes counts as no words. When its picture fails, moment 1024 falls back to a
  // paper for its words.
  it.each([
    ['1', words, false, 'kraft'],
    ['2', words, false, 'gingham'],
    ['123', words, false, 'classic'],
    ['1', { title: '--' }, false, 'bare'],
    ['1024', pictured, false, 'picture'],
    ['1024', pictured, true, 'kraft'],
  ])('%s with %j (picture failed: %p) is laid out as %s', (id, data, hasFailed, layout) => {
    expect(momentLayoutOf({ id, type: 'share_moment', data }, hasFailed)).toBe(layout);
  });

  it('never has fewer likes than none', () => {
    // Taking back a like from a count of 0 must not give -1.
    expect(toggledLike({ likeCount: 0, likedByMe: true })).toEqual({ likeCount: 0, likedByMe: false });
  });
});

describe('the farewell letter', () => {
  // The line hangs on the id alone, so an agent keeps it from one load to the next.
  it('keeps its line', () =>
    expect(['2', '123', '1024', '1'].map(lineForAgent)).toEqual(['0', '4', '5', '9']));

  // Days are spans of 24 hours from the start, not calendar dates: 23:59 hours later is still day
  // 1, and 24 hours later is day 2. A rest before the start or an unreadable time has no day.
  it.each([
    ['2026-06-18T11:59:00Z', 1],
    ['2026-06-18T12:00:00Z', 2],
    ['2026-06-17T11:59:00Z', null],
    ['lately', null],
  ])('of %s is of day %p', (rest, day) => expect(dayNumberOf(rest, '2026-06-17T12:00:00Z')).toBe(day));
});
