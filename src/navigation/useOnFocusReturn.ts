import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { onForeground } from '@/platform/app/onForeground';
import { useOnLateWrite } from './useFollowThrough';

/** After a shorter absence, such as a permission dialog or a glance at a message, a page is still up to date. */
const LONG_ABSENCE_MS = 60_000;

/**
 * Runs when the user is back on this page from more than a minute outside the app. A page that can't be pulled may count
 * shorter absences.
 */
export function useOnAppReturn(onReturn: () => void, longAbsenceMs = LONG_ABSENCE_MS): void {
  const isFocused = useIsFocused();
  const lookAtAbsence = useEffectEvent((awayMs: number) => {
    if (isFocused && awayMs > longAbsenceMs) onReturn();
  });
  useEffect(() => onForeground((awayMs) => lookAtAbsence(awayMs)), []);
}

/**
 * Runs when the user is back on this page, from another page or from more than a minute outside the app, not when it
 * opens. If a write that was started on the covering screen ends only after that, it runs again.
 */
export function useOnFocusReturn(onReturn: () => void, from: 'anywhere' | 'pages' = 'anywhere'): void {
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
  useOnAppReturn(() => {
    if (from === 'anywhere') onReturn();
  });
}
