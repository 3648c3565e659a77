import { appState } from './appState';

/** Acts whenever the app comes back to the screen; returns the way to stop. */
export const onForeground = (act: () => void): (() => void) =>
  appState.subscribe((phase) => {
    if (phase === 'active') act();
  });
