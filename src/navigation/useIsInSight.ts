import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/app/appState';

/** Whether the user sees the screen: no other covers it, and the app is in front. */
export function useIsInSight(): boolean {
  const phase = useSyncExternalStore(appState.subscribe, appState.current, appState.current);
  return useIsFocused() && phase === 'active';
}
