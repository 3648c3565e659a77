/*
 * Keeps the app's values in `localStorage` under their bare keys. Single writes and removals go
 * through the bulk methods, so each passes the hindrance for writes once; reads have their own.
 */
import { pass, simulate, unhindered, type Hindrance } from './phone.web';
import type { KeyValueStorage } from './storage';

declare global {
  interface SimulatedPhone {
    storage: { reads: Hindrance; writes: Hindrance };
  }
}

/**
 * Two copies, so that changing one hindrance leaves the other as it is.
 */
const { reads, writes } = simulate('storage', { reads: { ...unhindered }, writes: { ...unhindered } });

export const storage: KeyValueStorage = {
  async getItem(key) {
    await pass(reads);
    return localStorage.getItem(key);
  },
  setItem: (key, value) => storage.multiSet({ [key]: value }),
  removeItem: (key) => storage.multiRemove([key]),
  async multiGet(keys) {
    await pass(reads);
    return Object.fromEntries(keys.map((key) => [key, localStorage.getItem(key)]));
  },
  async multiSet(values) {
    await pass(writes);
    // If one write throws, as on a full quota, the promise rejects and the entries before it stay
    // written.
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, value);
  },
  async multiRemove(keys) {
    await pass(writes);
    for (const key of keys) localStorage.removeItem(key);
  },
};
