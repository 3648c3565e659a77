import { clamp } from '@/core/format/numbers';

/** A message holds no more values than this, and neither does a running recording. */
export const MAX_WAVEFORM_VALUES = 128;

const FLOOR_DB = -60;
const SPAN_DB = 48;
const SILENCE = 0.01;
/** A steady sound stays flat: stretching it would make bars out of noise. */
const MIN_SPREAD = 0.08;
const QUIETEST_AUDIBLE = 0.1;

export const clampVoiceWaveformValue = (value: number): number =>
  Number.isFinite(value) ? clamp(value, 0, 1) : 0;

export const rmsToVoiceWaveformValue = (rms: number): number =>
  clampVoiceWaveformValue((20 * Math.log10(rms) - FLOOR_DB) / SPAN_DB);

/** Spreads the audible values over the whole height, so that a quiet voice has a shape too. */
export function stretchVoiceWaveformValues(values: readonly number[]): number[] {
  const clamped = values.map(clampVoiceWaveformValue);
  const audible = clamped.filter((value) => value > SILENCE);
  const lowest = Math.min(...audible);
  const spread = Math.max(...audible) - lowest;
  if (audible.length < 2 || spread < MIN_SPREAD) return clamped;
  return clamped.map((value) =>
    value > SILENCE
      ? clampVoiceWaveformValue(QUIETEST_AUDIBLE + ((value - lowest) / spread) * (1 - QUIETEST_AUDIBLE))
      : 0,
  );
}

export const previewBarsToVoiceWaveform = (rmsBars: readonly number[]): number[] =>
  stretchVoiceWaveformValues(rmsBars.map(rmsToVoiceWaveformValue));

/** The newest values at the end, and empty slots before them while there are too few. */
export function buildTrailingVoiceWaveformBars(values: readonly number[], count: number): (number | null)[] {
  const newest = stretchVoiceWaveformValues(values.slice(-count));
  return [...Array.from({ length: count - newest.length }, () => null), ...newest];
}

/** The loudest value that a bar covers. Fewer values than bars stand at the end. */
export function sampleVoiceWaveformBucket(
  values: readonly number[],
  count: number,
  bar: number,
): number | undefined {
  const { length } = values;
  const edge = (index: number) =>
    length < count ? Math.max(0, index - (count - length)) : Math.floor((index * length) / count);
  const covered = values.slice(edge(bar), edge(bar + 1)).filter(Number.isFinite);
  return covered.length > 0 ? clampVoiceWaveformValue(Math.max(...covered)) : undefined;
}

const placeholderOf = (bar: number) => 0.18 + ((bar % 5) / 4) * 0.42;

/** The bars of a message, with a neutral pattern where its waveform has no value. */
export function buildMessageBars(waveform: readonly number[] | null, count: number): number[] {
  const values = stretchVoiceWaveformValues(waveform ?? []);
  return Array.from(
    { length: count },
    (_, bar) => sampleVoiceWaveformBucket(values, count, bar) ?? placeholderOf(bar),
  );
}
