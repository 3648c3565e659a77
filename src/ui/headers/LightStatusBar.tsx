import { useIsFocused, useNavigation, type NativeStackNavigationProp } from 'expo-router';
import { useLayoutEffect } from 'react';
import { StatusBar } from 'react-native';
import { device } from '@/platform/device/device';

/** For dark screens, while focused: a covered screen stays mounted, and the next one needs dark icons. */
export function LightStatusBar() {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  // iOS asks the screen in front instead.
  useLayoutEffect(() => {
    if (device.os !== 'ios') return undefined;
    navigation.setOptions({ statusBarStyle: 'light' });
    return () => navigation.setOptions({ statusBarStyle: undefined });
  }, [navigation]);
  return useIsFocused() ? <StatusBar barStyle="light-content" /> : null;
}
