import { Linking } from 'react-native';

export interface UrlOpener {
  /** Hands an address to the system; fails when no app takes it. */
  open(url: string): Promise<void>;
  /** This app's page in the system settings. */
  openSettings(): Promise<void>;
}

export const urlOpener: UrlOpener = {
  async open(url) {
    await Linking.openURL(url);
  },
  openSettings: () => Linking.openSettings(),
};
