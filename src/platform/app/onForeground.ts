import { appState } from './appState';

/** Calls `act` when the app returns to the foreground; returns the function that unsubscribes. */
export const onForeground = (act: () => void): (() => void) =>
  appState.subscribe((phase) => {
    if (phase === 'active') act();
  });
