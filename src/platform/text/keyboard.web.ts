import { simulate } from '../phone.web';
import type { KeyboardFrame, SoftwareKeyboard } from './keyboard';

declare global {
  interface SimulatedPhone {
    /** A keyboard of the given height comes up from the bottom edge; it is not drawn. */
    keyboard: { frame: KeyboardFrame | null; show(height: number): void; hide(): void };
  }
}

const listeners = new Set<() => void>();

function set(frame: KeyboardFrame | null): void {
  simulated.frame = frame;
  for (const listener of [...listeners]) listener();
}

const simulated = simulate('keyboard', {
  frame: null,
  show: (height) => set({ height, screenY: window.innerHeight - height }),
  hide: () => set(null),
});

export const keyboard: SoftwareKeyboard = {
  current: () => simulated.frame,
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  dismiss() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    if (simulated.frame) set(null);
  },
};

export const KEYBOARD_EXIT_MS = 350;

/** In a browser "on-drag" would blur the focused field at every scroll, even one by code. */
export const DISMISS_ON_DRAG = 'none';
