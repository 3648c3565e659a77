import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { onForeground } from '@/platform/app/onForeground';
import { useOnLateWrite } from './useFollowThrough';

/** After a shorter absence, such as a permission dialog or a glance at a message, a page is still up to date. */
const LONG_ABSENCE_MS = 60_000;

/**
 * Runs when the user is back on this page, from another page or from more than a minute outside the app, not when it
 * opens. If a write that was started on the covering screen ends only after that, it runs again.
 */
export function useOnFocusReturn(onReturn: () => void, from: 'anywhere' | 'pages' = 'anywhere'): void {
  const isFocused = useIsFocused();
  const wasFocused = useRef(isFocused);
  const tellReturn = useEffectEvent(onReturn);
  const lookAtAbsence = useEffectEvent((awayMs: number) => {
    if (from === 'anywhere' && isFocused && awayMs > LONG_ABSENCE_MS) onReturn();
  });

  useEffect(() => {
    if (isFocused && !wasFocused.current) tellReturn();
    wasFocused.current = isFocused;
  }, [isFocused]);
  useEffect(() => onForeground((awayMs) => lookAtAbsence(awayMs)), []);
  useOnLateWrite(() => {
    if (isFocused) onReturn();
  });
}
