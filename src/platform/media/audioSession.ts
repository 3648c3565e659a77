import { setAudioModeAsync, type AudioMode } from 'expo-audio';

/** How the device's one audio session treats this app's sound and that of others. */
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
