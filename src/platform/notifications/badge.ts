import { getBadgeCountAsync, setBadgeCountAsync } from 'expo-notifications';

/** The number on the app's icon. Not every launcher shows one. */
export const badge = {
  /** True if the system accepted the number. */
  set: (count: number): Promise<boolean> => setBadgeCountAsync(count),
  read: (): Promise<number> => getBadgeCountAsync(),
};
