import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Runs whenever the screen shows again after another has covered it; not when it opens. */
export function useOnFocusReturn(onReturn: () => void): void {
  const isFocused = useIsFocused();
  const wasFocused = useRef(isFocused);
  const tellReturn = useEffectEvent(onReturn);

  useEffect(() => {
    if (isFocused && !wasFocused.current) tellReturn();
    wasFocused.current = isFocused;
  }, [isFocused]);
}
