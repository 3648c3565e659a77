// Small tunes, computed: plucked notes over a slow tide.
export const SAMPLE_RATE = 44100;

/** Steps of a pentatonic scale in hertz; every two of them sound well together. */
const pitch = (step) => 261.63 * 2 ** ([0, 2, 4, 7, 9][((step % 5) + 5) % 5] / 12 + Math.floor(step / 5));

/** One bar of eight notes after the other; null is a rest. */
const bars = [
  [0, null, 4, 2, null, 5, 4, null],
  [1, null, 5, 3, null, 6, null, 4],
  [2, null, 4, 7, null, 5, 4, 2],
  [0, 2, null, 4, null, 2, 0, null],
];

/** Mono samples from -1 to 1. The tide rises and falls every ten seconds, so the end meets the beginning. */
export function tune({ seconds, beat = 0.3125, tide = 0.05 }) {
  const samples = new Float32Array(seconds * SAMPLE_RATE);
  const ringing = SAMPLE_RATE * 1.6;
  for (let note = 0; note * beat < seconds - 1; note++) {
    const step = bars[Math.floor(note / 8) % bars.length][note % 8];
    if (step === null) continue;
    const from = Math.floor(note * beat * SAMPLE_RATE);
    for (let i = 0; i < ringing && from + i < samples.length; i++) {
      const t = i / SAMPLE_RATE;
      const swing = 2 * Math.PI * pitch(step) * t;
      const fade = Math.min(1, i / 90) * Math.exp(-3.2 * t);
      samples[from + i] += 0.24 * fade * (Math.sin(swing) + 0.35 * Math.sin(3 * swing) * Math.exp(-9 * t));
    }
  }
  let noise = 0;
  let seed = 1;
  for (let i = 0; i < samples.length; i++) {
    seed = (seed * 16807) % 2147483647;
    noise += 0.04 * (seed / 1073741824 - 1 - noise);
    const swell = 0.5 - 0.5 * Math.cos((2 * Math.PI * i) / SAMPLE_RATE / 10);
    samples[i] = Math.tanh(samples[i] + noise * tide * 20 * (0.2 + swell));
  }
  return samples;
}

/** Raw 16-bit little-endian PCM, as ffmpeg reads it. */
export function pcm(samples) {
  const bytes = Buffer.alloc(samples.length * 2);
  samples.forEach((sample, i) => bytes.writeInt16LE(Math.round(sample * 32000), i * 2));
  return bytes;
}
