import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import type { ReactElement } from 'react';
import { Platform } from 'react-native';

/** Dates in the phone's time zone. */
export interface DateChoice {
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
}

export interface DateDialog {
  /** Calls `onAnswer` with null if the dialog is dismissed. */
  open(choice: DateChoice, onAnswer: (date: Date | null) => void): void;
  close(): void;
}

/** Otherwise a dialog that has only a last date goes no further back than 1970. */
const EARLIEST_DATE = new Date(1900, 0, 1);

const androidDialog: DateDialog = {
  open: ({ minimumDate = EARLIEST_DATE, ...choice }, onAnswer) =>
    DateTimePickerAndroid.open({
      ...choice,
      minimumDate,
      mode: 'date',
      display: 'spinner',
      onValueChange: (_event, date) => onAnswer(date),
      onDismiss: () => onAnswer(null),
      onError: (error) => {
        console.warn('[datePicker] could not open', error);
        onAnswer(null);
      },
    }),
  // Fails if the app's window is gone, and the dialog with it.
  close: () => void DateTimePickerAndroid.dismiss('date').catch(() => undefined),
};

/** Only Android has a native dialog. Elsewhere the app shows a `DateField` in its own. */
export const dateDialog: DateDialog | null = Platform.OS === 'android' ? androidDialog : null;

export interface DateFieldProps extends DateChoice {
  label: string;
  language: string;
  /** Gets null while the field is incomplete or out of range. */
  onChange: (date: Date | null) => void;
}

export function DateField({ label, language, onChange, ...choice }: DateFieldProps): ReactElement {
  return (
    <DateTimePicker
      {...choice}
      mode="date"
      display="spinner"
      themeVariant="light"
      locale={language}
      accessibilityLabel={label}
      onValueChange={(_event, date) => onChange(date)}
    />
  );
}
