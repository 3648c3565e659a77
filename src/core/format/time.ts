import i18n from '@/i18n/i18n';
import { perLocale } from './intlLocale';

/** A server timestamp or a date. One that can't be parsed counts as absent. */
export type TimeInput = string | Date | null | undefined;

export interface NowOption {
  /** Replaces the current time; the clock by default. */
  now?: Date;
}
export interface RelativeTimeOptions extends NowOption {
  /** From this age on, the date shows in place of "5d ago". */
  absoluteAfterDays?: number;
}

const SECOND_MS = 1000;
export const MINUTE_MS = 60 * SECOND_MS;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

const SERVER_TIMESTAMP =
  /^(\d{4})-(\d{2})-(\d{2})[ T](\d{2}):(\d{2}):(\d{2})(?:\.(\d{1,6}))?\s*(?:Z|([+-])(\d{2})(?::?(\d{2}))?)?$/;

/** Milliseconds since 1970, or null. A server time without a zone is UTC, wherever the phone is. */
export function parseServerTimestampMs(timestamp: string | null | undefined): number | null {
  if (!timestamp) return null;
  const parts = SERVER_TIMESTAMP.exec(timestamp.trim());
  // `Date.parse` reads a time without a zone as local time, so it is only the fallback.
  if (!parts) return usable(Date.parse(timestamp));
  const [, year, month, day, hours, minutes, seconds, fraction = '', sign, zoneHours, zoneMinutes = 0] =
    parts;
  const ms = Number(fraction.padEnd(3, '0').slice(0, 3));
  const utc = Date.UTC(
    Number(year),
    Number(month) - 1,
    Number(day),
    Number(hours),
    Number(minutes),
    Number(seconds),
    ms,
  );
  if (!sign) return utc;
  const offset = Number(zoneHours) * HOUR_MS + Number(zoneMinutes) * MINUTE_MS;
  return sign === '+' ? utc - offset : utc + offset;
}

const usable = (ms: number): number | null => (Number.isFinite(ms) ? ms : null);

const instantOf = (time: TimeInput): number | null =>
  time instanceof Date ? usable(time.getTime()) : parseServerTimestampMs(time);

const nowOf = ({ now }: NowOption): number => now?.getTime() ?? Date.now();

// Relative times

export const formatRelativeTime = (time: TimeInput, options?: RelativeTimeOptions): string =>
  formatRelativeTimestampMs(instantOf(time), options);

/** "Just now", "5m ago", "3w ago". */
export function formatRelativeTimestampMs(
  instant: number | null | undefined,
  options: RelativeTimeOptions = {},
): string {
  if (instant == null) return i18n.t('common:time.justNow');
  const elapsed = Math.max(0, nowOf(options) - instant);
  if (options.absoluteAfterDays !== undefined && elapsed >= options.absoluteAfterDays * DAY_MS) {
    return shortDate(instant);
  }
  if (elapsed < MINUTE_MS) return i18n.t('common:time.justNow');
  const span =
    elapsed < 7 * DAY_MS
      ? compactSpan(elapsed)
      : i18n.t('common:time.weeksShort', { count: Math.floor(elapsed / (7 * DAY_MS)) });
  return i18n.t('common:time.ago', { time: span });
}

/** How long is left ("5m", "2d"), or null once the time has come. */
export function formatTimeUntil(time: TimeInput, options: NowOption = {}): string | null {
  const instant = instantOf(time);
  if (instant === null) return null;
  const remaining = instant - nowOf(options);
  return remaining > 0 ? compactSpan(Math.max(remaining, MINUTE_MS)) : null;
}

function compactSpan(ms: number): string {
  if (ms < HOUR_MS) return i18n.t('common:time.minutesShort', { count: Math.floor(ms / MINUTE_MS) });
  if (ms < DAY_MS) return i18n.t('common:time.hoursShort', { count: Math.floor(ms / HOUR_MS) });
  return i18n.t('common:time.daysShort', { count: Math.floor(ms / DAY_MS) });
}

/** Age in whole periods of 24 hours, not calendar days; at least 1. */
export function ageInDays(createdAt: TimeInput, nowMs: number): number | null {
  const instant = instantOf(createdAt);
  return instant === null ? null : Math.max(1, Math.floor((nowMs - instant) / DAY_MS));
}

// Local days

const startOfLocalDay = (instant: number): number => new Date(instant).setHours(0, 0, 0, 0);

export function localDayStartMs(time: TimeInput): number | null {
  const instant = instantOf(time);
  return instant === null ? null : startOfLocalDay(instant);
}

/** 0 today, 1 yesterday, negative in the future. Rounded, because some days have 23 or 25 hours. */
export const localDaysAgo = (instant: number, options: NowOption): number =>
  Math.round((startOfLocalDay(nowOf(options)) - startOfLocalDay(instant)) / DAY_MS);

/** "21:05" today, "Yesterday 21:05", else the date with the clock. */
export function formatContextualTime(time: TimeInput, options: NowOption = {}): string {
  const instant = instantOf(time);
  if (instant === null) return '';
  const daysAgo = localDaysAgo(instant, options);
  if (daysAgo <= 0) return clock(instant);
  if (daysAgo === 1) return i18n.t('common:time.yesterdayAt', { time: clock(instant) });
  return write(longDateAndClock, instant) ?? `${shortDate(instant)} ${clock(instant)}`;
}

/** "Today", "Yesterday", else the date. */
export function formatDayLabel(time: TimeInput, options: NowOption = {}): string {
  const instant = instantOf(time);
  if (instant === null) return '';
  const daysAgo = localDaysAgo(instant, options);
  if (daysAgo === 0) return i18n.t('common:time.today');
  if (daysAgo === 1) return i18n.t('common:time.yesterday');
  return write(longDate, instant) ?? shortDate(instant);
}

// Dates and clocks

/** "21:05" */
export function formatClockTime(time: TimeInput): string {
  const instant = instantOf(time);
  return instant === null ? '' : clock(instant);
}

/** "Mar 5, 2025" */
export function formatDate(time: TimeInput): string {
  const instant = instantOf(time);
  return instant === null ? '' : shortDate(instant);
}

/** "March 5, 2025" */
export function formatLongDate(time: TimeInput): string {
  const instant = instantOf(time);
  return instant === null ? '' : (write(longDate, instant) ?? shortDate(instant));
}

/** "March", or "March 2025". */
export const formatMonth = (date: Date, { withYear = false } = {}): string =>
  write(withYear ? monthAndYear : monthName, date.getTime()) ?? String(date.getMonth() + 1);

/** "Wed" */
export const formatWeekday = (date: Date): string => write(weekdayName, date.getTime()) ?? '';

/** "9:05 PM" or "21:05", as the interface language counts its hours. */
export const formatTimeOfDay = (date: Date): string => write(timeOfDay, date.getTime()) ?? '';

/** "Mar 5, 09:05 PM" */
export function formatShortDateTime(time: TimeInput): string {
  const instant = instantOf(time);
  if (instant === null) return '';
  return write(shortDateTime, instant) ?? `${shortDate(instant)} ${clock(instant)}`;
}

/** "Posted on Mar 5, 2025 at 21:05"; a time that cannot be read shows as it came. */
export function formatPostPublishedAt(time: TimeInput): string {
  const instant = instantOf(time);
  return instant === null
    ? i18n.t('post:detail.publishedAt', { time: String(time ?? '') })
    : i18n.t('post:detail.postedAt', { date: shortDate(instant), time: clock(instant) });
}

/** "9:05 PM": activity logs follow the phone's own locale, not the interface language. */
export function formatClock12(timestamp: string | null | undefined): string {
  const instant = parseServerTimestampMs(timestamp);
  return instant === null ? '' : (write(deviceClock12, instant) ?? '');
}

/** "3/5/2025, 9:05 PM", in the phone's own locale. */
export function formatDeviceDateTime(time: TimeInput): string {
  const instant = instantOf(time);
  if (instant === null) return '';
  return new Date(instant).toLocaleString(undefined, {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
  });
}

/** "2026-03-05 14:07:09" by the phone's clock, in every language; a time that cannot be read shows as it came. */
export function formatOrderTime(timestamp: string): string {
  const instant = parseServerTimestampMs(timestamp);
  if (instant === null) return timestamp;
  const local = new Date(instant);
  const [month, day, seconds] = [local.getMonth() + 1, local.getDate(), local.getSeconds()].map((part) =>
    String(part).padStart(2, '0'),
  );
  return `${local.getFullYear()}-${month}-${day} ${clock(instant)}:${seconds}`;
}

/** Playing time: "3:05", "60:00"; under a minute "0:42", or "42s" when compact. */
export function formatDuration(
  seconds: number | null | undefined,
  { compactUnderMinute = false }: { compactUnderMinute?: boolean } = {},
): string | null {
  if (seconds == null || !Number.isFinite(seconds) || seconds <= 0) return null;
  const whole = Math.round(seconds);
  const minutes = Math.floor(whole / 60);
  const rest = whole % 60;
  if (compactUnderMinute && minutes === 0) return `${rest}s`;
  return `${minutes}:${String(rest).padStart(2, '0')}`;
}

const dateFormatter = (options: Intl.DateTimeFormatOptions) =>
  perLocale((locale) => new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' }));

const mediumDate = dateFormatter({ year: 'numeric', month: 'short', day: 'numeric' });
const longDate = dateFormatter({ year: 'numeric', month: 'long', day: 'numeric' });
const monthName = dateFormatter({ month: 'long' });
const monthAndYear = dateFormatter({ year: 'numeric', month: 'long' });
const weekdayName = dateFormatter({ weekday: 'short' });
const timeOfDay = dateFormatter({ hour: 'numeric', minute: '2-digit' });
const longDateAndClock = dateFormatter({
  year: 'numeric',
  month: 'long',
  day: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});
const shortDateTime = dateFormatter({ month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' });
const deviceClock12 = perLocale(
  () =>
    new Intl.DateTimeFormat(undefined, {
      hour: 'numeric',
      minute: '2-digit',
      hourCycle: 'h12',
      timeZone: 'UTC',
    }),
);

/**
 * Cached formatters would keep the time zone in which they were created. So they format in UTC, and get the
 * local time as if it were UTC.
 */
function write(formatter: () => Intl.DateTimeFormat, instant: number): string | null {
  const local = new Date(instant);
  try {
    return formatter().format(
      Date.UTC(local.getFullYear(), local.getMonth(), local.getDate(), local.getHours(), local.getMinutes()),
    );
  } catch {
    return null;
  }
}

const shortDate = (instant: number): string =>
  write(mediumDate, instant) ?? new Date(instant).toLocaleDateString();

function clock(instant: number): string {
  const local = new Date(instant);
  return [local.getHours(), local.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');
}
