import { simulate } from '../phone.web';
import type { BackButton } from './backButton';

declare global {
  interface SimulatedPhone {
    backButton: { press(): void };
  }
}

const listeners: (() => boolean)[] = [];

simulate('backButton', {
  press() {
    // As on the phone, an open modal handles the press before any listener.
    if (document.querySelector('[aria-modal="true"]')) {
      document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
    } else if (!listeners.toReversed().some((listener) => listener())) {
      window.history.back();
    }
  },
});

export const backButton: BackButton = {
  subscribe(listener) {
    // A new function for each call, so that the same listener can be added twice.
    const entry = () => listener();
    listeners.push(entry);
    return () => {
      const at = listeners.indexOf(entry);
      if (at >= 0) listeners.splice(at, 1);
    };
  },
};
