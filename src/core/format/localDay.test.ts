/*
 * Only a real day with padded parts is read. `Date` counts months from 0, so 6 is July.
 */
import { parseDate } from './localDay';

it.each([
  ['1990-07-04', new Date(1990, 6, 4)],
  ['2024-02-29', new Date(2024, 1, 29)],
  ['2023-02-29', null],
  ['2023-13-01', null],
  ['2023-01-00', null],
  ['1990-7-4', null],
  ['1990-07-04T00:00:00Z', null],
  [null, null],
])('reads %j as the local day %p', (text, date) => expect(parseDate(text)).toEqual(date));
