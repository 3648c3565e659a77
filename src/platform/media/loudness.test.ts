/*
 * Checks `measureBars` with small handmade sounds. Each row holds a title, the samples by channel
 * and the expected bars, whose number is also the bar count asked for.
 */
import { measureBars } from './loudness';

const soundOf = (channels: number[][]) => ({
  numberOfChannels: channels.length,
  getChannelData: (channel: number) => Float32Array.from(channels[channel] ?? []),
});

test.each([
  ['each bar has its own stretch', [[0, 0, 0.5, -0.5, 1, -1]], [0, 0.5, 1]],
  [
    'sound in the second channel only counts',
    [
      [0, 0],
      [0.25, 0.5],
    ],
    [0.25, 0.5],
  ],
  ['fewer samples than bars are spread over them', [[0.5, 1]], [0.5, 0.5, 1, 1]],
  ['an empty file is silent', [[]], [0, 0]],
  ['a long bar is measured up to its end', [[...Array(30_000).fill(0), ...Array(10_000).fill(1)]], [0.5]],
])('%s', (_, channels, bars) => {
  // Exact equality works because the levels are binary fractions: 10,000 ones among 40,000 samples
  // have a mean square of 0.25, whose root is 0.5.
  expect(measureBars(soundOf(channels), bars.length)).toEqual(bars);
});
