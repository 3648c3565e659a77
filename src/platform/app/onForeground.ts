import { appState } from './appState';

/**
 * Calls `act` when the app returns to the foreground, with the time that it spent in the background; returns the
 * function that unsubscribes.
 */
export function onForeground(act: (awayMs: number) => void): () => void {
  let leftAt: number | undefined;
  return appState.subscribe((phase) => {
    if (phase === 'background') leftAt = Date.now();
    if (phase !== 'active') return;
    act(leftAt === undefined ? 0 : Date.now() - leftAt);
    leftAt = undefined;
  });
}
