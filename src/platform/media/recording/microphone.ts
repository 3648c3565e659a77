import {
  AudioModule,
  getRecordingPermissionsAsync,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import { holdAudioSession } from '../audioPlayer';
import { fromPcm16, SAMPLE_RATE_HZ } from './pcm';
import { createRecorder, type OpenInput, type Recorder } from './recorder';

export type MicrophonePermission = 'granted' | 'denied' | 'undetermined';

export interface Microphone extends Recorder {
  /** Doesn't show the permission dialog. */
  readPermission(): Promise<MicrophonePermission>;
  requestPermission(): Promise<MicrophonePermission>;
}

/**
 * Recording puts the iOS audio session into measurement mode, in which all sound is quiet. The library leaves
 * that mode only when it sets a session without options, and the app's playback mode has some.
 */
async function leaveMeasurementMode(): Promise<void> {
  if (Platform.OS !== 'ios') return;
  await setAudioModeAsync({
    playsInSilentMode: true,
    interruptionMode: 'doNotMix',
    allowsRecording: false,
  }).catch(() => undefined);
}

/** After an alarm, a declined call or a change of headphones an iPhone's microphone stays silent. */
const DEAF_AFTER_MS = 2000;

const openInput: OpenInput = async (onSamples) => {
  const releaseSession = holdAudioSession();
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE_HZ, channels: 1, encoding: 'int16' });

  let starting: Promise<void> = stream.start();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const startAgain = async () => {
    stream.stop();
    await stream.start();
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
      releaseSession();
      stream.release();
      await leaveMeasurementMode();
    }
  };
  try {
    await starting;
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
