/*
 * Checks, row by row, which face cellFaceOf gives an item.
 */
import type { ConversationMediaItem } from '@/core/records/chat';
import { cellFaceOf, type CellFace } from './archiveRules';

// In "v1.2 deck.pptx?dl=1" the ".2" is followed by a blank and doesn't match, so ".pptx" decides.
// "all.tar.gz" yields "gz", which has no badge.
test.each<[Partial<ConversationMediaItem>, CellFace]>([
  [{ title: ' Notes.MD ' }, { kind: 'file', badge: 'MD' }],
  [{ title: 'v1.2 deck.pptx?dl=1' }, { kind: 'file', badge: 'PPT' }],
  [{ title: 'all.tar.gz' }, { kind: 'link' }],
  [{ title: null, url: 'https://a.test/menu.pdf' }, { kind: 'link' }],
  [
    { title: 'menu.pdf', thumbnailUrl: 'small' },
    { kind: 'picture', url: 'small' },
  ],
  [{ kind: 'image' }, { kind: 'picture', url: 'whole' }],
  [{ kind: 'video', title: 'clip.zip' }, { kind: 'other' }],
])('the cell of %j shows %j', (fields, face) => {
  // A row's fields are laid over this link, so { kind: 'image' } keeps the url "whole" as its
  // picture.
  const link = { id: '1', kind: 'link', url: 'whole', thumbnailUrl: null, title: null };
  expect(cellFaceOf({ ...link, ...fields })).toEqual(face);
});
