import type { Id } from '../src/core/records/shared.ts';

/** Makes ids of decimal digits that grow with time and never repeat, also within one millisecond. */
export function growingIds(): (now: number) => Id {
  let last = 0;
  return (now) => {
    last = Math.max(last + 1, now * 1000);
    return String(last);
  };
}
