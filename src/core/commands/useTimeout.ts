import { useEffect, useEffectEvent } from 'react';

/**
 * Calls `action` once after `delayMs`; null means no timer. A new delay or `subject` restarts the timer, and
 * unmounting the component ends it.
 */
export function useTimeout(action: () => void, delayMs: number | null, subject?: unknown): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (delayMs === null) return undefined;
    const timer = setTimeout(() => act(), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs, subject]);
}
