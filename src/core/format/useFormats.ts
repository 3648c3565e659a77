import { useTranslation } from '@/i18n/i18n';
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

const anew =
  <Values extends unknown[], Text>(format: (...values: Values) => Text) =>
  (...values: Values): Text =>
    format(...values);

/**
 * The formatters for components. These texts depend on the clock and the interface language too, but the
 * React compiler keeps what an imported function gave until its arguments change: "Just now" would stay for
 * good. Functions that are new at every rendering are asked again.
 */
export function useFormats() {
  'use no memo';
  useTranslation();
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
    /** The clock itself, for figures that a screen works out from it. */
    nowMs: anew(nowMs),
  };
}
