import { clamp } from '@/core/format/numbers';

const SAMPLES_PER_SECOND = 22_050;
const SAMPLE_COUNT = 12_348;
const BYTES_PER_SAMPLE = 2;
const HEADER_BYTES = 44;

/** The app's own short sound for new messages, as a WAVE file: a lower and a higher tone with a little shimmer. */
export function createSystemLikeMessageChimeWav(): Uint8Array {
  const dataBytes = SAMPLE_COUNT * BYTES_PER_SAMPLE;
  const bytes = new Uint8Array(HEADER_BYTES + dataBytes);
  const file = new DataView(bytes.buffer);
  const writeName = (offset: number, name: string) =>
    bytes.set(
      Array.from(name, (letter) => letter.charCodeAt(0)),
      offset,
    );

  writeName(0, 'RIFF');
  file.setUint32(4, bytes.length - 8, true);
  writeName(8, 'WAVE');
  writeName(12, 'fmt ');
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true); // linear PCM
  file.setUint16(22, 1, true); // one channel
  file.setUint32(24, SAMPLES_PER_SECOND, true);
  file.setUint32(28, SAMPLES_PER_SECOND * BYTES_PER_SAMPLE, true);
  file.setUint16(32, BYTES_PER_SAMPLE, true);
  file.setUint16(34, BYTES_PER_SAMPLE * 8, true);
  writeName(36, 'data');
  file.setUint32(40, dataBytes, true);
  for (let index = 0; index < SAMPLE_COUNT; index++) {
    const sample = Math.round(chimeAt(index / SAMPLES_PER_SECOND) * 32_767);
    file.setInt16(HEADER_BYTES + index * BYTES_PER_SAMPLE, sample, true);
  }
  return bytes;
}

/** The wave at a time in seconds, between -1 and 1. */
function chimeAt(time: number): number {
  const low = tone(time, 1568, 0.2);
  const high = tone(time - 0.24, 2096, 0.24);
  const shimmer = Math.sin(2 * Math.PI * 3136 * time) * 0.2 * Math.max(low, high);
  return clamp((low + high + shimmer) * 0.32, -1, 1);
}

/** A tone that swells for 18 ms and then dies away until it ends. */
function tone(time: number, frequency: number, duration: number): number {
  if (time < 0 || time > duration) return 0;
  const loudness = Math.min(1, time / 0.018) * (1 - time / duration) ** 1.8;
  return loudness * Math.sin(2 * Math.PI * frequency * time);
}
