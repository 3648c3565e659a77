import { useIsFocused } from 'expo-router';
import { StatusBar } from 'react-native';

/** For dark screens, while focused: a covered screen stays mounted, and the next one needs dark icons. */
export const LightStatusBar = () => (useIsFocused() ? <StatusBar barStyle="light-content" /> : null);
