import { formatPlayerTime, hasReached, mediaKindOf } from './playerRules';

test.each([
  [undefined, 'https://a.test/song.MP3', 'audio'],
  [undefined, 'https://a.test/song.mp3?signed=1', 'audio'],
  ['film', 'https://a.test/song.opus#start', 'audio'],
  [undefined, 'https://a.test/song.mp3/film.mp4', 'video'],
  ['video', 'https://a.test/song.mp3', 'video'],
  ['audio', 'https://a.test/film.mp4', 'audio'],
])('kind %s with %s plays as %s', (kind, url, expected) => {
  expect(mediaKindOf(kind, url)).toBe(expected);
});

test.each([
  [0.9, '0:00'],
  [NaN, '0:00'],
  [59.9, '0:59'],
  [4503, '75:03'],
])('%d seconds read %s', (seconds, text) => {
  expect(formatPlayerTime(seconds)).toBe(text);
});

test.each([
  ['a report from before a seek forwards', 1, true, false],
  ['a report from before a short seek backwards', 8, false, false],
  ['a report from before a long seek backwards', 12, true, false],
  ['a report at the target', 6.8, false, true],
  ['a late report that has passed the target', 7.4, true, true],
])('the thumb waits at 7 s: %s', (_, reported, isDone, expected) => {
  expect(hasReached({ seconds: 7, isDone }, reported)).toBe(expected);
});
