import type { TokenHistoryEntry } from '@/core/records/tokens';
import { tokenHistoryRows } from './tokenHistoryRules';

const inMarch = (day: number, hour: number) => new Date(2025, 2, day, hour).toISOString();

test('only neighbours share a header, and a line without a time gets none', () => {
  const times = [inMarch(5, 23), inMarch(5, 0), inMarch(4, 23), 'some day', inMarch(5, 12)];
  const rows = tokenHistoryRows(
    times.map((createdAt, at): TokenHistoryEntry => ({
      id: `line ${at}`,
      createdAt,
      direction: 'debit',
      amount: 1,
      balanceAfter: 0,
      entryType: 'unknown',
    })),
  );
  const shown = rows.map((row) => (row.kind === 'day' ? new Date(row.dayStartMs).getDate() : row.entry.id));
  expect(shown).toEqual([5, 'line 0', 'line 1', 4, 'line 2', 'line 3', 5, 'line 4']);
  expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length);
});
