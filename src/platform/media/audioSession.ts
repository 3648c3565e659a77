import { setAudioModeAsync, type AudioMode } from 'expo-audio';

/** How the device's audio session treats the sound of this app and of others. */
export type AudioSessionMode = Pick<
  AudioMode,
  | 'playsInSilentMode'
  | 'interruptionMode'
  | 'allowsRecording'
  | 'shouldPlayInBackground'
  | 'shouldRouteThroughEarpiece'
>;

export const audioSession = {
  setMode: (mode: AudioSessionMode): Promise<void> => setAudioModeAsync(mode),
};
