/*
 * Keeps credentials in the browser's `localStorage`. Each method first awaits `pass` with the one
 * hindrance they share, and touches the entry only once that resolves.
 */
import { pass, simulate, unhindered, type Hindrance } from './phone.web';
import type { CredentialStore } from './secureStore';

declare global {
  interface SimulatedPhone {
    secureStore: Hindrance;
  }
}

const hindrance = simulate('secureStore', { ...unhindered });
/**
 * Keeps these entries apart from those of `storage.web.ts`, which uses bare keys in the same
 * `localStorage`: `token` becomes `secure:token`.
 */
const entry = (key: string) => `secure:${key}`;

export const secureStore: CredentialStore = {
  async getItem(key) {
    await pass(hindrance);
    return localStorage.getItem(entry(key));
  },
  async setItem(key, value) {
    await pass(hindrance);
    localStorage.setItem(entry(key), value);
  },
  async deleteItem(key) {
    await pass(hindrance);
    localStorage.removeItem(entry(key));
  },
};
