import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

const ignore = () => undefined;

export const keepAwake = {
  /** Keeps the screen on until the returned function is called. Each holder has a tag of its own. */
  hold(tag: string): () => void {
    const held = activateKeepAwakeAsync(tag).catch(ignore);
    return () => void held.then(() => deactivateKeepAwake(tag)).catch(ignore);
  },
};
