import { useIsFocused } from 'expo-router';
import { StatusBar } from 'react-native';

/** For dark screens. A screen stays mounted under the next one, which must get the dark status bar back. */
export const LightStatusBar = () => (useIsFocused() ? <StatusBar barStyle="light-content" /> : null);
