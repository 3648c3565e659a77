import { fieldsOf, type Fields } from '@/core/format/untyped';
import { persistFields } from './persisted';

const persisted = persistFields({ texts: 'kestova-unsent-texts-v1' });

let bySubject: Fields = {};
let storedText: string | null = null;

/** What was saved for a subject, which names its user: a chat's unsent messages, failed comments, or half-written words. */
export async function loadUnsentTexts(subject: string): Promise<readonly unknown[]> {
  await persisted.hydrate((textOf) => {
    const text = textOf('texts');
    bySubject = fieldsOf(JSON.parse(text ?? 'null'));
    storedText = text;
  }, '[chat] failed to load unsent texts');
  const texts = bySubject[subject];
  return Array.isArray(texts) ? texts : [];
}

/** Call `loadUnsentTexts` first, or those of other subjects are lost. */
export function saveUnsentTexts(subject: string, texts: readonly object[]): void {
  // JSON leaves out what is undefined.
  bySubject = { ...bySubject, [subject]: texts.length > 0 ? texts : undefined };
  const text = JSON.stringify(bySubject);
  if (text === storedText) return;
  storedText = text;
  void persisted.write('texts', text, '[chat] failed to save unsent texts');
}

export function clearUnsentTexts(): void {
  bySubject = {};
  storedText = null;
  void persisted.clear('[chat] failed to clear unsent texts');
}
