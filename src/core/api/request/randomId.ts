import { randomUUID } from 'expo-crypto';

/** A random UUID; where there is none, the prefix, the time and some random digits. */
export function randomId(prefix: string, separator: string): string {
  try {
    return randomUUID();
  } catch {
    // Browsers make no UUIDs on a page that came over plain http from another computer.
    return [prefix, Date.now(), Math.random().toString(36).slice(2)].join(separator);
  }
}
