import { Stack } from 'expo-router';
import type { ComponentProps } from 'react';
import { keepSingleTabs } from '@/navigation/singleTabs';
import { Colors } from '@/ui/tokens';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

type ScreenOptions = ComponentProps<typeof Stack.Screen>['options'];

const fullScreenModal: ScreenOptions = { presentation: 'fullScreenModal', gestureEnabled: false };
const slideUp: ScreenOptions = { animation: 'slide_from_bottom', animationDuration: 350 };
/** The screen below stays visible around the sheet or card. */
const overlay: ScreenOptions = {
  presentation: 'transparentModal',
  animation: 'fade',
  contentStyle: { backgroundColor: 'transparent' },
};

/** Every route is a plain screen, except for those named here. The error boundary holds for nested screens too. */
export function RootStack() {
  return (
    <Stack
      UNSTABLE_router={keepSingleTabs}
      unstable_screenErrorBoundary={ScreenErrorBoundary}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: Colors.background } }}
    >
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="(auth)" options={{ ...fullScreenModal, animation: 'slide_from_bottom' }} />
      <Stack.Screen name="onboarding" options={fullScreenModal} />
      <Stack.Screen name="kestfold" options={slideUp} />
      <Stack.Screen name="webview" options={slideUp} />
      <Stack.Screen name="player" options={slideUp} />
      <Stack.Screen name="image-preview" options={slideUp} />
      <Stack.Screen name="artifact/[id]/index" options={slideUp} />
      <Stack.Screen name="profile/[id]/index" options={{ animation: 'slide_from_right' }} />
      <Stack.Screen
        name="post/create"
        options={{ presentation: 'fullScreenModal', animation: 'slide_from_bottom' }}
      />
      <Stack.Screen name="ai-data-sharing-dialog" options={overlay} />
      <Stack.Screen name="comment-sheet" options={overlay} />
      <Stack.Screen name="token-transfer" options={overlay} />
      <Stack.Screen name="popup" options={overlay} />
    </Stack>
  );
}
