import {
  createAudioPlayer,
  useAudioPlayer as usePlayer,
  type AudioPlayer,
  type AudioSource,
} from 'expo-audio';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { appState } from '../app/appState';

// Import the audio library only from here: it can't load in unit tests, which mock this module.
export { createAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
export type { AudioPlayer, AudioStatus } from 'expo-audio';

/**
 * Android goes on with a sound when the app returns, hours later and aloud, unless it is paused once more. An iPhone
 * undoes such a pause: there the library is patched. Returns the function that ends this.
 */
export const pauseOnLeaving = (player: Pick<AudioPlayer, 'pause'>): (() => void) =>
  Platform.OS === 'android'
    ? appState.subscribe((phase) => phase === 'background' && player.pause())
    : () => undefined;

/**
 * A player that is released with its view. On an iPhone it keeps the audio session while it is paused. On Android
 * other apps' music would stay low, and the player would start by itself after a call, even in the background.
 */
export function useAudioPlayer(source: AudioSource, updateInterval: number): AudioPlayer {
  const player = usePlayer(source, { updateInterval, keepAudioSessionActive: Platform.OS === 'ios' });
  useEffect(() => pauseOnLeaving(player), [player]);
  return player;
}

/**
 * Lowers other apps' sound until the returned function is called, with a player that has nothing to play. On an
 * iPhone it also keeps the audio session, which otherwise ends with the last sound that this module plays.
 */
export function holdAudioSession(): () => void {
  const player = createAudioPlayer(null, { keepAudioSessionActive: true });
  player.play();
  return () => {
    player.remove();
    player.release();
  };
}
