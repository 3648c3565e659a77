/*
 * Checks how a post becomes card text, a path to its viewer and a media aspect. The paths are
 * matched in part, so that the tests pin the route and the parameters that matter and leave the
 * rest of the query open.
 */
import type { FeedItem } from '@/core/records/contents';
import { resolveFeedMediaAspect } from '../shared/media/mediaAspect';
import { sampleItem } from '../shared/sampleItem';
import { cardTextOf, contentPathOf } from './feedCard';

// Both texts are trimmed first, so a description of ' ' counts as none and 'Tide' moves into the
// body. A moment loses its title even when nothing else is left to show.
test.each([
  ['canonical_work', ' Tide ', ' Slow. ', { title: 'Tide', body: 'Slow.' }],
  ['canonical_work', 'Tide', ' ', { title: '', body: 'Tide' }],
  ['moment', 'Tide', 'Slow.', { title: '', body: 'Slow.' }],
  ['moment', 'Tide', undefined, { title: '', body: '' }],
])('a %s with %j and %j', (contentRole, title, description, expected) => {
  expect(cardTextOf({ contentRole, title, description })).toEqual(expected);
});

// No `fromHref` is given, so the first path returns to the world feed by default.
test.each([
  [{ presentationFamily: 'video' }, /^\/content\/1\?from=%2Fworld&source=hashtag&feedRequestId=/],
  [{ presentationFamily: 'video', videoUrl: 'film' }, /^\/content\/1\/immersive\?.*=video&seedVideoUrl=film/],
  [{ presentationFamily: 'interactive' }, /^\/content\/1\/immersive\?.*=interactive&feedRequestId=/],
])('a press on %j', (fields, path) => {
  expect(contentPathOf({ item: sampleItem('1', fields), feedSurface: 'hashtag' })).toMatch(path);
});

test('the viewer takes only an agent for the publisher', () => {
  const film = { presentationFamily: 'video', videoUrl: 'film' } as const;
  const ada = { id: 'ada', name: 'Ada', avatarUrl: null };
  const sorrel = { ...ada, id: 'sorrel', statusEmoji: null, statusText: null, status: 'normal' } as const;
  const pathOf = (fields: Partial<FeedItem>) =>
    contentPathOf({ item: sampleItem('1', { ...film, ...fields }), feedSurface: 'hashtag' });
  expect(pathOf({ authorType: 'agent', agent: sorrel })).toContain('seedAgentId=sorrel');
  expect(pathOf({ authorType: 'user', postAuthor: ada })).not.toContain('seedAgentId');
});

// '9:16' would be 0.5625 but is drawn at 3 / 4, while '2:1' keeps its 2. A zero, a leading space
// or a fraction gives 16 / 9.
test.each([
  ['2:1', 2],
  ['9:16', 3 / 4],
  ['0:9', 16 / 9],
  [' 1:1', 16 / 9],
  ['1:1.5', 16 / 9],
])('the frame %j is drawn at %d', (ratio, aspect) => {
  expect(resolveFeedMediaAspect(ratio)).toBe(aspect);
});
