/*
 * Checks how texts are cut into mentions, drawing each one as `<id:name>` so that a whole result
 * fits in one string.
 */
import type { MentionRef } from '@/core/records/contents';
import { mentionSegments } from './mentionSegments';

const named = (id: string, name: string | null): MentionRef => ({ id, name, type: 'user' });

// The cases cover longer names first, a doubled "@", an id standing in for a null name, an "@"
// within a name, and texts without a list.
test.each([
  ['@Ann Lee and @Ann, @Ann', [named('1', 'Ann'), named('2', 'Ann Lee')], '<2:Ann Lee> and <1:Ann>, <1:Ann>'],
  ['@@Ann @Bob', [named('1', 'Ann')], '@<1:Ann> @Bob'],
  ['@7 @ x', [named('7', null), named('8', '')], '<7:7> @ x'],
  ['@a@b c', [named('1', 'a@b'), named('2', 'b')], '<1:a@b> c'],
  ['hi @Bob', null, 'hi <:Bob>'],
  ['hi @Bob_1.x! @小满 @', [], 'hi <:Bob_1.x>! <:小满> @'],
])('%j', (text, mentions, expected) => {
  const drawn = mentionSegments(text, mentions).map((segment) =>
    segment.kind === 'plain' ? segment.text : `<${segment.mention?.id ?? ''}:${segment.text}>`,
  );
  expect(drawn.join('')).toBe(expected);
});
