import { statusEmojiOf } from './statusEmoji';

test.each([
  [' 🌱 ', 'Fishing 🎣', '🌱'],
  ['  ', 'Rain ☔️ then 🏃🏽‍♀️', '☔️🏃🏽‍♀️'],
  [null, 'At 4 lamp posts', ''],
])('the badge of %j and %j', (emoji, text, badge) => {
  expect(statusEmojiOf(emoji, text)).toBe(badge);
});
