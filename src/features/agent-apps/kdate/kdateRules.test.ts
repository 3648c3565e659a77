import { localDay } from '@/core/format/localDay';
import { HOUR_MS } from '@/core/format/time';
import i18n from '@/i18n/i18n';
import { buildKdateEntries, cakeDayCount, parseKdateEntryId } from './kdateRules';
import { birthdayNameOf, formatAnchorDate, kdateCountLine, kdateEntryTitle } from './kdateTexts';

const evening = (day: string) => new Date(`${day}T21:30:00`);
const entriesOn = (today: string, userBirthDate: string) =>
  buildKdateEntries({ agentCreatedAt: 'some day', userBirthDate, now: evening(today) });

test.each([
  [-5, 1],
  [0.2, 1],
  [47, 1],
  [48, 2],
])('an agent created %d hours ago counts %d', (hours, count) => {
  const now = evening('2025-05-01');
  expect(cakeDayCount(new Date(now.getTime() - hours * HOUR_MS).toISOString(), now)).toBe(count);
});

test.each([
  ['1990-05-01', '2025-05-01', '2025-05-01', "It's today! 🎉"],
  [' 1990-05-01 ', '2025-05-02', '2026-05-01', '364 days to go'],
  ['1990-05-01', '2027-05-02', '2028-05-01', '365 days to go'],
  ['2000-02-29', '2025-02-28', '2025-03-01', '1 day to go'],
  ['2000-02-29', '2025-03-01', '2025-03-01', "It's today! 🎉"],
  ['2000-02-29', '2027-03-02', '2028-02-29', '364 days to go'],
  ['1990-04-31', '2025-04-29', '2025-05-01', '2 days to go'],
])('born %s, on %s the next birthday is %s', (born, today, next, line) => {
  const worded = entriesOn(today, born).map((entry) => [
    localDay(entry.anchorDate),
    kdateCountLine(i18n.t, entry),
  ]);
  expect(worded).toEqual([[next, line]]);
});

test.each(['1990-13-01', '1990-00-10', '1990-05-32', '1990-5-1', '05/01/1990', '', '  '])(
  '"%s" is no birth date',
  (born) => {
    expect(entriesOn('2025-05-01', born)).toEqual([]);
  },
);

test('only the two ids name an entry', () => {
  const values = ['cake_day', 'birthday', 'Birthday', ' birthday', 'birthday-setup', undefined];
  expect(values.map(parseKdateEntryId)).toEqual(['cake_day', 'birthday', null, null, null, null]);
});

test.each([
  [true, ' Ada ', "Ada's Birthday"],
  [true, ' ', 'My Birthday'],
  [false, 'Dara', 'My Birthday'],
])('the birthday bears a name only for the owner (%s, "%s")', (isOwner, name, title) => {
  const ownerName = birthdayNameOf({ isOwner, parentInfo: { id: 'user_1', name, avatarUrl: null } });
  expect(kdateEntryTitle(i18n.t, 'birthday', ownerName)).toBe(title);
});

test('a date is written with its weekday, or plainly for a locale that is none', () => {
  expect(formatAnchorDate(evening('2024-05-01'), 'en')).toBe('Wednesday, 5/1/2024');
  expect(formatAnchorDate(evening('2024-05-01'), 'not a tag')).toBe('2024-5-1');
});
