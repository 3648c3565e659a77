import { setAudioModeAsync, type AudioMode } from 'expo-audio';
import { Platform } from 'react-native';

/** How the device's audio session treats the sound of this app and of others. */
export type AudioSessionMode = Pick<
  AudioMode,
  | 'playsInSilentMode'
  | 'interruptionMode'
  | 'allowsRecording'
  | 'shouldPlayInBackground'
  | 'shouldRouteThroughEarpiece'
>;

/** What Android has been told, which has no mode of its own for recordings. */
let latest = '';

export const audioSession = {
  async setMode(mode: AudioSessionMode): Promise<void> {
    const wanted = JSON.stringify({ ...mode, allowsRecording: undefined });
    // Each time the library also switches the loudspeaker on: up to Android 10 even that of a phone call.
    if (Platform.OS === 'android' && wanted === latest) return;
    await setAudioModeAsync(mode);
    latest = wanted;
  },
};
