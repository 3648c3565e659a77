import type { CSSProperties } from 'react';
import type { DateDialog, DateFieldProps } from './datePicker';

export const dateDialog: DateDialog | null = null;

/** Swedish writes a day as the field does: 2026-03-07. */
const fieldText = (date: Date) => date.toLocaleDateString('sv').padStart(10, '0');

export function DateField({ value, minimumDate, maximumDate, label, language, onChange }: DateFieldProps) {
  return (
    <input
      type="date"
      required
      aria-label={label}
      lang={language}
      // A controlled field would be reset by every half-typed day.
      defaultValue={fieldText(value)}
      min={minimumDate && fieldText(minimumDate)}
      max={maximumDate ? fieldText(maximumDate) : '9999-12-31'}
      // Without a time the text would be read as a day in UTC.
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
