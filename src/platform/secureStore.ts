/*
 * Passes each call straight to `expo-secure-store` under the shorter names of `CredentialStore`.
 * Nothing is cached or caught here, so a rejection reaches the caller.
 */
import * as SecureStore from 'expo-secure-store';

/** Credentials, encrypted by the phone. */
export interface CredentialStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  deleteItem(key: string): Promise<void>;
}

export const secureStore: CredentialStore = {
  getItem: (key) => SecureStore.getItemAsync(key),
  setItem: (key, value) => SecureStore.setItemAsync(key, value),
  deleteItem: (key) => SecureStore.deleteItemAsync(key),
};
