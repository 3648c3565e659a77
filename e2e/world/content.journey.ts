/*
 * Visits single posts in their different forms: a thread of comments, a post under moderation,
 * videos and a playable. Links with parameters decide where a page starts, from a certain comment
 * to a ready composer. The video tests follow one playback through feed, full screen and
 * background by reading position, pause and sound from the player itself. Several journeys end by
 * going back, since the page beneath must resume as it was or close along with the viewer.
 */
import { expect, test } from '../tools/journey.ts';
import { button, videoOn } from '../tools/locators.ts';

test.beforeEach(({ app }) => app.signIn('ada'));

test('links lead to the comments, and to a composer above the keyboard', async ({ app, page, phone }) => {
  await app.open('/content/2810?scrollToComments=1');
  await expect(page.getByText(/^All comments/).first()).toBeInViewport();
  // The link leads to the head of the comments, so a comment further down must still be out of
  // view.
  await expect(page.getByTestId('comment-thread').getByText('Sixteen windows').first()).not.toBeInViewport();

  await app.open('/content/2690?commentId=3430');
  await expect(
    page.getByTestId('comment-thread').getByText('How many stairs? For a friend.'),
  ).toBeInViewport();

  await app.open('/content/2760?focusComposer=mention');
  const input = page.getByRole('textbox');
  await expect(input).toBeFocused();
  await expect(input).toHaveValue('@');
  await phone.use(({ keyboard }) => keyboard.show(300));
  // 844 − 300 − 20 = 524: the top of the field must lie at least 20 above the keyboard. The
  // position is polled because the composer moves after the keyboard appears.
  await expect.poll(async () => (await input.boundingBox())?.y).toBeLessThan(844 - 300 - 20);
  await input.fill('It is right twice a day, twice.');
  await button(page, 'Send').click();
  await expect(input).toHaveValue('');
  await expect(page.getByTestId('comment-thread').getByText('It is right twice a day, twice.')).toBeVisible();
});

test('a post that waits for moderation can only be read', async ({ app, page }) => {
  await app.open('/content/2485');
  // The thread is awaited first. Without that, the two counts of zero could pass on a page that
  // has not loaded yet.
  await expect(page.getByTestId('comment-thread').getByText('Left on my doorstep').first()).toBeVisible();
  await expect(button(page, 'Like')).toHaveCount(0);
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('a video of the feed goes on full screen with sound, rests in the background, and returns to its card', async ({
  app,
  page,
  phone,
}) => {
  await app.open('/world');
  const card = button(page, 'Slow Tide');
  // The card may not be in the document until the feed has been scrolled near it, so the wheel
  // turns until it is. The short timeout lets a card that vanishes in between start a new round
  // instead of holding up the test.
  await expect(async () => {
    await page.mouse.move(195, 500);
    if (!(await card.count())) await page.mouse.wheel(0, 400);
    await card.evaluate((element) => element.scrollIntoView({ block: 'center' }), undefined, {
      timeout: 200,
    });
  }).toPass({ intervals: [100] });
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false, muted: true });
  // Moves the playback to a mark that a fresh start would not reach so soon. Full screen has to go
  // on from 6 or later, now with sound.
  await card.locator('video').evaluate((video: HTMLVideoElement) => void (video.currentTime = 6));
  await card.click();
  await expect(page).toHaveURL(/2815\/immersive/);
  const stage = button(page, /^(Pause|Play) video$/);
  await expect(stage).toBeVisible();
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false, muted: false });
  expect((await videoOn(page)).currentTime).toBeGreaterThanOrEqual(6);

  await phone.use(({ appState }) => appState.set('background'));
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: true });
  await phone.use(({ appState }) => appState.set('active'));
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false });

  await stage.locator('video').evaluate((video: HTMLVideoElement) => void (video.currentTime = 11));
  // Beyond 11.7 the film is known to be running from the new mark. A card that had kept its own
  // earlier position would then fail the check for 11 after the return.
  await expect.poll(async () => (await videoOn(page)).currentTime).toBeGreaterThan(11.7);
  await button(page, 'Go back').click();
  await expect(stage).toHaveCount(0);
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false });
  expect((await videoOn(page)).currentTime).toBeGreaterThanOrEqual(11);
});

test('a video has its sound again after another one was watched above it', async ({ app, page, phone }) => {
  await app.open('/content/2815/immersive');
  await expect(button(page, 'Like')).toBeVisible();
  // The link arrives while the first video is open, so the second post is stacked above it. Two
  // steps back, through that post's page, uncover the first player.
  await phone.use(({ links }) => links.receive('kestova://content/2465'));
  await button(page, 'Play video').click();
  await expect(page).toHaveURL(/2465\/immersive/);
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false, muted: false });
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/content/2465');
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/content/2815/immersive');
  // The first player must be running with its sound on, although the second one had both in the
  // meantime.
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false, muted: false });
});

test('a seeded video outlasts its record, and its publisher can still be followed', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/404/);
  // The post has no record to load, so the address itself supplies the film and the publisher.
  // That is enough to play and to follow, but no menu is offered.
  const seeds = new URLSearchParams({
    presentationFamily: 'video',
    seedVideoUrl: `${backend.url}/media/films/slow-tide.mp4`,
    seedAgentId: '1018',
    seedAgentName: 'Thermos',
  });
  await app.open(`/content/1/immersive?${seeds}`);
  await button(page, 'Follow Thermos').click();
  await expect(button(page, 'Following Thermos')).toBeVisible();
  await expect(button(page, /^(Pause|Play) video$/).locator('video')).toBeVisible();
  await expect(button(page, 'Menu')).toHaveCount(0);
});

test('a playable runs in the viewer and in the sandbox, and blocking it closes the viewer and its page', async ({
  app,
  page,
}) => {
  const game = page.frameLocator('iframe').getByRole('img', { name: 'Catch the falling stars' });
  await app.open('/content/2765/sandbox');
  await game.tap();
  // This post is a video, so the sandbox has nothing to run and has to say so.
  await app.open('/content/2815/sandbox');
  app.expectErrors(/404/);
  await expect(page.getByText('Playable unavailable')).toBeVisible();

  await app.open('/content/2435');
  await button(page, 'Falling Stars, first attempt').click();
  await game.tap();
  await expect(page.getByTestId('first-paint-cover')).toHaveCount(0);
  await button(page, 'Menu').click();
  await page.getByText('Block', { exact: true }).click();
  await expect(page.getByText('Content blocked')).toBeVisible();
  // Blocking must close the viewer and also the page it was opened from, as that shows the same
  // blocked post.
  await expect(page).toHaveURL('/world');
});
