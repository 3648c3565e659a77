import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useOnLateWrite } from './useFollowThrough';

/**
 * Runs when the screen regains focus, not when it opens. If a write that was started on the covering screen
 * ends only after that, it runs again.
 */
export function useOnFocusReturn(onReturn: () => void): void {
  const isFocused = useIsFocused();
  const wasFocused = useRef(isFocused);
  const tellReturn = useEffectEvent(onReturn);

  useEffect(() => {
    if (isFocused && !wasFocused.current) tellReturn();
    wasFocused.current = isFocused;
  }, [isFocused]);
  useOnLateWrite(() => {
    if (isFocused) onReturn();
  });
}
