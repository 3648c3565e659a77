import { BackHandler } from 'react-native';

export interface BackButton {
  /** The listener added last is asked first; one that returns true has used the press up. */
  subscribe(listener: () => boolean): () => void;
}

export const backButton: BackButton = {
  subscribe(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
