import { useState } from 'react';

const REMEMBERED_TEXTS = 200;

/** Kept beyond the card: one that comes back into view has its height at once, and the list doesn't jump. */
const cutTexts = new Set<string>();

function remember(key: string, isCut: boolean): void {
  cutTexts.delete(key);
  if (isCut) cutTexts.add(key);
  const [oldest] = cutTexts;
  if (oldest && cutTexts.size > REMEMBERED_TEXTS) cutTexts.delete(oldest);
}

const recall = (key: string) => ({ key, isCut: cutTexts.has(key) });

/** Whether a text takes more lines than it may: as it was last seen, until `onLineCount` has been told. */
export function useIsCut(text: string | null | undefined, maxLines: number | null) {
  const key = `${maxLines}:${text}`;
  const [known, setKnown] = useState(() => recall(key));
  if (known.key !== key) setKnown(recall(key));

  return {
    isCut: known.isCut,
    onLineCount(lines: number) {
      const isCut = maxLines !== null && lines > maxLines;
      remember(key, isCut);
      setKnown((held) => (held.key === key && held.isCut !== isCut ? { key, isCut } : held));
    },
  };
}
