import { useState } from 'react';
import { useTimeout } from '@/core/commands/useTimeout';

/** Follows `value` once it has been stable for `pauseMs`, so that a search needn't send every keystroke. */
export function useDebounced<T>(value: T, pauseMs: number): T {
  const [settled, setSettled] = useState(value);
  useTimeout(() => setSettled(value), pauseMs, value);
  return settled;
}
