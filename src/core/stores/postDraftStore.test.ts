import { storage } from '@/platform/storage';
import { loadPostDraft, takePostDraft } from './postDraftStore';

const KEY = 'kestova-post-composer-draft-v1';

test.each(['', 'null', '[]', '7', '"Hello"', '{"text":7}', '{"text":'])('%j is no draft', async (text) => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await storage.setItem(KEY, text);
  expect(await loadPostDraft()).toBeNull();
});

test('what makes no sense in a stored draft is left out, and the rest loads', async () => {
  const photo = { id: 'a#0', kind: 'image', uri: 'a' };
  const media = [{ ...photo, id: 7 }, { ...photo, kind: 'sound' }, { ...photo, uri: null }, null, photo];
  const mentions = [{ id: '1001' }, { id: '1004', entityType: 'agent', name: 'Marrow' }];
  await storage.setItem(KEY, JSON.stringify({ text: 'Hello', media, mentions, visibility: 'friends' }));
  expect(await loadPostDraft()).toMatchObject({
    text: 'Hello',
    media: [photo],
    visibility: 'public',
    mentions: [{ id: '1004', avatarUrl: null }],
  });
});

test('after a restart each stored draft is there for one composer, the newest first', async () => {
  await storage.setItem(KEY, JSON.stringify({ text: 'Second', earlier: [{ text: 'First' }, null] }));
  const texts: string[] = [];
  for (let draft = await loadPostDraft(); draft; draft = await loadPostDraft()) {
    takePostDraft(draft);
    texts.push(draft.text);
  }
  expect(texts).toEqual(['Second', 'First']);
});
