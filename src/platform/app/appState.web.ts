import { simulate } from '../phone.web';
import type { AppPhase, AppStateFacility } from './appState';

declare global {
  interface SimulatedPhone {
    appState: { phase: AppPhase; set(phase: AppPhase): void };
  }
}

const listeners = new Set<(phase: AppPhase) => void>();
const visiblePhase = (): AppPhase => (document.visibilityState === 'hidden' ? 'background' : 'active');

const state = simulate('appState', {
  phase: visiblePhase(),
  set(phase) {
    if (phase === state.phase) return;
    state.phase = phase;
    for (const listener of [...listeners]) listener(phase);
  },
});
document.addEventListener('visibilitychange', () => state.set(visiblePhase()));

export const appState: AppStateFacility = {
  current: () => state.phase,
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
