import {
  AudioModule,
  getRecordingPermissionsAsync,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import { fromPcm16, SAMPLE_RATE_HZ } from './pcm';
import { createRecorder, type OpenInput, type Recorder } from './recorder';

export type MicrophonePermission = 'granted' | 'denied' | 'undetermined';

export interface Microphone extends Recorder {
  /** Asks nobody. */
  readPermission(): Promise<MicrophonePermission>;
  requestPermission(): Promise<MicrophonePermission>;
}

/**
 * The stream puts iOS into its measurement mode, in which everything plays quietly. The library leaves that mode
 * only for a session without options, which the app's playback mode is not.
 */
async function leaveMeasurementMode(): Promise<void> {
  if (Platform.OS !== 'ios') return;
  await setAudioModeAsync({
    playsInSilentMode: true,
    interruptionMode: 'doNotMix',
    allowsRecording: false,
  }).catch(() => undefined);
}

const openInput: OpenInput = async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE_HZ, channels: 1, encoding: 'int16' });
  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) =>
    onSamples(fromPcm16(data), sampleRate),
  );
  const close = async () => {
    subscription.remove();
    try {
      stream.stop();
    } finally {
      stream.release();
      await leaveMeasurementMode();
    }
  };
  try {
    await stream.start();
  } catch (error) {
    await close();
    throw error;
  }
  return close;
};

export const microphone: Microphone = {
  ...createRecorder(openInput),
  readPermission: async () => (await getRecordingPermissionsAsync()).status,
  requestPermission: async () => (await requestRecordingPermissionsAsync()).status,
};
