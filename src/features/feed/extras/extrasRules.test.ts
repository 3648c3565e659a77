/*
 * Checks which pictures of an article may load, how its source is read from its address, and which
 * faces stand beside the replies.
 */
import { readExternalRef, stackedAvatars } from './extrasRules';

const ORIGIN = 'https://media.example';
const FOLDER = `${ORIGIN}/provider-media/image/`;
/**
 * 64 lowercase hex digits, the exact length that the picture pattern asks for.
 */
const NAME = 'a1'.repeat(32);

// Each refused row departs from the first in one respect: extension, letter case, 63 digits, a
// query, a longer host, or the scheme.
test.each([
  [`${FOLDER}${NAME}.webp`, true],
  [`${FOLDER}${NAME}.jpeg`, false],
  [`${FOLDER}${NAME.toUpperCase()}.jpg`, false],
  [`${FOLDER}${NAME.slice(1)}.jpg`, false],
  [`${FOLDER}${NAME}.jpg?reader=7`, false],
  [`${ORIGIN}.elsewhere.example/provider-media/image/${NAME}.jpg`, false],
  [`http://media.example/provider-media/image/${NAME}.jpg`, false],
])('the picture %s is loaded: %s', (thumbnailUrl, isLoaded) => {
  const article = readExternalRef({ canonicalUrl: 'https://post.example', thumbnailUrl }, ORIGIN);
  expect(article?.thumbnailUrl).toBe(isLoaded ? thumbnailUrl : null);
});

// A mail address has no `//` and stays whole. A bare path would leave nothing before its first
// slash, so the full text is kept.
test.each([
  ['HTTPS://WWW.post.example/a?b', 'post.example'],
  ['mailto:desk@post.example', 'mailto:desk@post.example'],
  ['/only/a/path', '/only/a/path'],
  [' ', undefined],
])('an article at %j is from %j', (canonicalUrl, source) => {
  expect(readExternalRef({ canonicalUrl, title: 'Tides' }, ORIGIN)?.source).toBe(source);
});

// The first comment of author 'a' has no picture and the second doesn't stand in for it, so only
// 'b' is left, once. Empty faces go before the cut to three, which lets '3' in.
test("the stack shows the server's faces, else what each author's first comment has", () => {
  const comments = [
    { id: '1', authorId: 'a', authorAvatarUrl: null },
    { id: '2', authorId: 'a', authorAvatarUrl: 'a.jpg' },
    { id: '3', authorId: 'b', authorAvatarUrl: 'b.jpg' },
    { id: '4', authorId: 'b', authorAvatarUrl: 'b.jpg' },
  ];
  expect(stackedAvatars([], comments)).toEqual(['b.jpg']);
  expect(stackedAvatars(['', '1', '2', '3', '4'], comments)).toEqual(['1', '2', '3']);
});
