/*
 * Runs the draft store against storage and files, both by writing raw JSON under its key and by
 * calling its save, take and clear functions. A load parses the stored text again only when it
 * differs from the text the store last read or wrote, so a raw write shows up at the next load.
 * The store's list of drafts lives in its module and carries over from one test to the next.
 */
import { Directory, File, Paths } from 'expo-file-system';
import { storage } from '@/platform/storage';
import {
  clearPostDraft,
  clearPostDraftsOf,
  findDraftFile,
  loadPostDraft,
  savePostDraft,
  takePostDraft,
  type MediaDraft,
  type PostDraft,
} from './postDraftStore';

const KEY = 'kestova-post-composer-draft-v1';

// The first five texts after the empty one parse or fail at different points: `7` is no record,
// `{"text":7}` has no string for its text, and the last one makes JSON.parse throw.
test.each(['', 'null', '[]', '7', '"Hello"', '{"text":7}', '{"text":'])('%j is no draft', async (text) => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await storage.setItem(KEY, text);
  expect(await loadPostDraft()).toBeNull();
});

test('what makes no sense in a stored draft is left out, and the rest loads', async () => {
  const photo = { id: 'a#0', kind: 'image', uri: 'a' };
  // Four of the five fail one check each: a numeric id, an unknown kind, a null uri, and an entry
  // that is no record.
  const media = [{ ...photo, id: 7 }, { ...photo, kind: 'sound' }, { ...photo, uri: null }, null, photo];
  // The first mention is dropped for want of a name; the second stays, and its missing avatarUrl
  // becomes null.
  const mentions = [{ id: '1001' }, { id: '1004', entityType: 'agent', name: 'Marrow' }];
  await storage.setItem(KEY, JSON.stringify({ text: 'Hello', media, mentions, visibility: 'friends' }));
  // A partial match, since the loaded photo also gets null for its width, height and other unknown
  // fields. The lengths of the lists still have to agree.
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
    // Without this mark the loop would get 'Second' forever. The mark holds between loads because
    // unchanged text isn't parsed again, so the draft objects stay the same.
    takePostDraft(draft);
    texts.push(draft.text);
  }
  expect(texts).toEqual(['Second', 'First']);
});

/** Nobody waits for the copies. */
const copied = () => new Promise((resolve) => setTimeout(resolve));
const photoAt = (uri: string): MediaDraft => ({
  id: uri,
  kind: 'image',
  uri,
  width: 4,
  height: 3,
  durationSeconds: null,
  fileName: null,
  mimeType: null,
  sizeBytes: null,
});

test('the photos of a stored draft outlive the cache and an update of the app, but not the draft', async () => {
  const photo = new File(Paths.cache, 'photo.jpeg');
  await photo.write('pixels');
  // The first file doesn't exist: it must not keep the second from being copied.
  const media = ['file:///gone.jpeg', photo.uri].map(photoAt);
  const draft: PostDraft = { text: '', media, visibility: 'public', mentions: [] };
  await savePostDraft(draft);
  await copied();
  photo.delete();
  expect(findDraftFile('file:///gone.jpeg')).toBeNull();
  // The folder differs from that of the saved uri and only the file name is the same, yet the copy
  // must be found.
  const kept = findDraftFile('file:///before/the/update/photo.jpeg') ?? '';
  expect(await new File(kept).text()).toBe('pixels');

  // `draft` is passed as the former version, so the new one replaces it. Its original photo is
  // gone by now, so the existing copy has to survive this save.
  await savePostDraft({ ...draft, text: 'More' }, draft);
  await copied();
  expect(findDraftFile(photo.uri)).toBe(kept);
  // The draft has no author, so it counts as belonging to whoever is asked for, here null, and
  // goes.
  await clearPostDraftsOf(null);
  expect(findDraftFile(photo.uri)).toBeNull();
});

test('a draft whose photos a full phone cannot copy is not saved', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const photo = new File(Paths.cache, 'large.jpeg');
  await photo.write('pixels');
  const draft: PostDraft = { text: 'Hello', media: [photoAt(photo.uri)], visibility: 'public', mentions: [] };
  const copy = jest.spyOn(File.prototype, 'copy').mockRejectedValueOnce(new Error('No space left on device'));
  expect(await savePostDraft(draft)).toBe(false);
  copy.mockRestore();
  // The failed save had already put the draft in the store's list, so it is passed as its own
  // former version; otherwise it would be listed twice.
  expect(await savePostDraft(draft, draft)).toBe(true);
  // A draft left in the list would keep its photo in the folder that the next test expects to be
  // empty.
  await clearPostDraft(draft);
});

test('no photo outlasts a draft that is removed while its photos are being copied', async () => {
  const photos = ['one.jpeg', 'two.jpeg'].map((name) => new File(Paths.cache, name));
  for (const photo of photos) await photo.write('pixels');
  // Taken before the spy replaces it, so that the slow version can still do the real copy.
  const { copy } = File.prototype;
  const slowly = jest.spyOn(File.prototype, 'copy').mockImplementation(async function (this: File, ...to) {
    await copied();
    await copy.apply(this, to);
  });
  const media = photos.map(({ uri }) => photoAt(uri));
  const draft: PostDraft = { text: '', media, visibility: 'public', mentions: [] };
  await savePostDraft(draft);
  await clearPostDraft(draft);
  // Gives a copy that comes late several turns of the timer to land before the folder is listed.
  for (let round = 0; round < 5; round += 1) await copied();
  slowly.mockRestore();
  expect(new Directory(Paths.document, 'post-drafts').list()).toEqual([]);
});

test('who signs out leaves the drafts of others alone', async () => {
  const earlier = [{ text: 'Of Ben', author: 'ben' }];
  // Ada's draft is the newest, so clearing it must move Ben's up from `earlier`.
  await storage.setItem(KEY, JSON.stringify({ text: 'Of Ada', author: 'ada', earlier }));
  await clearPostDraftsOf('ada');
  expect([await loadPostDraft('ada'), (await loadPostDraft('ben'))?.text]).toEqual([null, 'Of Ben']);
});
