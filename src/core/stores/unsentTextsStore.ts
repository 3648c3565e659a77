import { fieldsOf, type Fields } from '@/core/format/untyped';
import { persistFields } from './persisted';

const persisted = persistFields({ texts: 'kestova-unsent-texts-v1' });

let byChat: Fields = {};
let storedText: string | null = null;

/** What an earlier run of the app has saved for this chat. */
export async function loadUnsentTexts(chat: string): Promise<readonly unknown[]> {
  await persisted.hydrate((textOf) => {
    const text = textOf('texts');
    byChat = fieldsOf(JSON.parse(text ?? 'null'));
    storedText = text;
  }, '[chat] failed to load unsent messages');
  const texts = byChat[chat];
  return Array.isArray(texts) ? texts : [];
}

/** Call `loadUnsentTexts` first, or those of other chats are lost. */
export function saveUnsentTexts(chat: string, texts: readonly object[]): void {
  // JSON leaves out what is undefined.
  byChat = { ...byChat, [chat]: texts.length > 0 ? texts : undefined };
  const text = JSON.stringify(byChat);
  if (text === storedText) return;
  storedText = text;
  void persisted.write('texts', text, '[chat] failed to save unsent messages');
}

export function clearUnsentTexts(): void {
  byChat = {};
  storedText = null;
  void persisted.clear('[chat] failed to clear unsent messages');
}
