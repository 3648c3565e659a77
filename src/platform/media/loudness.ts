/** Low, so that long music fits into memory, but enough to measure loudness. */
export const WAVEFORM_SAMPLE_RATE_HZ = 8000;

/** The most samples read of one sound. Phones interpret the loop, and reading all would block the screen. */
const MAX_READINGS = 60_000;

/** What the decoders of phone and browser have in common. */
export interface DecodedSound {
  numberOfChannels: number;
  getChannelData(channel: number): Float32Array;
}

/** The root mean square, from 0 (silence) to 1. */
export function rmsOf(samples: Float32Array, maxReadings = MAX_READINGS): number {
  const readings = Math.min(samples.length, maxReadings);
  let sum = 0;
  for (let reading = 0; reading < readings; reading++)
    sum += (samples[Math.floor((reading * samples.length) / readings)] ?? 0) ** 2;
  return readings > 0 ? Math.sqrt(sum / readings) : 0;
}

/** Splits a sound into bars of equal length and returns the RMS of each, in its loudest channel. */
export function measureBars(sound: DecodedSound, barCount: number): number[] {
  const channels = Array.from({ length: sound.numberOfChannels }, (_, index) => sound.getChannelData(index));
  const readingsPerBar = Math.ceil(MAX_READINGS / Math.max(1, channels.length * barCount));
  return Array.from({ length: barCount }, (_, bar) => {
    const levels = channels.map((samples) => {
      const edge = (index: number) => Math.floor((index * samples.length) / barCount);
      return rmsOf(samples.subarray(edge(bar), Math.max(edge(bar) + 1, edge(bar + 1))), readingsPerBar);
    });
    return Math.max(0, ...levels);
  });
}
