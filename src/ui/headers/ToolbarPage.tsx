/*
 * Wraps `Toolbar` into a full page and passes it every prop except `children`. `isDarkMode` is
 * also read here, for the background and the status bar.
 */
import { useRouter } from 'expo-router';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { Colors } from '../tokens';
import { LightStatusBar } from './LightStatusBar';
import { Toolbar } from './Toolbar';

/** A whole screen: the toolbar under the status bar, and the content below. Dark mode makes it black. */
export function ToolbarPage({
  children,
  ...toolbar
}: ComponentProps<typeof Toolbar> & { children: ReactNode }) {
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  // The spread comes after the default `onBack`, so a caller's handler replaces it. An explicit
  // `undefined` replaces it too, so leave the prop out to keep the default.
  return (
    <View style={[styles.page, toolbar.isDarkMode && styles.dark, { paddingTop: top }]}>
      {toolbar.isDarkMode ? <LightStatusBar /> : null}
      <Toolbar onBack={() => goBackOrReplace(router)} {...toolbar} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  dark: { backgroundColor: '#000000' },
});
