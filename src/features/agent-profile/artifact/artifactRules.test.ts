/*
 * Checks how lyrics are split into kinds and how loose values become text.
 */
import { lyricItems, specValueText } from './artifactRules';

// Small letters make "[Verse 1]" a hint, so the spaced capitals after it are the first mark; "[]"
// has nothing inside and stays a line.
test('lyrics are told apart into marks, hints and lines', () => {
  const lyrics = '[Verse 1]\r\n [ VERSE 1 ] \n\n[Intro] la la\n[]\n[PRE-CHORUS_2]';
  expect(lyricItems(lyrics)).toEqual([
    { kind: 'hint', text: '[Verse 1]' },
    { kind: 'firstMark', text: '[VERSE 1]' },
    { kind: 'line', text: '[Intro] la la' },
    { kind: 'line', text: '[]' },
    { kind: 'mark', text: '[PRE-CHORUS_2]' },
  ]);
  expect(lyricItems(' \n')).toEqual([]);
});

test('a value that is neither text nor number shows as empty', () => {
  expect(['soft', 0, null, true, { a: 1 }].map(specValueText)).toEqual(['soft', '0', '', '', '']);
});
