import { Linking } from 'react-native';

export interface UrlOpener {
  /** Opens an address with the system; fails if no app can open it. */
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
