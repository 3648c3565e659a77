import { Stack } from 'expo-router';
import { useEffect } from 'react';
import { backButton } from '@/platform/screens/backButton';
import { Colors } from '@/ui/tokens';

/** The sign-in screens. The back button of the phone does nothing here: they are left by their own arrows only. */
export function AuthLayout() {
  useEffect(() => backButton.subscribe(() => true), []);
  return (
    <Stack
      screenOptions={{
        headerShown: false,
        fullScreenGestureEnabled: false,
        contentStyle: { backgroundColor: Colors.background },
      }}
    >
      <Stack.Screen name="auth" />
      <Stack.Screen name="sign-in" />
      <Stack.Screen name="sign-up" />
    </Stack>
  );
}
