/** Recordings are mono, 16 bits a sample, at this rate. */
export const SAMPLE_RATE_HZ = 16_000;

const BYTES_PER_SAMPLE = 2;
const WAV_HEADER_BYTES = 44;

/** 16-bit samples range from -32,768 to 32,767. */
const fullScale = (sample: number) => (sample < 0 ? 32_768 : 32_767);

/** Samples from -1 to 1 as signed little-endian numbers. Louder ones are clipped, and NaN becomes 0. */
export function toPcm16(samples: Float32Array): Uint8Array<ArrayBuffer> {
  const pcm = new DataView(new ArrayBuffer(samples.length * BYTES_PER_SAMPLE));
  samples.forEach((sample, index) => {
    const clipped = Math.max(-1, Math.min(1, sample));
    pcm.setInt16(index * BYTES_PER_SAMPLE, Math.round(clipped * fullScale(clipped)), true);
  });
  return new Uint8Array(pcm.buffer);
}

export const fromPcm16 = (pcm: ArrayBuffer): Float32Array =>
  Float32Array.from(new Int16Array(pcm), (sample) => sample / fullScale(sample));

/** For devices that don't support our rate: each new sample is the mean of those that it replaces. */
export function resample(samples: Float32Array, fromRateHz: number): Float32Array {
  if (fromRateHz === SAMPLE_RATE_HZ) return samples;
  const step = fromRateHz / SAMPLE_RATE_HZ;
  return Float32Array.from({ length: Math.round(samples.length / step) }, (_, index) => {
    const first = Math.floor(index * step);
    const replaced = samples.subarray(first, Math.max(first + 1, Math.floor((index + 1) * step)));
    return replaced.reduce((sum, sample) => sum + sample, 0) / replaced.length;
  });
}

export const pcmDurationMs = (bytes: number): number =>
  Math.round((bytes * 1000) / (SAMPLE_RATE_HZ * BYTES_PER_SAMPLE));

export function joinPcm(parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const joined = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0));
  let offset = 0;
  for (const part of parts) {
    joined.set(part, offset);
    offset += part.length;
  }
  return joined;
}

export function toWav(pcmParts: readonly Uint8Array[]): Uint8Array {
  const pcm = joinPcm(pcmParts);
  const wav = new Uint8Array(WAV_HEADER_BYTES + pcm.length);
  let offset = 0;
  const put = (bytes: ArrayLike<number>) => {
    wav.set(bytes, offset);
    offset += bytes.length;
  };
  const putText = (text: string) => put([...text].map((letter) => letter.charCodeAt(0)));
  const putNumber = (value: number, length: number) =>
    put(Array.from({ length }, (_, index) => (value >>> (8 * index)) & 0xff));

  putText('RIFF');
  putNumber(wav.length - 8, 4);
  putText('WAVEfmt ');
  putNumber(16, 4); // length of the format block
  putNumber(1, 2); // plain PCM
  putNumber(1, 2); // channels
  putNumber(SAMPLE_RATE_HZ, 4);
  putNumber(SAMPLE_RATE_HZ * BYTES_PER_SAMPLE, 4);
  putNumber(BYTES_PER_SAMPLE, 2);
  putNumber(BYTES_PER_SAMPLE * 8, 2);
  putText('data');
  putNumber(pcm.length, 4);
  put(pcm);
  return wav;
}
