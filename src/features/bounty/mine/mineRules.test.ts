import { daysLeft, orderDateRange } from './mineRules';

const local = (day: number, hour: number) => new Date(2025, 2, day, hour).toISOString();

test.each([
  [local(7, 0), local(7, 23), '2025/03/07'],
  [local(7, 23), local(12, 0), '2025/03/07-2025/03/12'],
  [local(7, 12), null, '2025/03/07'],
  ['once', local(12, 0), ''],
])('an order from %s to %s reads "%s"', (createdAt, updatedAt, range) => {
  expect(orderDateRange({ createdAt, updatedAt })).toBe(range);
});

test.each([
  ['2026-01-01T00:01:00Z', 1],
  ['2026-01-02T00:00:00Z', 1],
  ['2026-01-02T00:00:00.001Z', 2],
  ['2025-12-20T00:00:00Z', 0],
  ['soon', null],
])('until %s the badge shows %s', (deadline, days) =>
  expect(daysLeft(deadline, Date.UTC(2026, 0, 1))).toBe(days),
);
