import { ageInDays, localDaysAgo, parseServerTimestampMs } from '@/core/format/time';

const ENTRY_IDS = ['cake_day', 'birthday'] as const;
export type KdateEntryId = (typeof ENTRY_IDS)[number];

/** One counted span of days. */
export interface KdateEntry {
  id: KdateEntryId;
  direction: 'since' | 'until';
  dayCount: number;
  /** The local midnight of the day counted from, or up to. */
  anchorDate: Date;
}

export const parseKdateEntryId = (value: string | null | undefined): KdateEntryId | null =>
  ENTRY_IDS.find((id) => id === value) ?? null;

const midnightOf = (time: Date) => new Date(time.getFullYear(), time.getMonth(), time.getDate());

export const cakeDayCount = (createdAt: string | null | undefined, now: Date): number | null =>
  ageInDays(createdAt, now.getTime());

/** Today or later. A day that its month lacks runs on into the next: 29 February is mostly 1 March. */
export function nextBirthday(birthDate: string, now: Date): Date | null {
  const parts = /^\d{4}-(\d{2})-(\d{2})$/.exec(birthDate.trim());
  if (!parts) return null;
  const [month, day] = [Number(parts[1]), Number(parts[2])];
  if (month < 1 || month > 12 || day < 1 || day > 31) return null;
  const thisYear = new Date(now.getFullYear(), month - 1, day);
  return thisYear >= midnightOf(now) ? thisYear : new Date(now.getFullYear() + 1, month - 1, day);
}

export const daysUntil = (target: Date, now: Date): number =>
  Math.max(0, -localDaysAgo(target.getTime(), { now }));

interface KdateFacts {
  agentCreatedAt: string | null | undefined;
  userBirthDate: string | null | undefined;
  now: Date;
}

export function buildKdateEntries({ agentCreatedAt, userBirthDate, now }: KdateFacts): KdateEntry[] {
  const entries: KdateEntry[] = [];
  const created = parseServerTimestampMs(agentCreatedAt);
  const dayCount = cakeDayCount(agentCreatedAt, now);
  if (created !== null && dayCount !== null) {
    entries.push({ id: 'cake_day', direction: 'since', dayCount, anchorDate: midnightOf(new Date(created)) });
  }
  const birthday = nextBirthday(userBirthDate ?? '', now);
  if (birthday) {
    entries.push({
      id: 'birthday',
      direction: 'until',
      dayCount: daysUntil(birthday, now),
      anchorDate: birthday,
    });
  }
  return entries;
}
