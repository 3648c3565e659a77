// The one door to the audio library: it cannot be loaded in unit tests, this module can be replaced there.
export { createAudioPlayer, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
export type { AudioPlayer, AudioStatus } from 'expo-audio';
