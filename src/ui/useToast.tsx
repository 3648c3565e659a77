// Apart from the view, whose animation library then loads with the first toast and not with the first screen.
import { useCallback, useEffect, useState, type ReactNode } from 'react';
import { Toast, type ToastProps } from './Toast';

interface RaisedToast {
  /** The same text may show twice in a row: a new key starts a new toast. */
  key: number;
  message: string;
}

/** Words for the page that takes the place of the one that raised them. */
let handedOver: string | null = null;
/** A page that shows no toasts must not leave them to a later one. */
const HANDOVER_MS = 3000;

function handOver(message: string): void {
  handedOver = message;
  setTimeout(() => {
    if (handedOver === message) handedOver = null;
  }, HANDOVER_MS);
}

export interface ToastHandle {
  showToast(message: string, options?: { onNextScreen?: boolean }): void;
  /** Draw this last in the screen, sheet or card. */
  toast: ReactNode;
}

export function useToast(look: Pick<ToastProps, 'duration' | 'position'> = {}): ToastHandle {
  const [raised, setRaised] = useState<RaisedToast | null>(() =>
    handedOver === null ? null : { key: 0, message: handedOver },
  );
  // A new function would start the toast anew.
  const hide = useCallback(() => setRaised(null), []);

  useEffect(() => {
    handedOver = null;
  }, []);

  return {
    showToast(message, { onNextScreen = false } = {}) {
      if (onNextScreen) handOver(message);
      else setRaised((last) => ({ key: (last?.key ?? 0) + 1, message }));
    },
    toast: raised ? <Toast key={raised.key} message={raised.message} onHide={hide} {...look} /> : null,
  };
}
