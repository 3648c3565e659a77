import { randomUUID } from 'expo-crypto';
import { files } from '../../files/files';
import { rmsOf } from '../loudness';
import { resample, SAMPLE_RATE_HZ, toPcm16, toWav } from './pcm';

/** About 100 ms of a running recording. */
export interface RecordedBuffer {
  /** 16 kHz, mono, 16 bits, little-endian: the very bytes that go into the file. */
  pcm: Uint8Array<ArrayBuffer>;
  durationMs: number;
  /** Its loudness, from 0 to 1. */
  rms: number;
  /** The length of the recording up to this buffer's end. */
  elapsedMs: number;
}

export interface RecordedFile {
  /** Empty if the phone had no room for the file. */
  uri: string;
  fileName: string;
  mimeType: string;
  durationMs: number;
  sizeBytes: number;
}

export interface Recorder {
  /** True as soon as `start` is called, even before the microphone has opened. */
  isRecording(): boolean;
  /** Needs the permission, and fails while another recording runs. */
  start(onBuffer: (buffer: RecordedBuffer) => void): Promise<void>;
  /** Releases the microphone and writes the WAV file. Fails when nothing is being recorded. */
  stop(): Promise<RecordedFile>;
  /** Releases the microphone, even one that is still opening, and discards the recording. Never fails. */
  cancel(): Promise<void>;
}

/** Opens the device's microphone and returns the function that releases it. */
export type OpenInput = (
  onSamples: (samples: Float32Array, sampleRateHz: number) => void,
) => Promise<() => void | Promise<void>>;

interface Recording {
  input: ReturnType<OpenInput>;
  pcmParts: Uint8Array[];
  sampleCount: number;
}

const durationMsOf = (sampleCount: number) => Math.round((sampleCount * 1000) / SAMPLE_RATE_HZ);

/**
 * The file is written from the same buffers that `onBuffer` gets. One recorded by the device would start
 * later and have a sample rate of the device's choice.
 */
export function createRecorder(open: OpenInput): Recorder {
  let current: Recording | null = null;

  async function release(): Promise<Recording> {
    const recording = current;
    if (!recording) throw new Error('Nothing is being recorded');
    current = null;
    const close = await recording.input;
    await close();
    return recording;
  }

  return {
    isRecording: () => current !== null,
    async start(onBuffer) {
      if (current) throw new Error('The microphone is in use');
      const recording: Recording = {
        pcmParts: [],
        sampleCount: 0,
        input: open((delivered, sampleRateHz) => {
          if (current !== recording) return;
          const samples = resample(delivered, sampleRateHz);
          const pcm = toPcm16(samples);
          recording.pcmParts.push(pcm);
          recording.sampleCount += samples.length;
          onBuffer({
            pcm,
            durationMs: Math.max(1, durationMsOf(samples.length)),
            rms: rmsOf(samples),
            elapsedMs: durationMsOf(recording.sampleCount),
          });
        }),
      };
      current = recording;
      try {
        await recording.input;
      } catch (error) {
        if (current === recording) current = null;
        throw error;
      }
    },
    async stop() {
      const { pcmParts, sampleCount } = await release();
      const wav = toWav(pcmParts);
      return {
        uri: await files.writeCached('recordings', `${randomUUID()}.wav`, wav).catch(() => ''),
        fileName: 'voice-message.wav',
        mimeType: 'audio/wav',
        durationMs: durationMsOf(sampleCount),
        sizeBytes: wav.length,
      };
    },
    async cancel() {
      await release().catch(() => {});
    },
  };
}
