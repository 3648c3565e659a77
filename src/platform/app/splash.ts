import * as SplashScreen from 'expo-splash-screen';

export const splash = {
  /** The splash screen stays until `hide`, however soon the first view is drawn. */
  keepVisible(): void {
    SplashScreen.preventAutoHideAsync().catch(() => undefined);
  },
  hide: (): Promise<void> => SplashScreen.hideAsync(),
};
