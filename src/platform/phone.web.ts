import { settings } from './settings';

declare global {
  /**
   * The simulated phone: a browser build plays what a browser lacks, and each of those facilities shows its
   * state here for journeys to read and drive. A twin adds its own entry beside its code.
   */
  interface SimulatedPhone {}

  interface Window {
    /** Only in builds that run against the local backend. `simulation.web.ts` names the entries that are there from the start. */
    phone?: SimulatedPhone;
  }
}

/**
 * Registers one facility of the simulated phone. What a test wrote into `window.phone.<name>` before the app
 * came to load the module (a refused permission, the device's language) is taken over.
 */
export function simulate<Name extends keyof SimulatedPhone>(
  name: Name,
  part: SimulatedPhone[Name],
): SimulatedPhone[Name] {
  if (!settings.isLocal) return part;
  const phone: Partial<SimulatedPhone> = (window.phone ??= {} as SimulatedPhone);
  phone[name] = Object.assign(part, phone[name]);
  return part;
}

/** What a test may put in the way of a simulated operation. */
export interface Hindrance {
  failing: boolean;
  delayMs: number;
}
export const unhindered: Hindrance = { failing: false, delayMs: 0 };

/** Ends when the operation may go ahead, and fails when the test wants it to fail. */
export async function pass(hindrance: Hindrance): Promise<void> {
  if (hindrance.delayMs > 0) await new Promise((resume) => setTimeout(resume, hindrance.delayMs));
  if (hindrance.failing) throw new Error('The simulated phone refuses');
}
