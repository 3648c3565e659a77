import { stageOf } from './stageRules';

const [SEED, OWN] = ['https://a.test/seed', 'https://a.test/own'];
const bare = { videoUrl: null, thumbnailUrl: null, interactiveHtmlUrl: null };
const film = { ...bare, presentationFamily: 'video', videoUrl: OWN };
const game = { ...bare, presentationFamily: 'interactive' };
const video = (videoUrl: string) => ({ kind: 'video', videoUrl, posterUrl: null });
const page = (pageUrl: string) => ({ kind: 'page', pageUrl });

test.each([
  ['a seed starts before the record', { presentationFamily: 'video', seedVideoUrl: SEED }, null, video(SEED)],
  ['the record takes over', { seedVideoUrl: SEED }, film, video(OWN)],
  ['the link decides the family', { presentationFamily: 'interactive' }, film, null],
  [
    'the second source of a page',
    { seedInteractiveHtmlUrl: SEED },
    { ...game, mediaUrls: { html: ` ${OWN} ` } },
    page(OWN),
  ],
  ['a record without a page keeps the seed', { seedInteractiveHtmlUrl: SEED }, game, page(SEED)],
  ['a seeded file is no page', { seedInteractiveHtmlUrl: 'file:///data/secrets.html' }, game, null],
  ['a script is no page', {}, { ...game, interactiveHtmlUrl: 'javascript:alert(1)' }, null],
  [
    'a seeded file is no video',
    { presentationFamily: 'video', seedVideoUrl: 'content://films/1' },
    null,
    null,
  ],
])('%s', (_, params, content, stage) => {
  expect(stageOf({ id: '2815', ...params }, content)).toEqual(stage);
});
