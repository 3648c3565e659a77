import { getBadgeCountAsync, setBadgeCountAsync } from 'expo-notifications';

/** The number on the app's icon. Not every launcher shows one. */
export const badge = {
  /** Tells whether the system took the number. */
  set: (count: number): Promise<boolean> => setBadgeCountAsync(count),
  read: (): Promise<number> => getBadgeCountAsync(),
};
