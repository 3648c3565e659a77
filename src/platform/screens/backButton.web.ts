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
    // As on the phone, an open modal gets the press before anybody else.
    if (document.querySelector('[aria-modal="true"]')) {
      document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
    } else if (!listeners.toReversed().some((listener) => listener())) {
      window.history.back();
    }
  },
});

export const backButton: BackButton = {
  subscribe(listener) {
    // A wrapper of its own, so that the same function may be added twice.
    const entry = () => listener();
    listeners.push(entry);
    return () => {
      const at = listeners.indexOf(entry);
      if (at >= 0) listeners.splice(at, 1);
    };
  },
};
