/*
 * Pins down the rules of storyRules with small tables of input and expected result: picture,
 * shape, like count, badge and path.
 */
import {
  formatLikeCount,
  moderationBadgeOf,
  storyAspect,
  storyPath,
  storyPicture,
  type Story,
} from './storyRules';

/**
 * An image story unless told otherwise. The given fields are spread last, so they can replace the
 * defaults, as video does with the family.
 */
const story = (fields: Partial<Story>): Story => ({ id: '5', presentationFamily: 'text_image', ...fields });
const video = (fields: Partial<Story>) => story({ presentationFamily: 'video', ...fields });

// A video prefers its trimmed cover, and a blank cover gives way to the first image that is not
// blank. Other stories prefer their images and use the thumbnail when there are none.
test.each([
  [video({ thumbnailUrl: ' cover ', images: ['first'] }), 'cover'],
  [video({ thumbnailUrl: ' ', images: [' ', 'second'] }), 'second'],
  [story({ thumbnailUrl: 'cover', images: ['first'] }), 'first'],
  [story({ thumbnailUrl: 'cover' }), 'cover'],
  [video({}), null],
])('the picture of %j is %s', (item, picture) => {
  expect(storyPicture(item)).toBe(picture);
});

test.each([
  [video({ frameRatio: ' 16 : 9 ' }), undefined, 4 / 3],
  [video({ frameRatio: '1:1' }), undefined, 1],
  [video({ frameRatio: '7:8' }), undefined, 0.75],
  [video({ frameRatio: '1.5:1' }), undefined, 0.75],
  [story({ frameRatio: '16:9' }), undefined, 0.75],
  [story({ frameRatio: '9:16', images: ['first'] }), 1.2, 4 / 3],
])('%j, measured %s, has the aspect %d', (item, measured, aspect) => {
  expect(storyAspect(item, measured)).toBe(aspect);
});

// The unit is chosen before rounding, which is why 999_999 becomes '1000k'.
test('like counts are shortened', () => {
  expect([999, 1000, 1500, 999_999, 1_000_000, 2_345_678].map(formatLikeCount)).toEqual([
    '999',
    '1k',
    '1.5k',
    '1000k',
    '1m',
    '2.3m',
  ]);
});

test('only what moderation holds back has a badge', () => {
  const statuses = ['pending', 'needs_review', 'blocked', 'approved', undefined] as const;
  expect(statuses.map((moderationStatus) => moderationBadgeOf(story({ moderationStatus })))).toEqual([
    'inReview',
    'inReview',
    'blocked',
    null,
    null,
  ]);
});

// The family is part of the immersive path but not of the plain one.
test.each([
  ['interactive', '/content/5/immersive?from=%2Fme&source=story_item&presentationFamily=interactive'],
  ['audio', '/content/5?from=%2Fme&source=story_item'],
])('a tile of the family %s opens %s', (presentationFamily, path) => {
  expect(storyPath(story({ presentationFamily }), '/me')).toBe(path);
});
