import { noTaps, tapAgain } from './debugTaps';

test.each([
  ['five quick taps', [0, 0, 0, 0, 0], [5]],
  ['the longest pause that counts', [0, 1500, 1500, 1500, 1500], [5]],
  ['a pause after four', [0, 100, 100, 100, 2000, 100, 100, 100], []],
  ['a fifth one after that', [0, 100, 100, 100, 2000, 100, 100, 100, 100], [9]],
  ['a tenth, as the series starts again', Array.from({ length: 10 }, () => 100), [5, 10]],
])('%s', (_, pauses, openedBy) => {
  let series = noTaps;
  let now = 1_700_000_000_000;
  const opened = pauses.flatMap((pause, index) => {
    now += pause;
    const next = tapAgain(series, now);
    series = next.series;
    return next.opensDebug ? [index + 1] : [];
  });
  expect(opened).toEqual(openedBy);
});
