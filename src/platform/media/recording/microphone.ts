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
