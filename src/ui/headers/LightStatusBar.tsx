import { useNavigation, type NativeStackNavigationProp } from 'expo-router';
import { useLayoutEffect } from 'react';
import { StatusBar } from 'react-native';
import { cutPath } from '@/navigation/paths';
import { useFocusedRoute, useRoutePath } from '@/navigation/routeParams';
import { device } from '@/platform/device/device';

/**
 * For dark screens, until another page covers them: they stay mounted, and the next one needs dark icons. Sheets leave
 * the icons to the page below.
 */
export function LightStatusBar() {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  // iOS asks the screen in front instead.
  useLayoutEffect(() => {
    if (device.os !== 'ios') return undefined;
    navigation.setOptions({ statusBarStyle: 'light' });
    return () => navigation.setOptions({ statusBarStyle: undefined });
  }, [navigation]);
  const { page } = useFocusedRoute();
  return useRoutePath() === cutPath(page) ? <StatusBar barStyle="light-content" /> : null;
}
