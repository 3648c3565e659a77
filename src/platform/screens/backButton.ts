import { BackHandler } from 'react-native';

export interface BackButton {
  /** Listeners are called from the newest to the oldest, until one returns true. */
  subscribe(listener: () => boolean): () => void;
}

export const backButton: BackButton = {
  subscribe(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
