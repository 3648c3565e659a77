import { useState } from 'react';
import { useTimeout } from '@/core/commands/useTimeout';

/** The value as it was when it last stood still for so long: what a search sends while the user types on. */
export function useDebounced<T>(value: T, pauseMs: number): T {
  const [settled, setSettled] = useState(value);
  useTimeout(() => setSettled(value), pauseMs, value);
  return settled;
}
