/*
 * Builds the frame that the whole app runs in, with the route stack at its centre. Loading the
 * module keeps the splash up and creates the query client; the layout then combines the state of
 * language, fonts and stored settings into one flag that holds the auth provider back. The
 * headless services and the stack sit inside the auth and query providers, while `AlertHost` sits
 * beside them and so is mounted whatever the auth provider shows.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { StatusBar, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { useLocale } from '@/core/locale/useLocale';
import { ClerkAuthProvider } from '@/core/session/ClerkAuthProvider';
import { useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { splash } from '@/platform/app/splash';
import { updates } from '@/platform/app/updates';
import { AlertHost } from '@/platform/screens/alert';
import { settings } from '@/platform/settings';
import { ProfileOverlayProvider } from '@/ui/people/ProfileOverlay';
import { LateWriteToast } from './LateWriteToast';
import { RootStack } from './RootStack';
import { AuthUnavailableView } from './startup/AuthUnavailableView';
import { useKestovaFonts } from './startup/fonts';
import { IncomingLinks } from './startup/IncomingLinks';
import { RootNavigationBootstrap } from './startup/RootNavigationBootstrap';
import { StartupServices } from './StartupServices';
// Imported for their side effects. A named import runs a module only when the name is first used.
import '@/core/stores/newcomer/oracleGateStore';
import '@/features/accounts/providers/socialAuth';
import '@/platform/media/pictureMemory';

// The splash stays until `hideSplash`, usually after the root navigation's first decision.
splash.keepVisible();
console.info('[bootstrap] update', updates.running);

/**
 * Lives outside the component, since a client made on each render would lose its cache. Data
 * counts as fresh for 60,000 ms, one minute, and a failing query is tried three times: once, then
 * two retries.
 */
const queryClient = new QueryClient({ defaultOptions: { queries: { staleTime: 60_000, retry: 2 } } });

export function RootLayout() {
  const { locale, ready: isLanguageReady } = useLocale();
  // The fonts are asked for with `null` until the language is known, and with the locale from then
  // on.
  const [fontsLoaded, fontError] = useKestovaFonts(isLanguageReady ? locale : null);
  const areSettingsRead = useDebugSettingsStore((state) => state.hasHydrated);
  // A font error counts as ready too, or a failed load would hold the app back for good. The
  // settings must have been read in either case.
  const isReady = (fontsLoaded || Boolean(fontError)) && areSettingsRead;

  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <ClerkAuthProvider
          publishableKey={settings.auth.publishableKey}
          isHeldBack={!isReady}
          fallback={(retry) => <AuthUnavailableView onRetry={retry} />}
        >
          <QueryClientProvider client={queryClient}>
            <ProfileOverlayProvider>
              <IncomingLinks />
              <RootNavigationBootstrap />
              <StartupServices />
              <StatusBar barStyle="dark-content" />
              <RootStack />
              <LateWriteToast />
            </ProfileOverlayProvider>
          </QueryClientProvider>
        </ClerkAuthProvider>
        <AlertHost />
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
