import { DefaultTheme, Stack, ThemeProvider, useRootNavigationState, type Theme } from 'expo-router';
import type { ComponentProps } from 'react';
import { Platform } from 'react-native';
import { OVERLAY_ROUTES } from '@/navigation/routes';
import { keepSingleTabs } from '@/navigation/singleTabs';
import { Colors } from '@/ui/tokens';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

/** Shows until a screen has drawn itself for the first time. */
const theme: Theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: Colors.background },
};

type ScreenOptions = ComponentProps<typeof Stack.Screen>['options'];

const fullScreenModal: ScreenOptions = { presentation: 'fullScreenModal', gestureEnabled: false };
const slideUp: ScreenOptions = { animation: 'slide_from_bottom', animationDuration: 350 };
/** The screen below stays visible around the sheet or card. */
const overlay: ScreenOptions = { presentation: 'transparentModal', animation: 'fade' };

const MODALS: Readonly<Record<string, ScreenOptions>> = {
  '(auth)': { ...fullScreenModal, animation: 'slide_from_bottom' },
  onboarding: fullScreenModal,
  'post/create': { presentation: 'fullScreenModal', animation: 'slide_from_bottom' },
  ...Object.fromEntries(OVERLAY_ROUTES.map((path) => [path.slice(1), overlay])),
};

/**
 * On iOS a screen pushed over a modal must be a modal too. The first screen of a stack never is one, whatever its
 * options say.
 */
function usePagesOverModals(): ReadonlySet<string | undefined> {
  const screens = useRootNavigationState().routes[0]?.state?.routes ?? [];
  const firstModal = screens.findIndex(({ name }, place) => place > 0 && name in MODALS);
  if (Platform.OS !== 'ios' || firstModal < 0) return new Set();
  return new Set(screens.slice(firstModal + 1).map(({ key }) => key));
}

/** Every route is a plain screen, except for those named here. The error boundary holds for nested screens too. */
export function RootStack() {
  const pagesOverModals = usePagesOverModals();
  return (
    <ThemeProvider value={theme}>
      <Stack
        UNSTABLE_router={keepSingleTabs}
        unstable_screenErrorBoundary={ScreenErrorBoundary}
        screenOptions={({ route }) => ({
          headerShown: false,
          // From iOS 26 a swipe from anywhere would go back, and take every drag to the right.
          fullScreenGestureEnabled: false,
          // Without an explicit `presentation`, the library turns every screen after a modal into a sheet.
          presentation: pagesOverModals.has(route.key) ? 'fullScreenModal' : 'card',
        })}
      >
        <Stack.Screen name="(tabs)" />
        <Stack.Screen name="kestfold" options={slideUp} />
        <Stack.Screen name="webview" options={slideUp} />
        <Stack.Screen name="player" options={slideUp} />
        <Stack.Screen name="image-preview" options={slideUp} />
        <Stack.Screen name="artifact/[id]/index" options={slideUp} />
        <Stack.Screen name="profile/[id]/index" options={{ animation: 'slide_from_right' }} />
        {Object.entries(MODALS).map(([name, options]) => (
          <Stack.Screen key={name} name={name} options={options} />
        ))}
      </Stack>
    </ThemeProvider>
  );
}
