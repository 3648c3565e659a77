import type { DateChoice } from '@/platform/screens/datePicker';

export interface DateBounds {
  minimumDate?: Date | null;
  maximumDate?: Date | null;
}

export function clampDate(date: Date, { minimumDate, maximumDate }: DateBounds): Date {
  if (minimumDate && date < minimumDate) return minimumDate;
  return maximumDate && date > maximumDate ? maximumDate : date;
}

/** The date selected at first: the value or today, within the bounds. */
export function dateChoice(value: Date | null, bounds: DateBounds, now = new Date()): DateChoice {
  const { minimumDate, maximumDate } = bounds;
  const start = clampDate(value ?? new Date(now.getFullYear(), now.getMonth(), now.getDate()), bounds);
  // Native pickers throw if the minimum is after the maximum.
  if (minimumDate && maximumDate && minimumDate > maximumDate) {
    return { value: start, minimumDate: start, maximumDate: start };
  }
  return { value: start, minimumDate: minimumDate ?? undefined, maximumDate: maximumDate ?? undefined };
}
