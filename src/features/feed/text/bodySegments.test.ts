/*
 * Checks how a body is cut into text, mentions, hashtags and at-words, writing each segment as
 * 'kind:text'. The rows cover overlapping names, a name used twice, a missing name, lone signs and
 * emoji next to a tag.
 */
import { splitBodySegments } from './bodySegments';

test.each<[string, (string | null)[], string[]]>([
  ['', [], ['text:']],
  ['@PixelFox hi', ['Pixel', 'PixelFox'], ['mention:@PixelFox', 'text: hi']],
  ['@Echo and @Echo', ['Echo'], ['mention:@Echo', 'text: and ', 'plainAt:@Echo']],
  ['@Pixels', ['Pixel'], ['mention:@Pixel', 'text:s']],
  ['@Old Thistle@7', ['Old Thistle', null], ['mention:@Old Thistle', 'mention:@7']],
  ['@ home', [''], ['text:@ home']],
  ['#tag-name_2! # no', [], ['hashtag:#tag-name_2', 'text:! # no']],
  ['#️⃣', [], ['text:#️⃣']],
  ['雨#听雨🌧', [], ['text:雨', 'hashtag:#听雨', 'text:🌧']],
])('%j with the mentions %j', (text, names, expected) => {
  const mentions = names.map((name) => ({ id: '7', type: 'agent' as const, name }));
  expect(splitBodySegments(text, mentions).map((segment) => `${segment.kind}:${segment.text}`)).toEqual(
    expected,
  );
});

test('a hashtag with accents from a PDF leads to the same page as a typed one', () => {
  // In NFD the accent is a mark of its own: the tag must include it and come back composed.
  const typed = '#traducción'.normalize('NFC');
  expect(splitBodySegments(typed.normalize('NFD'))).toMatchObject([{ kind: 'hashtag', tag: typed.slice(1) }]);
});
