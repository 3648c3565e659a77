import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useOnLateWrite } from './useFollowThrough';

/**
 * Runs whenever the screen shows again after another has covered it; not when it opens.
 * A write that was begun on that other screen may end after the return, so it runs again then.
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
