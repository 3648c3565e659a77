import {
  buildMessageBars,
  buildTrailingVoiceWaveformBars,
  rmsToVoiceWaveformValue,
  stretchVoiceWaveformValues,
} from './waveform';

const near = (values: number[]) => values.map((value) => expect.closeTo(value, 4));

// prettier-ignore
test.each([
  [[0.3, 0.5], [0.1, 1]],
  [[0.3, 0.35], [0.3, 0.35]],
  [[0, 0.5], [0, 0.5]],
  [[0.005, 0.3, 0.7], [0, 0.1, 1]],
  [[NaN, 7, -1], [0, 1, 0]],
])('%j is stretched to %j', (values, stretched) => {
  expect(stretchVoiceWaveformValues(values)).toEqual(near(stretched));
});

test('loudness counts in decibels', () => {
  expect([-1, 0, NaN, 0.001, 0.01, 0.26].map(rmsToVoiceWaveformValue)).toEqual(
    near([0, 0, 0, 0, 0.41667, 1]),
  );
});

test('a running recording fills its bars from the end', () => {
  expect(buildTrailingVoiceWaveformBars([0.3, 0.5], 4)).toEqual([null, null, ...near([0.1, 1])]);
  expect(buildTrailingVoiceWaveformBars([0.9, 0.3, 0.5], 2)).toEqual(near([0.1, 1]));
});

test('a bar of a message shows the loudest value it covers, or the pattern', () => {
  expect(buildMessageBars([0, 0.3, 0.5, 0.4], 2)).toEqual(near([0.1, 1]));
  expect(buildMessageBars([0.3, 0.5], 4)).toEqual(near([0.18, 0.285, 0.1, 1]));
  expect(buildMessageBars(null, 6)).toEqual(near([0.18, 0.285, 0.39, 0.495, 0.6, 0.18]));
});
