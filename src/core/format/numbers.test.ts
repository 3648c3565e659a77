/*
 * Checks clamping and how numbers are written in several languages, then loads the module afresh
 * with a replaced `Intl.NumberFormat` to reach the fallback for compact numbers.
 */
import i18n from '@/i18n/i18n';
import type * as Numbers from './numbers';
import { clamp, formatCompactNumber, formatNumber } from './numbers';

afterEach(() => i18n.changeLanguage('en'));

test.each([
  [5, 0, 3, 3],
  [-1, 0, 3, 0],
  [5, 4, 3, 3],
])('%d between %d and %d is %d', (value, lower, upper, clamped) => {
  // If the bounds cross, as with 4 and 3, the upper one wins, because `Math.min` is applied last.
  expect(clamp(value, lower, upper)).toBe(clamped);
});

test('numbers follow the interface language', async () => {
  expect([formatNumber(12345.6789), formatCompactNumber(12345)]).toEqual(['12,345.6789', '12K']);
  await i18n.changeLanguage('es');
  expect(formatNumber(12345.6789)).toBe('12.345,6789');
  await i18n.changeLanguage('zh');
  expect(formatCompactNumber(12345)).toBe('1.2万');
});

describe('on a phone without compact numbers', () => {
  function numbersOnThatPhone(): typeof Numbers {
    let loaded: typeof Numbers | undefined;
    // Formatters are cached per locale inside the module, so only a fresh copy is sure to call the
    // mock.
    jest.isolateModules(() => {
      loaded = jest.requireActual<typeof Numbers>('./numbers');
    });
    if (!loaded) throw new Error('The module did not load');
    return loaded;
  }

  // Kept from before the mock, which would otherwise call itself.
  const { NumberFormat } = Intl;
  afterEach(() => jest.restoreAllMocks());

  test.each([
    [
      'refuses them',
      () => {
        throw new RangeError('notation');
      },
    ],
    ['writes them out', () => new NumberFormat('en-US')],
  ])('that %s, they are shortened all the same', (_, make) => {
    jest.spyOn(Intl, 'NumberFormat').mockImplementation(make);
    const numbers = numbersOnThatPhone();
    // The fallback shortens from 1000 upwards, so -5000 stays as it is.
    expect([999, 1000, 1_000_000, -5000].map(numbers.formatCompactNumber)).toEqual([
      '999',
      '1.0K',
      '1.0M',
      '-5000',
    ]);
  });
});
