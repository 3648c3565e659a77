import { AudioModule, getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import { holdAudioSession } from '../audioPlayer';
import { fromPcm16, SAMPLE_RATE_HZ } from './pcm';
import { createRecorder, type OpenInput, type Recorder } from './recorder';

export type MicrophonePermission = 'granted' | 'denied' | 'undetermined';

export interface Microphone extends Recorder {
  /** Doesn't show the permission dialog. */
  readPermission(): Promise<MicrophonePermission>;
  requestPermission(): Promise<MicrophonePermission>;
}

/** After an alarm, a declined call or a change of headphones an iPhone's microphone stays silent. */
const DEAF_AFTER_MS = 2000;
/** A call that takes longer has been answered, and nobody expects to be recorded once it is over. */
const MAX_RESTARTS = 20;

const openInput: OpenInput = async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE_HZ, channels: 1, encoding: 'int16' });

  let starting: Promise<void> = stream.start();
  let releaseSession: (() => void) | undefined;
  let silence: ReturnType<typeof setTimeout> | undefined;
  let restarts = 0;
  const startAgain = async () => {
    stream.stop();
    if (restarts++ < MAX_RESTARTS) await stream.start();
  };
  const awaitSound = () => {
    clearTimeout(silence);
    silence = setTimeout(() => {
      starting = startAgain()
        .catch(() => undefined)
        .then(awaitSound);
    }, DEAF_AFTER_MS);
  };

  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) => {
    restarts = 0;
    awaitSound();
    onSamples(fromPcm16(data), sampleRate);
  });
  const close = async () => {
    await starting.catch(() => undefined);
    subscription.remove();
    clearTimeout(silence);
    try {
      stream.stop();
    } finally {
      releaseSession?.();
      stream.release();
    }
  };
  try {
    await starting;
    // Not before: in a session that is in use, an iPhone's microphone may change its format once the stream has read it.
    releaseSession = holdAudioSession();
    awaitSound();
  } catch (error) {
    await close();
    throw error;
  }
  return close;
};

export const microphone: Microphone = {
  ...createRecorder(openInput),
  async readPermission() {
    const { status, canAskAgain } = await getRecordingPermissionsAsync();
    // Android calls a permission that was given for one time denied.
    return status === 'denied' && canAskAgain ? 'undetermined' : status;
  },
  requestPermission: async () => (await requestRecordingPermissionsAsync()).status,
};
