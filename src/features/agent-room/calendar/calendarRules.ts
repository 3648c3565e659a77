import { addDaysToKey, dayKeyToLocalDate, localDay, startOfLocalWeek } from '@/core/format/localDay';

const WEEKS_BACK = 26;
export const GRID_DAYS = 6 * 7;
/** From this many logs on, a day counts as busy. */
export const BUSY_COUNT = 20;

// Days go by their keys, whose order as texts is that of the calendar. A week goes by its Sunday, a month by its 1st.

export const weekOf = (day: string): string => localDay(startOfLocalWeek(dayKeyToLocalDate(day)));

export const daysFrom = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => addDaysToKey(first, index));

export const earliestDayOf = (today: string): string => addDaysToKey(weekOf(today), -7 * WEEKS_BACK);

/** Oldest first, up to the week of today. */
export function weeksUpTo(today: string): string[] {
  const earliest = earliestDayOf(today);
  return Array.from({ length: WEEKS_BACK + 1 }, (_, index) => addDaysToKey(earliest, 7 * index));
}

export function monthOf(day: string, monthsLater = 0): string {
  const date = dayKeyToLocalDate(day);
  return localDay(new Date(date.getFullYear(), date.getMonth() + monthsLater, 1));
}

/** A week that spans two months belongs to that of its Wednesday. */
export const monthOfWeek = (week: string): string => monthOf(addDaysToKey(week, 3));

/** The months before and after, as far as the calendar has a day in them. */
export function neighbourMonths(
  month: string,
  today: string,
): { previous: string | null; next: string | null } {
  const next = monthOf(month, 1);
  return {
    previous: month > earliestDayOf(today) ? monthOf(month, -1) : null,
    next: next <= today ? next : null,
  };
}

export type DayMark = 'dormant' | 'busy' | 'quiet' | 'none';

export interface CalendarDays {
  selectedDay: string;
  todayKey: string;
  dormantDayKey: string | null;
  /** The number of logs, by day. */
  activityDays: Readonly<Record<string, number>>;
}

export function markOf(day: string, { todayKey, dormantDayKey, activityDays }: CalendarDays): DayMark {
  if (day === dormantDayKey) return 'dormant';
  const count = day > todayKey ? 0 : (activityDays[day] ?? 0);
  if (count >= BUSY_COUNT) return 'busy';
  return count > 0 ? 'quiet' : 'none';
}
