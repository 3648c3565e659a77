import { useState } from 'react';
import { useTimeout } from './useTimeout';

/**
 * True for the first moments of a view. Whoever has opened it may press again in the same place, where a button now posts,
 * pays or agrees.
 */
export function useIsFresh(durationMs: number): boolean {
  const [isFresh, setFresh] = useState(true);
  useTimeout(() => setFresh(false), durationMs);
  return isFresh;
}
