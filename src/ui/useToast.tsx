// Not in `Toast.tsx`, so that the animation library loads with the first toast and not with the first screen.
import { useCallback, useEffect, useState, type ReactNode } from 'react';
import { Toast, type ToastProps } from './Toast';

interface RaisedToast {
  /** The same text may show twice in a row: a new key starts a new toast. */
  key: number;
  message: string;
}

/** A message for the screen that replaces the current one. */
let handedOver: string | null = null;
/** The message expires: if the next screen has no toasts, a later one must not show it. */
const HANDOVER_MS = 3000;

function handOver(message: string): void {
  handedOver = message;
  setTimeout(() => {
    if (handedOver === message) handedOver = null;
  }, HANDOVER_MS);
}

export interface ToastHandle {
  showToast(message: string, options?: { onNextScreen?: boolean }): void;
  /** Render this last in the screen, sheet or card. */
  toast: ReactNode;
}

export function useToast(look: Pick<ToastProps, 'duration' | 'position'> = {}): ToastHandle {
  const [raised, setRaised] = useState<RaisedToast | null>(() =>
    handedOver === null ? null : { key: 0, message: handedOver },
  );
  // Stable, because a new function would restart the toast's timer.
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
