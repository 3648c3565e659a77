import { parseServerTimestampMs } from './time';

/** The day of the phone's own calendar, as it is stored and sent: "2026-03-07". */
export function localDay(time = new Date()): string {
  const padded = (part: number, digits: number) => String(part).padStart(digits, '0');
  return `${padded(time.getFullYear(), 4)}-${padded(time.getMonth() + 1, 2)}-${padded(time.getDate(), 2)}`;
}

/** The local midnight of a day written as `localDay` writes it; null for anything else, February 30 too. */
export function parseDate(text: string | null | undefined): Date | null {
  const date = midnightOf(text ?? '');
  return date && localDay(date) === text ? date : null;
}

/** The local midnight of a day. Parts out of range roll over, and an invalid key counts as today. */
export function dayKeyToLocalDate(key: string): Date {
  return midnightOf(key) ?? dayKeyToLocalDate(localDay());
}

function midnightOf(text: string): Date | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text);
  return parts && new Date(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3]));
}

/** Adds calendar days, so that the time of day stays the same when daylight saving time begins or ends. */
export function addDays(date: Date, days: number): Date {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}

export const addDaysToKey = (key: string, days: number): string =>
  localDay(addDays(dayKeyToLocalDate(key), days));

/** Weeks begin on Sunday. */
export const startOfLocalWeek = (date: Date): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() - date.getDay());

/** Two UTC times; `since` is inclusive, `until` exclusive. */
export interface DayWindow {
  since: string;
  until: string;
}

export const localWindowIso = (firstDay: string, days: number): DayWindow => ({
  since: dayKeyToLocalDate(firstDay).toISOString(),
  // Add days to the key: where daylight saving time skips midnight, only that day begins at 1:00.
  until: dayKeyToLocalDate(addDaysToKey(firstDay, days)).toISOString(),
});

/** Positive east of Greenwich. */
export const deviceTzOffsetMinutes = (): number => 0 - new Date().getTimezoneOffset();

export function isoInWindow(time: string | null | undefined, { since, until }: DayWindow): boolean {
  const instant = parseServerTimestampMs(time);
  return instant !== null && Date.parse(since) <= instant && instant < Date.parse(until);
}

/** The local day on which a server's time falls; null when it cannot be read. */
export function localDayOf(time: string | null | undefined): string | null {
  const instant = parseServerTimestampMs(time);
  return instant === null ? null : localDay(new Date(instant));
}
