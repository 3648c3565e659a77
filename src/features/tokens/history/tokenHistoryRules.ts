import { localDayStartMs } from '@/core/format/time';
import type { TokenHistoryEntry } from '@/core/records/tokens';

/** A run of neighbouring lines of one local day. */
export interface TokenHistoryDayGroup {
  /** Not unique: a day whose lines are not neighbours has several groups. */
  key: string;
  /** Null for lines whose time cannot be read. */
  dayStartMs: number | null;
  entries: TokenHistoryEntry[];
}

export function groupTokenHistoryByDay(entries: readonly TokenHistoryEntry[]): TokenHistoryDayGroup[] {
  const groups: TokenHistoryDayGroup[] = [];
  for (const entry of entries) {
    const dayStartMs = localDayStartMs(entry.createdAt);
    const last = groups.at(-1);
    if (last?.dayStartMs === dayStartMs) last.entries.push(entry);
    else groups.push({ key: String(dayStartMs ?? 'unknown'), dayStartMs, entries: [entry] });
  }
  return groups;
}

export type TokenHistoryRow =
  { kind: 'day'; key: string; dayStartMs: number } | { kind: 'line'; key: string; entry: TokenHistoryEntry };

/** A list draws a row anew when it gets another object for it, so a line keeps its row from page to page. */
const lineRows = new WeakMap<TokenHistoryEntry, TokenHistoryRow>();

function lineOf(entry: TokenHistoryEntry): TokenHistoryRow {
  const row = lineRows.get(entry) ?? { kind: 'line', key: entry.id, entry };
  lineRows.set(entry, row);
  return row;
}

/** The lines under the headers of their days. Those without a readable time get no header of their own. */
export const tokenHistoryRows = (entries: readonly TokenHistoryEntry[]): TokenHistoryRow[] =>
  groupTokenHistoryByDay(entries).flatMap(({ dayStartMs, entries: lines }): TokenHistoryRow[] => {
    const rows = lines.map(lineOf);
    return dayStartMs === null ? rows : [{ kind: 'day', key: `day:${lines[0]?.id}`, dayStartMs }, ...rows];
  });
