import { useSyncExternalStore } from 'react';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/onForeground';
import { formatCompactNumber, formatNumber } from './numbers';
import {
  formatClockTime,
  formatContextualTime,
  formatDate,
  formatDayLabel,
  formatLongDate,
  formatMonth,
  formatRelativeTime,
  formatShortDateTime,
  formatTimeOfDay,
  formatWeekday,
} from './time';

const nowMs = () => Date.now();
const currentMinute = () => Math.floor(nowMs() / 60_000);

const anew =
  <Values extends unknown[], Text>(format: (...values: Values) => Text) =>
  (...values: Values): Text =>
    format(...values);

/**
 * The formatters for components. Their texts also depend on the clock and the language, but the React
 * compiler caches the result of an imported function until its arguments change: "Just now" would stay for
 * ever. These functions are new on every render, so they are called again, also when the user comes back to the
 * app in another minute.
 */
export function useFormats() {
  'use no memo';
  useTranslation();
  useSyncExternalStore(onForeground, currentMinute, currentMinute);
  return {
    formatClockTime: anew(formatClockTime),
    formatCompactNumber: anew(formatCompactNumber),
    formatContextualTime: anew(formatContextualTime),
    formatDate: anew(formatDate),
    formatDayLabel: anew(formatDayLabel),
    formatLongDate: anew(formatLongDate),
    formatMonth: anew(formatMonth),
    formatNumber: anew(formatNumber),
    formatRelativeTime: anew(formatRelativeTime),
    formatShortDateTime: anew(formatShortDateTime),
    formatTimeOfDay: anew(formatTimeOfDay),
    formatWeekday: anew(formatWeekday),
    /** The current time, for values that a screen computes from it. */
    nowMs: anew(nowMs),
  };
}
