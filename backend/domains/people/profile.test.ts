import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isPastDay } from './profile.ts';

for (const [day, now, isPast] of [
  ['2026-03-08', '2026-03-08T00:30:00+09:00', true],
  ['2026-03-08', '2026-03-08T00:00:00+14:00', true],
  ['2026-03-08', '2026-03-07T23:59:59+14:00', false],
  ['2026-02-30', '2026-03-08T12:00:00Z', false],
  ['soon', '2026-03-08T12:00:00Z', false],
] as const) {
  test(`at ${now} the birth date ${day} is ${isPast ? 'taken' : 'refused'}`, () => {
    assert.equal(isPastDay(day, Date.parse(now)), isPast);
  });
}
