import type { CSSProperties } from 'react';
import type { DateDialog, DateFieldProps } from './datePicker';

export const dateDialog: DateDialog | null = null;

/** The Swedish format is the one of date inputs: 2026-03-07. */
const fieldText = (date: Date) => date.toLocaleDateString('sv').padStart(10, '0');

export function DateField({ value, minimumDate, maximumDate, label, language, onChange }: DateFieldProps) {
  return (
    <input
      type="date"
      required
      aria-label={label}
      lang={language}
      // Uncontrolled: a controlled input would be reset by every half-typed date.
      defaultValue={fieldText(value)}
      min={minimumDate && fieldText(minimumDate)}
      max={maximumDate ? fieldText(maximumDate) : '9999-12-31'}
      // Without a time, the date would be parsed as UTC.
      onChange={({ target }) => onChange(target.validity.valid ? new Date(`${target.value}T00:00`) : null)}
      style={look}
    />
  );
}

const look: CSSProperties = {
  margin: '24px 0',
  padding: '14px 16px',
  border: 0,
  borderRadius: 12,
  font: '20px Inter_500Medium, sans-serif',
  color: '#3F3F3F',
  background: 'rgba(63, 63, 63, 0.05)',
};
