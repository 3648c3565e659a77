import { Keyboard, Platform } from 'react-native';

export interface KeyboardFrame {
  height: number;
  /** Where its upper edge lies on the screen. */
  screenY: number;
}

export interface SoftwareKeyboard {
  /** Null while there is none; otherwise the same object until it changes. */
  current(): KeyboardFrame | null;
  /** Called once the keyboard has appeared, changed or gone. */
  subscribe(listener: () => void): () => void;
  dismiss(): void;
}

export const keyboard: SoftwareKeyboard = {
  current: () => Keyboard.metrics() ?? null,
  subscribe(listener) {
    const shown = Keyboard.addListener('keyboardDidShow', () => listener());
    const hidden = Keyboard.addListener('keyboardDidHide', () => listener());
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
  dismiss: () => Keyboard.dismiss(),
};

/** Longer than it takes to slide away, and the page to follow it. An iPhone's takes half a second. */
export const KEYBOARD_EXIT_MS: number = Platform.OS === 'ios' ? 600 : 350;

/** The `keyboardDismissMode` of a list that is also scrolled by code. */
export const DISMISS_ON_DRAG: 'on-drag' | 'none' = 'on-drag';
