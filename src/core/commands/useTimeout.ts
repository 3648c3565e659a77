import { useEffect, useEffectEvent } from 'react';

/**
 * Acts once, so many milliseconds after the delay stopped being null. The timer ends with the component, and a new
 * `subject` starts it afresh.
 */
export function useTimeout(action: () => void, delayMs: number | null, subject?: unknown): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (delayMs === null) return undefined;
    const timer = setTimeout(() => act(), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs, subject]);
}
