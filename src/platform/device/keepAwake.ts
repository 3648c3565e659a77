import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** Keeps the screen on while at least one tag is held. */
export const keepAwake = {
  hold: (tag: string): Promise<void> => activateKeepAwakeAsync(tag),
  release: (tag: string): Promise<void> => deactivateKeepAwake(tag),
};
