import { Networking, Platform } from 'react-native';

/**
 * Signs out of the web pages that know their visitor by a cookie. React Native shares its cookies with web views only on
 * Android. The app's own session isn't kept in one.
 */
export function clearWebCookies(): void {
  if (Platform.OS === 'android') Networking.clearCookies(() => {});
}
