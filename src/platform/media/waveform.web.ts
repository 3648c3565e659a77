/*
 * Decodes a kept sound in the browser and measures its bars, after any simulated hindrance.
 */
import { requireBlob } from '../files/blobs.web';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import { measureBars, WAVEFORM_SAMPLE_RATE_HZ } from './loudness';

declare global {
  interface SimulatedPhone {
    waveform: Hindrance;
  }
}

const decoder = simulate('waveform', { ...unhindered });

export async function readWaveform(file: string, barCount: number, signal?: AbortSignal): Promise<number[]> {
  await pass(decoder);
  const bytes = await requireBlob(file).arrayBuffer();
  // Nothing is rendered, so one frame will do; the context's rate is what the sound is resampled
  // to.
  const sound = await new OfflineAudioContext(1, 1, WAVEFORM_SAMPLE_RATE_HZ).decodeAudioData(bytes);
  signal?.throwIfAborted();
  return measureBars(sound, barCount);
}
