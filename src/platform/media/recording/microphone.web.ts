/*
 * Records from the browser's real microphone, under a permission kept in simulated state. Sound
 * goes from the collector on the audio thread through its port to `receive`, and on to the
 * recorder made by `createRecorder`. `skip` feeds silence into the same `receive`, so the recorder
 * can't tell it from sound.
 */
import { pass, simulate, unhindered, type Hindrance } from '../../phone.web';
import type { Microphone, MicrophonePermission } from './microphone';
import { SAMPLE_RATE_HZ } from './pcm';
import { createRecorder, type OpenInput } from './recorder';

declare global {
  interface SimulatedPhone {
    microphone: {
      permission: MicrophonePermission;
      /** What the user answers when asked. */
      grantsAccess: boolean;
      timesAsked: number;
      asking: Hindrance;
      starting: Hindrance;
      stopping: Hindrance;
      /** Whether the app holds the microphone. */
      isOpen: boolean;
      /** Adds silence to the running recording at once, so that tests of long recordings are fast. */
      skip(durationMs: number): void;
    };
  }
}

const BUFFER_MS = 100;
/**
 * 16,000 × 100 / 1,000 = 1,600 samples. At 128 a time the collector passes that with its 13th
 * batch (1,664), sends 1,600 and keeps 64 for the next buffer.
 */
const BUFFER_SAMPLES = (SAMPLE_RATE_HZ * BUFFER_MS) / 1000;

/** Runs on the browser's audio thread, which hands over 128 samples at a time. */
const COLLECTOR = `registerProcessor('collector', class extends AudioWorkletProcessor {
  samples = [];
  process([[channel = []]]) {
    this.samples.push(...channel);
    if (this.samples.length >= ${BUFFER_SAMPLES})
      this.port.postMessage(Float32Array.from(this.samples.splice(0, ${BUFFER_SAMPLES})));
    return true;
  }
});`;

/**
 * The receiver of the input opened last.
 */
let deliver: ((samples: Float32Array) => void) | undefined;

const device = simulate('microphone', {
  permission: 'undetermined',
  grantsAccess: true,
  timesAsked: 0,
  asking: { ...unhindered },
  starting: { ...unhindered },
  stopping: { ...unhindered },
  isOpen: false,
  skip(durationMs) {
    // Rounds up to whole buffers: 250 ms become three of them, or 300 ms.
    for (let skipped = 0; skipped < durationMs; skipped += BUFFER_MS)
      deliver?.(new Float32Array(BUFFER_SAMPLES));
  },
});

const openInput: OpenInput = async (onSamples) => {
  await pass(device.starting);
  // Checked after `pass`, so a permission that changes during the wait still counts.
  if (device.permission !== 'granted') throw new Error('The microphone permission is missing');
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
  const context = new AudioContext({ sampleRate: SAMPLE_RATE_HZ });
  const receive = (samples: Float32Array) => onSamples(samples, SAMPLE_RATE_HZ);
  const close = () => {
    stream.getTracks().forEach((track) => track.stop());
    void context.close();
    // If another input has been opened meanwhile, the microphone is still in use and the flag must
    // stay true.
    if (deliver === receive) device.isOpen = false;
  };
  deliver = receive;
  device.isOpen = true;
  try {
    // `addModule` takes an address, not code, so the source is passed as an encoded data URL.
    await context.audioWorklet.addModule(`data:text/javascript,${encodeURIComponent(COLLECTOR)}`);
    // Without outputs the microphone isn't played back through the speakers.
    const collector = new AudioWorkletNode(context, 'collector', { numberOfOutputs: 0 });
    collector.port.onmessage = ({ data }: MessageEvent<Float32Array>) => receive(data);
    context.createMediaStreamSource(stream).connect(collector);
  } catch (error) {
    // The microphone is already open here and the caller gets no function to close it, so it must
    // be released before the error goes on.
    close();
    throw error;
  }
  // `finally` releases the microphone even if `pass` rejects, and the caller still gets the
  // rejection.
  return () => pass(device.stopping).finally(close);
};

export const microphone: Microphone = {
  ...createRecorder(openInput),
  readPermission: async () => device.permission,
  async requestPermission() {
    device.timesAsked += 1;
    await pass(device.asking);
    // The first answer sticks: once granted or denied, a later change of `grantsAccess` has no
    // effect.
    if (device.permission === 'undetermined') device.permission = device.grantsAccess ? 'granted' : 'denied';
    return device.permission;
  },
};
