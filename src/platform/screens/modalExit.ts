import { useLayoutEffect } from 'react';
import { Platform } from 'react-native';

/** Longer than a modal takes to fade or slide away. Nothing tells of its end in every case. */
const EXIT_MS = 600;

let lastExit = -Infinity;

/** For whatever iOS presents as a modal: remembers when it began to go away, or was unmounted. */
export function useModalExit(isShown: boolean): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    return () => void (lastExit = performance.now());
  }, [isShown]);
}

/**
 * Waits on iOS until no modal is on its way out: a picker or share sheet that opens meanwhile goes with it and never
 * answers. Alerts have a window of their own.
 */
export async function modalsGone(): Promise<void> {
  if (Platform.OS !== 'ios') return;
  // The press that closes a modal is still being handled.
  let left = 0;
  do {
    await new Promise((resolve) => setTimeout(resolve, left));
    left = lastExit + EXIT_MS - performance.now();
  } while (left > 0);
}
