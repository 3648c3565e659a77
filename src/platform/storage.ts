/*
 * Hands every call to AsyncStorage and reshapes only the bulk ones: callers work with records, the
 * library with lists of key and value pairs. Failures reach the caller as rejections.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

/** The app's persistent key-value store. */
export interface KeyValueStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  /** Null for a key without a value. */
  multiGet(keys: readonly string[]): Promise<Record<string, string | null>>;
  multiSet(values: Readonly<Record<string, string>>): Promise<void>;
  multiRemove(keys: readonly string[]): Promise<void>;
}

export const storage: KeyValueStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  // `[['a', '1'], ['b', null]]` becomes `{ a: '1', b: null }`. A key that is asked for twice
  // appears once.
  multiGet: async (keys) => Object.fromEntries(await AsyncStorage.multiGet(keys)),
  multiSet: (values) => AsyncStorage.multiSet(Object.entries(values)),
  multiRemove: (keys) => AsyncStorage.multiRemove(keys),
};
