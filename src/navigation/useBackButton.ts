import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { backButton } from '@/platform/screens/backButton';

/** Runs in place of the phone's Back while the screen has the focus, unless `isActive` is false. */
export function useBackButton(onBack: () => void, isActive = true): void {
  const isTaken = useIsFocused() && isActive;
  const goBack = useEffectEvent(onBack);
  useEffect(() => {
    if (!isTaken) return undefined;
    return backButton.subscribe(() => {
      goBack();
      return true;
    });
  }, [isTaken]);
}
