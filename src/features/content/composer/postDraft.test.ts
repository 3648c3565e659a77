/*
 * Checks the rules of a draft as plain functions: where a mention's token goes, what still fits
 * into 500 units of text and nine photos, and what a stored draft keeps when it is restored.
 */
import type { MediaDraft, PostMention } from '@/core/stores/postDraftStore';
import {
  addMedia,
  applyMentions,
  emptyDraft,
  insertMentionAtCursor,
  resolveEffectiveMentions,
  restoreDraft,
} from './postDraft';

const person = (name: string): PostMention => ({ id: name, entityType: 'user', name, avatarUrl: null });
const [ann, bo, cy] = [person('Ann'), person('Bo'), person('Cy')];
/**
 * The id follows from the address, so two files with the same address count as the same pick.
 */
const file = (uri: string, kind: MediaDraft['kind'] = 'image'): MediaDraft => ({
  id: `${uri}#0`,
  kind,
  uri,
  width: null,
  height: null,
  durationSeconds: null,
  fileName: null,
  mimeType: null,
  sizeBytes: null,
});

// The cursor is brought into the text first: 99 becomes 3, -5 becomes 0. A space goes before the
// token only after a visible character, so the line break needs none.
test.each([
  ['', 0, '@Ann ', 5],
  ['Hi', 2, 'Hi @Ann ', 8],
  ['Hi\n', 99, 'Hi\n@Ann ', 8],
  ['Hello', 3, 'Hel @Ann lo', 9],
  ['Hi', -5, '@Ann Hi', 5],
])('a mention in %j at %d', (text, at, written, cursor) => {
  expect(insertMentionAtCursor(text, at, ann)).toEqual({ text: written, cursor });
});

test('a mention may fill the text, and no more', () => {
  expect(insertMentionAtCursor('x'.repeat(495), 0, ann)?.text).toHaveLength(500);
  expect(insertMentionAtCursor('x'.repeat(496), 0, ann)).toBeNull();
});

test('only new mentions write tokens, one after the other', () => {
  const { draft } = applyMentions({ ...emptyDraft(), text: '@Ann !', mentions: [ann] }, 5, [bo, ann, cy]);
  expect(draft).toMatchObject({ text: '@Ann @Bo @Cy !', mentions: [bo, ann, cy] });
});

test('a mention whose token does not fit stays chosen, but is not published', () => {
  const { draft, isTextFull } = applyMentions({ ...emptyDraft(), text: 'x'.repeat(492) }, 0, [bo, ann, cy]);
  expect([isTextFull, draft.mentions.length]).toEqual([true, 3]);
  expect(resolveEffectiveMentions(draft)).toEqual([bo]);
});

test('a restored draft keeps whole characters, and the photos that are still there', () => {
  const media = [file('gone'), file('film', 'video'), file('kept')];
  // The cloud takes two units, so the text has 501. Cutting at 500 would halve it, so it goes
  // altogether. The video is dropped without being looked for.
  const restored = restoreDraft({ ...emptyDraft(), text: `${'x'.repeat(499)}🌧`, media }, (uri) =>
    uri === 'gone' ? null : 'moved',
  );
  expect(restored).toEqual({
    ...emptyDraft(),
    text: 'x'.repeat(499),
    media: [{ ...file('kept'), uri: 'moved' }],
  });
});

test('picked photos fill the room that is left, each once', () => {
  // Seven are held, which leaves room for two: `a` is there already, `x` and `y` go in, and `z` is
  // left out.
  const draft = { ...emptyDraft(), media: [...'abcdefg'].map((uri) => file(uri)) };
  const { media } = addMedia(
    draft,
    [...'axyz'].map((uri) => file(uri)),
  );
  expect(media.map(({ uri }) => uri).join('')).toBe('abcdefgxy');
});
