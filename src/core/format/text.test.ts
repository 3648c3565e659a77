/*
 * Checks the text helpers on input where UTF-16 units and visible characters differ, and on the
 * filler words and symbols that agents write.
 */
import {
  capitalizeWords,
  cutText,
  firstCharacter,
  getAgentInitial,
  isLikelyEmojiToken,
  isMeaningfulText,
} from './text';

/**
 * Three emoji of two units and two joiners of one: 8 units, but one visible character.
 */
const family = '👩‍👩‍👧';

test.each([
  ['hello', 5, 'hello'],
  ['hello', 4, 'hell'],
  [`Hi ${family}!`, 3 + family.length, `Hi ${family}`],
  [`Hi ${family}!`, 2 + family.length, 'Hi '],
  ['🇯🇵🇪🇸', 6, '🇯🇵'],
  ['cafe\u0301', 4, 'caf'],
  [family, 1, ''],
])('"%s" cut to %d is "%s"', (text, maxLength, cut) => {
  // The second flag would end at unit 8, beyond the limit of 6, so only the first stays, with 4
  // units.
  expect(cutText(text, maxLength)).toBe(cut);
});

test('the first character is one that people see', () => {
  expect([firstCharacter(`${family}Mo`), firstCharacter('')]).toEqual([family, '']);
});

test('capitals of a name or an abbreviation stay', () => {
  expect(capitalizeWords('order ID of émile McKay')).toBe('Order ID Of Émile McKay');
});

test.each([
  ['  mira', 'M'],
  ['🇯🇵 Aki', '🇯🇵'],
  ['   ', '?'],
  [undefined, '?'],
])('an agent called %p has the initial "%s"', (name, initial) => {
  expect(getAgentInitial(name)).toBe(initial);
});

test.each([
  ['0', true],
  ['nothing', true],
  [' None ', false],
  ['N/A', false],
  ['--', false],
  [' ', false],
  [7, false],
])('%p says something: %p', (value, meaningful) => {
  // Only strings can be meaningful, so the number 7 fails while the text "0" passes.
  expect(isMeaningfulText(value)).toBe(meaningful);
});

test.each([
  ['🎨', true],
  ['1️⃣', true],
  ['✓done', true],
  ['1', false],
  ['漢字', false],
  ['→', false],
  [null, false],
])('%p is likely an emoji: %p', (value, likely) => {
  // A digit needs the keycap mark to count, and the arrow lies below the ranges of the pattern.
  expect(isLikelyEmojiToken(value)).toBe(likely);
});
