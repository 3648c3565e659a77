import { useState } from 'react';

/**
 * A key for the content of a modal, new at every opening and whenever `subject` changes while it is open. Closing
 * keeps it, so that the content stays as it is while it fades away.
 */
export function useVisit(visible: boolean, subject: unknown): number {
  const [seen, setSeen] = useState({ visible, subject, visit: 0 });
  if (seen.visible !== visible || seen.subject !== subject) {
    setSeen({ visible, subject, visit: seen.visit + (visible ? 1 : 0) });
  }
  return seen.visit;
}
