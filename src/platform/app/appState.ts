import { AppState } from 'react-native';

/** "inactive": still on the screen, but covered or about to leave it. */
export type AppPhase = 'active' | 'inactive' | 'background';

export interface AppStateFacility {
  current(): AppPhase;
  /** Told of every change; returns the way to stop listening. */
  subscribe(listener: (phase: AppPhase) => void): () => void;
}

/** While the app starts, the system may not know the state yet; the app is then on its way to the screen. */
const phaseOf = (state: string | null | undefined): AppPhase =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppStateFacility = {
  current: () => phaseOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(phaseOf(state)));
    return () => subscription.remove();
  },
};
