/*
 * Checks how server timestamps are read and how times, ages, durations and windows of days are
 * written. Results that depend on the phone's zone are tested by moving the whole process with
 * `travelTo`, which has to come before any local date is made or formatted. The hook after each
 * test puts back the zone and the language, as both are shared by the tests that follow. Ages and
 * remaining times are measured from a fixed `now`, so the real clock doesn't matter.
 */
import { runInThisContext } from 'node:vm';
import i18n from '@/i18n/i18n';
import { addDaysToKey, deviceTzOffsetMinutes, isoInWindow, localDay, localWindowIso } from './localDay';
import {
  ageInDays,
  formatClock12,
  formatClockTime,
  formatContextualTime,
  formatDate,
  formatDayLabel,
  formatDuration,
  formatOrderTime,
  formatPostPublishedAt,
  formatRelativeTime,
  formatShortDateTime,
  formatTimeUntil,
  localDayStartMs,
  parseServerTimestampMs,
} from './time';

/** Jest gives tests a copy of `process.env`, but the time zone follows the real one. */
const outerProcess: NodeJS.Process = runInThisContext('process');
/**
 * Undefined if the variable isn't set, and then it must be unset again afterwards.
 */
const ownTimeZone = outerProcess.env.TZ;

function travelTo(timeZone: string | undefined) {
  // Assigning undefined to an environment variable would store the text "undefined", so it is
  // deleted instead.
  if (timeZone === undefined) delete outerProcess.env.TZ;
  else outerProcess.env.TZ = timeZone;
}
afterEach(async () => {
  travelTo(ownTimeZone);
  await i18n.changeLanguage('en');
});

const timeZones = ['UTC', 'Asia/Tokyo', 'America/Los_Angeles', 'Asia/Kathmandu'];

// A timestamp without an offset counts as UTC, so the instant must be the same in each zone, be it
// ahead of UTC, behind it or off by 45 minutes.
describe.each(timeZones)('server timestamps in %s', (timeZone) => {
  test.each([
    ['2025-03-05 12:00:00', '2025-03-05T12:00:00.000Z'],
    ['2025-03-05T12:00:00', '2025-03-05T12:00:00.000Z'],
    [' 2025-03-05 12:00:00.123987 ', '2025-03-05T12:00:00.123Z'],
    ['2025-03-05T12:00:00.5+08', '2025-03-05T04:00:00.500Z'],
    ['2025-03-05 12:00:00 -0530', '2025-03-05T17:30:00.000Z'],
    ['2025-03-05T12:00:00.123456789Z', '2025-03-05T12:00:00.123Z'],
    ['2025-02-30 00:00:00', '2025-03-02T00:00:00.000Z'],
  ])('"%s" is %s', (timestamp, iso) => {
    travelTo(timeZone);
    // NaN makes `toISOString` throw, so a timestamp that can't be read fails the test. Fractions
    // are cut to milliseconds, not rounded: .123987 gives .123. An offset is subtracted: 12:00 at
    // -0530 is 17:30 UTC. February 30 rolls over to March 2.
    expect(new Date(parseServerTimestampMs(timestamp) ?? NaN).toISOString()).toBe(iso);
  });

  test.each(['', 'soon', null, undefined])('%p is no time', (timestamp) => {
    travelTo(timeZone);
    expect(parseServerTimestampMs(timestamp)).toBeNull();
  });
});

test.each([
  ['UTC', '12:00', 'Mar 5, 2025'],
  ['Asia/Tokyo', '21:00', 'Mar 5, 2025'],
  ['America/Los_Angeles', '04:00', 'Mar 5, 2025'],
  ['Pacific/Kiritimati', '02:00', 'Mar 6, 2025'],
])('in %s a message stamped 12:00 reads %s on %s', (timeZone, clock, date) => {
  // Kiritimati is 14 hours ahead of UTC, so 12:00 becomes 02:00 on the next day and the date must
  // move along with the clock.
  travelTo(timeZone);
  expect(formatClockTime('2025-03-05 12:00:00')).toBe(clock);
  expect(formatDate('2025-03-05 12:00:00')).toBe(date);
  expect(formatPostPublishedAt('2025-03-05 12:00:00')).toBe(`Posted on ${date} at ${clock}`);
});

/** Local times, as the wall clock shows them in the time zone. */
test.each([
  // Two minutes apart, but the day has changed.
  ['Asia/Tokyo', '2025-03-04T23:59', '2025-03-05T00:01', 'Yesterday 23:59', 'Yesterday'],
  ['Asia/Tokyo', '2025-03-05T00:01', '2025-03-05T23:59', '00:01', 'Today'],
  ['Asia/Tokyo', '2025-03-06T09:00', '2025-03-05T12:00', '09:00', 'March 6, 2025'],
  ['Asia/Tokyo', '2025-03-03T00:05', '2025-03-05T12:00', 'March 3, 2025 at 00:05', 'March 3, 2025'],
  // The day before has 23 hours, then 25.
  ['America/Los_Angeles', '2025-03-09T00:30', '2025-03-10T00:10', 'Yesterday 00:30', 'Yesterday'],
  ['America/Los_Angeles', '2025-11-02T00:30', '2025-11-03T23:50', 'Yesterday 00:30', 'Yesterday'],
  [
    'America/Los_Angeles',
    '2025-11-01T23:50',
    '2025-11-03T00:10',
    'November 1, 2025 at 23:50',
    'November 1, 2025',
  ],
])('in %s, %s seen at %s reads "%s" or "%s"', (timeZone, time, now, contextual, day) => {
  // Must come before the dates are made: a date and time without an offset is parsed as local time
  // in the zone of that moment.
  travelTo(timeZone);
  const options = { now: new Date(now) };
  // Calendar days decide, not hours: 23:59 seen two minutes later is "Yesterday", and so is 00:30
  // seen more than 47 hours later. A day ahead gets its full date.
  expect(formatContextualTime(new Date(time), options)).toBe(contextual);
  expect(formatDayLabel(new Date(time), options)).toBe(day);
});

test('a day begins at local midnight', () => {
  travelTo('Asia/Kathmandu');
  // Kathmandu is 5:45 ahead of UTC, so 18:15 UTC is midnight there. One second earlier still
  // belongs to the day that began 24 hours before.
  expect(localDayStartMs('2025-03-05 18:15:00')).toBe(Date.parse('2025-03-05T18:15:00Z'));
  expect(localDayStartMs('2025-03-05 18:14:59')).toBe(Date.parse('2025-03-04T18:15:00Z'));
});

test('a phone that travels shows the new local time at once', () => {
  travelTo('Asia/Tokyo');
  // `\s` also matches the narrow no-break space that some versions of the locale data put before
  // AM and PM.
  expect(formatShortDateTime('2025-03-05 20:00:00')).toMatch(/^Mar 6, 05:00\sAM$/);
  travelTo('America/Los_Angeles');
  // The same instant as above, now 8 hours behind UTC instead of 9 ahead. A formatter kept from
  // Tokyo would still say 05:00.
  expect(formatShortDateTime('2025-03-05 20:00:00')).toMatch(/^Mar 5, 12:00\sPM$/);
  expect(formatClock12('2025-03-05 20:05:00')).toMatch(/^12:05\sPM$/);
});

test('dates follow the interface language', async () => {
  travelTo('UTC');
  expect(formatDate('2025-03-05 12:00:00')).toBe('Mar 5, 2025');
  await i18n.changeLanguage('ja');
  expect(formatDate('2025-03-05 12:00:00')).toBe('2025年3月5日');
});

const now = new Date('2025-03-05T12:00:00Z');
/**
 * These units are in seconds.
 */
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const secondsFromNow = (seconds: number) => new Date(now.getTime() + seconds * 1000);

test.each([
  [-30, 'Just now'],
  [59, 'Just now'],
  [60, '1m ago'],
  [HOUR - 1, '59m ago'],
  [DAY - 1, '23h ago'],
  [7 * DAY - 1, '6d ago'],
  [13 * DAY, '1w ago'],
  [14 * DAY, '2w ago'],
  [400 * DAY, '57w ago'],
])('%d seconds old reads "%s"', (age, text) => {
  // The age is negated to lie in the past, so the row with -30 is half a minute ahead and still
  // reads "Just now". Units are rounded down: 3599 seconds are 59 minutes, and 400 days are 57
  // weeks.
  expect(formatRelativeTime(secondsFromNow(-age), { now })).toBe(text);
});

test('an old time shows as a date when asked to', () => {
  travelTo('UTC');
  const options = { now, absoluteAfterDays: 7 };
  // One second short of seven days. The date takes over at exactly seven.
  expect(formatRelativeTime(secondsFromNow(1 - 7 * DAY), options)).toBe('6d ago');
  expect(formatRelativeTime(secondsFromNow(-7 * DAY), options)).toBe('Feb 26, 2025');
});

test.each([
  [-1, null],
  [0, null],
  [30, '1m'],
  [59 * MINUTE, '59m'],
  [DAY - 1, '23h'],
  [20 * DAY, '20d'],
])('in %d seconds is %p away', (seconds, text) => {
  // Less than a minute is raised to "1m", while longer times are rounded down: a second short of a
  // day is "23h". Days don't turn into weeks here, and a time that has come gives null.
  expect(formatTimeUntil(secondsFromNow(seconds), { now })).toBe(text);
});

test.each([
  [7, '0:07', '7s'],
  [0.4, '0:00', '0s'],
  [59.5, '1:00', '1:00'],
  [185, '3:05', '3:05'],
  [3600, '60:00', '60:00'],
  [0, null, null],
  [-1, null, null],
  [Infinity, null, null],
])('%d seconds play for %p, compact %p', (seconds, text, compact) => {
  // Seconds are rounded first, so 59.5 becomes a full minute and leaves the compact form too. 0.4
  // rounds to zero but still has a text, unlike 0 itself. Minutes run on past the hour.
  expect(formatDuration(seconds)).toBe(text);
  expect(formatDuration(seconds, { compactUnderMinute: true })).toBe(compact);
});

test('what cannot be read shows nothing, or as it came', () => {
  const broken = new Date(NaN);
  expect([formatDate('soon'), formatClockTime(broken), formatDayLabel(null), formatClock12('')]).toEqual([
    '',
    '',
    '',
    '',
  ]);
  // Here the unreadable text is passed on, where the formatters above give an empty string.
  expect(formatPostPublishedAt('soon')).toBe('Published soon');
  expect(formatRelativeTime(undefined)).toBe('Just now');
});

describe('windows of local days', () => {
  test.each([
    ['Asia/Kathmandu', '2026-03-08', '2026-03-07T18:15:00.000Z', 24],
    ['America/Los_Angeles', '2026-03-08', '2026-03-08T08:00:00.000Z', 23],
    ['America/Los_Angeles', '2026-11-01', '2026-11-01T07:00:00.000Z', 25],
    // Here the clocks skip midnight itself.
    ['America/Santiago', '2026-09-06', '2026-09-06T04:00:00.000Z', 23],
  ])('in %s, %s begins at %s and lasts %d hours', (timeZone, day, since, hours) => {
    travelTo(timeZone);
    const window = localWindowIso(day, 1);
    // The end is the next local midnight, so the window has 23 or 25 hours when the clocks change.
    // Adding a fixed 24 hours would miss it.
    expect(window).toEqual({ since, until: new Date(Date.parse(since) + hours * 3_600_000).toISOString() });
    expect(localDay(new Date(window.until))).toBe(addDaysToKey(day, 1));
    // The beginning belongs to the window and the end doesn't, so adjoining windows never share an
    // instant. A time that can't be read is in none.
    expect([since, window.until, 'soon'].map((time) => isoInWindow(time, window))).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('the offset counts eastwards', () => {
    travelTo('Asia/Tokyo');
    // Nine hours. JavaScript's own offset has the opposite sign, -540 in Tokyo.
    expect(deviceTzOffsetMinutes()).toBe(540);
  });
});

test("an order's time is the phone's own, to the second", () => {
  travelTo('Asia/Tokyo');
  expect(['2026-03-04 15:07:09', 'soon'].map(formatOrderTime)).toEqual(['2026-03-05 00:07:09', 'soon']);
});

test.each([
  ['2026-01-09 23:50:00', 1],
  ['2026-01-07T23:00:00Z', 2],
  ['2027-01-01T00:00:00Z', 1],
  ['long ago', null],
])('whoever was created at %s has an age of %p days', (createdAt, days) => {
  // Month 0 is January, so it is midnight UTC on January 10. Whole days of 24 hours count, with at
  // least 1: ten minutes give 1, 49 hours give 2, and a creation time in the future gives 1.
  expect(ageInDays(createdAt, Date.UTC(2026, 0, 10))).toBe(days);
});
