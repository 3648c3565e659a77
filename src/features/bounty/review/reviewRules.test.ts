import { HOUR_MS } from '@/core/format/time';
import { countdownOf, openObjection } from './reviewRules';

test.each([
  ['awaiting_buyer', 'submitted', false, 'revision'],
  ['awaiting_buyer', 'in_progress', false, null],
  ['appeal_window', 'disputed', true, 'appeal'],
  ['appeal_window', 'submitted', false, null],
  ['final', 'completed', true, null],
] as const)(
  'in %s, %s, with canAppeal %s the objection is %s',
  (reviewStage, status, canAppeal, objection) => {
    expect(openObjection({ reviewStage, status, canAppeal })).toBe(objection);
  },
);

test.each([
  [24 * HOUR_MS, { kind: 'daysHours', days: 1, hours: 0 }],
  [24 * HOUR_MS - 1000, { kind: 'hoursMinutes', hours: 23, minutes: 59 }],
  [45_000, { kind: 'hoursMinutes', hours: 0, minutes: 1 }],
  [0, { kind: 'expired' }],
])('%d ms count down as %j', (remainingMs, countdown) => expect(countdownOf(remainingMs)).toEqual(countdown));
