/*
 * Runs the cells and the real dialog component together against a fake system dialog. Each case
 * presses a cell, checks the day the dialog opens at, then answers in the user's place and checks
 * what reaches `onChange`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { dateDialog } from '@/platform/screens/datePicker';
import type { DateBounds } from './dateBounds';
import { DateCellsPicker } from './DateCellsPicker';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
// A `dateDialog` that exists makes the component take the system's path instead of the sheet.
jest.mock('@/platform/screens/datePicker', () => ({ dateDialog: { open: jest.fn(), close: jest.fn() } }));

/**
 * With a time but no zone the text is read as local midnight; a bare date would be read as UTC.
 */
const day = (text: string) => new Date(`${text}T00:00`);
const century = { minimumDate: day('1900-01-01'), maximumDate: day('1999-12-31') };
/**
 * The minimum is after the maximum, so the dialog is held to the minimum, and the answer
 * 1980-01-01 becomes 2000-01-01.
 */
const crossed = { minimumDate: day('2000-01-01'), maximumDate: day('1990-01-01') };

test.each<[string, DateBounds, string, string | null, string | null]>([
  // value, bounds, opens at, the dialog's answer, what is passed on
  ['1990-07-04', {}, '1990-07-04', '2001-03-09', '2001-03-09'],
  ['1890-05-01', century, '1900-01-01', '2001-03-09', '1999-12-31'],
  ['2023-02-30', century, '1999-12-31', null, null],
  ['1980-01-01', crossed, '2000-01-01', '1980-01-01', '2000-01-01'],
])('picking from %s', async (value, bounds, start, answer, passedOn) => {
  const onChange = jest.fn();
  await render(<DateCellsPicker value={value} onChange={onChange} {...bounds} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Month' }));
  const [choice, onAnswer] = jest.mocked(dateDialog)?.open.mock.lastCall ?? [];
  expect(choice?.value).toEqual(day(start));

  await act(() => onAnswer?.(answer ? day(answer) : null));
  // Comparing the whole list of calls also proves that a cancelled dialog passes nothing on.
  expect(onChange.mock.calls).toEqual(passedOn ? [[passedOn]] : []);
});
