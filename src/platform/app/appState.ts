import { AppState } from 'react-native';

/** "inactive": still on the screen, but covered or about to leave it. */
export type AppPhase = 'active' | 'inactive' | 'background';

export interface AppStateFacility {
  current(): AppPhase;
  /** Calls the listener at every change; returns the function that unsubscribes. */
  subscribe(listener: (phase: AppPhase) => void): () => void;
}

/** At launch the system may not know the state yet; the app is then coming to the foreground. */
const phaseOf = (state: string | null | undefined): AppPhase =>
  state === 'background' || state === 'inactive' ? state : 'active';

// Hermes looks for another time zone only when it meets a date that isn't in its cache. So whoever returns after a flight
// brings it one, before any other listener reads the time.
AppState.addEventListener('change', (state) => {
  if (phaseOf(state) === 'active') new Date(Math.random() * 2 ** 31 * 1000).getTimezoneOffset();
});

export const appState: AppStateFacility = {
  current: () => phaseOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(phaseOf(state)));
    return () => subscription.remove();
  },
};
