import { Keyboard, type KeyboardEvent } from 'react-native';

export interface KeyboardFrame {
  height: number;
  /** Where its upper edge lies on the screen. */
  screenY: number;
}

export interface SoftwareKeyboard {
  /** Told the frame once the keyboard has appeared or changed, and null once it is gone. */
  subscribe(listener: (frame: KeyboardFrame | null) => void): () => void;
  dismiss(): void;
}

export const keyboard: SoftwareKeyboard = {
  subscribe(listener) {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }: KeyboardEvent) =>
      listener({ height: endCoordinates.height, screenY: endCoordinates.screenY }),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => listener(null));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
  dismiss: () => Keyboard.dismiss(),
};
