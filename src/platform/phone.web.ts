import { settings } from './settings';

declare global {
  /**
   * The simulated phone. Browser builds simulate what a browser lacks, and tests read and control the state
   * of each simulated facility here. Every `.web.ts` twin declares its own entry.
   */
  interface SimulatedPhone {}

  interface Window {
    /** Only in builds for the local backend. `simulation.web.ts` lists the entries there from the start. */
    phone?: SimulatedPhone;
  }
}

/**
 * Registers one facility of the simulated phone. Values that a test wrote into `window.phone.<name>` before
 * the module loaded (a refused permission, the device's language) override the given ones.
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

/** How a test can delay a simulated operation, or make it fail. */
export interface Hindrance {
  failing: boolean;
  delayMs: number;
}
export const unhindered: Hindrance = { failing: false, delayMs: 0 };

/** Waits for the delay that a test has set, and throws if the operation should fail. */
export async function pass(hindrance: Hindrance): Promise<void> {
  if (hindrance.delayMs > 0) await new Promise((resume) => setTimeout(resume, hindrance.delayMs));
  if (hindrance.failing) throw new Error('The simulated phone refuses');
}
