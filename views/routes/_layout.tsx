/*
 * Wraps the sample screens in the providers they need and holds them back until fonts and language
 * are ready. The language comes from the focused route's parameters, so a new parameter switches
 * both.
 */
import { Stack } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import i18n, { normalizeSupportedLanguage, useTranslation } from '@/i18n/i18n';
import { useFocusedRoute } from '@/navigation/routeParams';
import { useKestovaFonts } from '@/shell/startup/fonts';
import { ProfileOverlayProvider } from '@/ui/people/ProfileOverlay';
import { Colors } from '@/ui/tokens';

/** What the app's own root gives to every screen, without a session. `?language=zh` chooses the language. */
export default function ViewsLayout() {
  const { params } = useFocusedRoute();
  const language = normalizeSupportedLanguage(params.language);
  const spoken = useTranslation().i18n.language;
  const [fontsLoaded] = useKestovaFonts(language);

  // `void` drops the promise, because React would take a returned value for the cleanup function.
  useEffect(() => void i18n.changeLanguage(language), [language]);

  // The effect above runs even when this returns null, so the wait ends. Without the check,
  // screens would first be drawn in the previous language.
  if (!fontsLoaded || spoken !== language) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <ProfileOverlayProvider>
          <Stack
            screenOptions={{ headerShown: false, contentStyle: { backgroundColor: Colors.background } }}
          />
        </ProfileOverlayProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
