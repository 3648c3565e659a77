import { AudioModule, getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import { fromPcm16, SAMPLE_RATE_HZ } from './pcm';
import { createRecorder, type OpenInput, type Recorder } from './recorder';

export type MicrophonePermission = 'granted' | 'denied' | 'undetermined';

export interface Microphone extends Recorder {
  /** Asks nobody. */
  readPermission(): Promise<MicrophonePermission>;
  requestPermission(): Promise<MicrophonePermission>;
}

const openInput: OpenInput = async (onSamples) => {
  const stream = new AudioModule.AudioStream({ sampleRate: SAMPLE_RATE_HZ, channels: 1, encoding: 'int16' });
  const subscription = stream.addListener('audioStreamBuffer', ({ data, sampleRate }) =>
    onSamples(fromPcm16(data), sampleRate),
  );
  const close = () => {
    subscription.remove();
    try {
      stream.stop();
    } finally {
      stream.release();
    }
  };
  try {
    await stream.start();
  } catch (error) {
    close();
    throw error;
  }
  return close;
};

export const microphone: Microphone = {
  ...createRecorder(openInput),
  readPermission: async () => (await getRecordingPermissionsAsync()).status,
  requestPermission: async () => (await requestRecordingPermissionsAsync()).status,
};
