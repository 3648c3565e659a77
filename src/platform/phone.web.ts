import { settings } from './settings';

declare global {
  interface Window {
    /** The simulated phone; tests read and drive it. Only in builds that run against the local backend. */
    phone?: Record<string, object>;
  }
}

/**
 * Registers one facility of the simulated phone: what a browser lacks is played by an object whose state
 * stands here, and which `window.phone.<name>` shows to journeys.
 */
export function simulate<Part extends object>(name: string, part: Part): Part {
  if (settings.isLocal) {
    window.phone ??= {};
    window.phone[name] = part;
  }
  return part;
}
