/*
 * Keeps the mode that was set last, once `pass` has let the call through. Unlike on Android, a
 * repeated mode isn't skipped.
 */
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { AudioSessionMode } from './audioSession';

declare global {
  interface SimulatedPhone {
    audioSession: Hindrance & { mode: AudioSessionMode | null };
  }
}

const session = simulate('audioSession', { ...unhindered, mode: null });

export const audioSession = {
  async setMode(mode: AudioSessionMode): Promise<void> {
    await pass(session);
    session.mode = mode;
  },
};
