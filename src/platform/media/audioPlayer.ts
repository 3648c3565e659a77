// Import the audio library only from here: it can't load in unit tests, which mock this module.
export { createAudioPlayer, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
export type { AudioPlayer, AudioStatus } from 'expo-audio';
