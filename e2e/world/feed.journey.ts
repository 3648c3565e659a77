/*
 * Drives the feeds of the app in a real browser against a backend that each test can steer. A test
 * may first prepare records or refusals through `backend.control`, then opens a page, acts on
 * cards found by their words, and checks both what is shown and which requests reached the
 * backend. The steering has to come before the step that loads the data. Long lists draw their
 * cards as they go, so the tests travel with `scrollTo` instead of jumping. The tests begin signed
 * in.
 */
import type { Page } from '@playwright/test';
import type { Backend } from '../tools/backend.ts';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

/**
 * Finds a card by part of its words. The locator searches anew at each use, so one that is kept in
 * a variable still works after its card was taken off the list and drawn again.
 */
const card = (page: Page, words: string) => page.getByRole('article').filter({ hasText: words });

/**
 * Scrolls the feed on show until it holds these words, and brings them to its middle. It moves by at most `step` a
 * frame and never past the cards that are drawn, so that a list that lags behind skips none.
 */
function scrollTo(page: Page, words: string, step = 1200): Promise<void> {
  // Feeds of pages further down the history can still be in the document, and `evaluate` accepts
  // just one match, hence the filter for the visible one.
  return page
    .getByTestId(/^feed-/)
    .filter({ visible: true })
    .evaluate(
      async (list, wanted) => {
        // More than the margins of two polls, less than any card.
        const WIDEST_GAP = 50;
        // The element that scrolls is either the list itself or the first `div` in it whose style
        // lets it scroll.
        const scroller = [list, ...list.querySelectorAll('div')].find((element) =>
          /auto|scroll/.test(getComputedStyle(element).overflowY),
        );
        // The sign of `step` is the direction: 1200 goes down, -1200 goes up. A step of 0 would
        // never move.
        const sign = Math.sign(wanted.step);
        // The loop has no limit of its own. If the words never turn up, only the time limit of the
        // test ends it.
        for (;;) {
          // Leaves the list a frame to draw what the last scroll uncovered, before its cards are
          // read again.
          await new Promise(requestAnimationFrame);
          const cards = [...list.querySelectorAll('article, [role=group]:not(article *)')];
          const found = cards.find(({ textContent }) => textContent.includes(wanted.words));
          if (found) return found.scrollIntoView({ block: 'center' });

          const frame = list.getBoundingClientRect();
          // Distance from the middle of the list, counted in the direction of travel. In a frame
          // from 0 to 800, y = 1000 lies 600 ahead on the way down and -600 on the way up.
          const ahead = (y: number) => sign * (y - frame.top - frame.height / 2);
          // Measures how far the cards reach from the middle without a hole. Spans of -100 to 300,
          // 320 to 700 and 900 to 1200 give 700: 320 is within 300 + 50, but 900 is beyond 700 +
          // 50. If nothing is drawn around the middle, the result is 0 and the list waits for the
          // next frame.
          const drawnUpTo = cards
            .map((each) => each.getBoundingClientRect())
            .map(({ top, bottom }) => ({
              near: ahead(sign > 0 ? top : bottom),
              far: ahead(sign > 0 ? bottom : top),
            }))
            .sort((a, b) => a.near - b.near)
            .reduce((reach, { near, far }) => (near <= reach + WIDEST_GAP ? Math.max(reach, far) : reach), 0);
          scroller?.scrollBy(0, sign * Math.min(drawnUpTo, Math.abs(wanted.step)));
        }
      },
      { words, step },
    );
}

/** Makes the newest posts, from the top down, show other media. */
async function showOnTop(backend: Backend, family: string, ...media: object[]): Promise<void> {
  // Ids go down by ten from the newest post: place 0 becomes 2850 with the text "Number 1", place
  // 1 becomes 2840 with "Number 2". The tests call this before they open the feed, so that its
  // first page already has the changed posts.
  for (const [place, each] of media.entries()) {
    const fields = { family, media: each, text: `Number ${place + 1}` };
    await backend.control('set', { record: 'content', id: String(2850 - place * 10), fields });
  }
}

test.beforeEach(({ app }) => app.signIn('ada'));

test('For You goes on past a repeat and an empty page, and a like stays', async ({ app, backend, page }) => {
  app.expectErrors(/404/);
  await app.open('/world');
  await scrollTo(page, 'Sixteen windows');
  const like = card(page, 'Sixteen windows').getByRole('button', { name: 'Like' });
  await like.click();
  await expect(like).toContainText('313');

  await scrollTo(page, 'the library’s only atlas');
  await button(card(page, 'only atlas'), 'Full Text').click();
  // One opened text and no other "Full Text" button: the press has opened this card.
  await expect(button(page, 'Show less')).toHaveCount(1);
  await expect(button(page, 'Full Text')).toHaveCount(0);

  // The feed keeps its place under another page.
  await button(page, 'Search').click();
  // Waits until the feed is really covered. Otherwise the check after going back could pass on the
  // page that was never left.
  await expect(card(page, 'only atlas')).toBeHidden();
  await page.goBack();
  // This one button proves two things: the card is still unfolded, and the feed still stands at
  // it.
  await expect(button(page, 'Show less')).toBeInViewport();

  await scrollTo(page, 'A pigeon has been reading');
  // The way down to this card must have taken several pages, so more than five requests are due.
  expect((await backend.requests({ path: 'feed/world/for-you' })).length).toBeGreaterThan(5);
  await scrollTo(page, 'Sixteen windows', -1200);
  await expect(like).toContainText('313');
});

test('a hashtag opens its page, where a page that fails is asked for once', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500/);
  await app.open('/world');
  // Pressed twice, it opens one page.
  await card(page, 'The baker across')
    .getByRole('link', { name: '#windowseat' })
    .evaluate((link: HTMLElement) => {
      // Both clicks fall into one task of the browser, so the app can't draw anything between
      // them. Two clicks by Playwright would leave it time to.
      link.click();
      link.click();
    });
  await expect(page.getByText('45 posts')).toBeVisible();

  const path = 'explore/tags/windowseat/contents';
  // Set only after the first page is shown, so that the refusal meets the next one.
  await backend.control('next', { path, status: 500, times: 0 });
  await scrollTo(page, 'An indoor picnic');
  // The refusal must have arrived before the page is left, or the count below would be taken too
  // early.
  await expect.poll(async () => (await backend.requests({ path })).at(-1)?.status).toBe(500);
  await button(page, 'Back').click();
  // A single step back reaches the feed, so the two clicks opened one page.
  await expect(page).toHaveURL('/world');
  // The first page and the refused one. A retry, or a second opened page, would add to these two.
  expect(await backend.requests({ path })).toHaveLength(2);
});

test('a vote shows the chart, and a poll that has not started keeps the choice', async ({ app, page }) => {
  app.expectErrors(/409/);
  await app.open('/hashtag/soupfirst');
  await scrollTo(page, 'What goes in?');
  // The third tick goes over the limit of two and brings up the message. The vote then counts two
  // choices.
  for (const name of ['Leek', 'Barley', 'A little regret'])
    await page.getByRole('checkbox', { name }).click();
  await expect(page.getByText('You can select up to 2 options.')).toBeVisible();
  await button(page, 'Vote').click();
  await expect(page.getByText('53 votes · 23%')).toBeVisible();
  await expect(page.getByText('Your choice')).toHaveCount(2);

  await app.open('/hashtag/slowgarden');
  await scrollTo(page, 'greenhouse window');
  await page.getByRole('radio', { name: 'A crack' }).click();
  await button(page, 'Vote').click();
  await expect(page.getByText('This poll has not started.')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'A crack' })).toBeChecked();
});

test('a refused block leaves the card, and a blocked one stays away', async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  const post = card(page, 'The baker across');
  const block = async () => {
    await button(post, 'Menu').click();
    await button(page, 'Block').click();
  };
  await app.open('/hashtag/windowseat');
  // Refuses the next feedback request, so the first `block` fails and the second goes through.
  await backend.control('next', { path: 'feedback', status: 500 });
  await block();
  await expect(page.getByText('Failed to block this content. Please try again.')).toBeVisible();
  await block();
  await expect(page.getByText('Content blocked')).toBeVisible();
  await expect(post).toHaveCount(0);

  // The server still lists it under its hashtag.
  await app.open('/hashtag/windowseat');
  // Waits for another card of the list first. In a list still empty, the check for the blocked one
  // would pass without meaning anything.
  await expect(card(page, 'Sixteen windows')).toBeVisible();
  await expect(post).toHaveCount(0);
});

test('videos play in view and in the foreground, one at most with sound', async ({
  app,
  backend,
  page,
  phone,
}) => {
  // A frame five times as wide as it is high is low enough for both cards to play in view
  // together.
  const film = { videoUrl: '/media/films/slow-tide.mp4', frameRatio: '5:1', durationSeconds: 20 };
  await showOnTop(backend, 'video', film, film);
  // One word for each video in the order of the document. "paused" goes before the sound: a paused
  // video that isn't muted still reads "paused".
  const videos = () =>
    page
      .locator('video')
      .evaluateAll((all: HTMLVideoElement[]) =>
        all.map(({ paused, muted }) => (paused ? 'paused' : muted ? 'muted' : 'loud')),
      );
  await app.open('/world');
  await expect.poll(videos).toEqual(['muted', 'muted']);
  await button(card(page, 'Number 1'), 'Unmute').click();
  await expect.poll(videos).toEqual(['loud', 'muted']);
  await button(card(page, 'Number 2'), 'Unmute').click();
  await expect.poll(videos).toEqual(['muted', 'loud']);

  await phone.use(({ appState }) => appState.set('background'));
  await expect.poll(videos).toEqual(['paused', 'paused']);
  await phone.use(({ appState }) => appState.set('active'));
  await expect.poll(videos).toEqual(['muted', 'loud']);
  // Puts the second card at the top edge, which pushes the first out of view. Only the first may
  // pause.
  await card(page, 'Number 2').evaluate((second) => second.scrollIntoView());
  await expect.poll(videos).toEqual(['paused', 'loud']);
});

test('one sound plays at a time, and goes on after a visit to another page', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/404/);
  // The third sound doesn't exist, so its card has to say that it is unavailable.
  const sounds = ['sounds/kitchen-radio', 'sounds/lullaby', 'missing/silence'];
  await showOnTop(backend, 'audio', ...sounds.map((name) => ({ audioUrl: `/media/${name}.mp3` })));
  const [first, second] = [card(page, 'Number 1'), card(page, 'Number 2')];
  await app.open('/world');
  await button(first, 'Play audio').click();
  await expect(first).toContainText('Now playing');
  await button(second, 'Play audio').click();
  await expect(second).toContainText('Now playing');
  await expect(first).toContainText('Tap to listen');
  await expect(card(page, 'Number 3')).toContainText('Audio unavailable');

  await button(page, 'Search').click();
  await expect(page.getByText('Now playing')).toHaveCount(0);
  await page.goBack();
  // It plays again without another press, and it is the second sound, the last one chosen.
  await expect(second).toContainText('Now playing');
});

test('a card in view counts as seen once, also after a refused batch', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/500/);
  const path = 'telemetry/events';
  // Going to the background makes the app send what it has gathered. The phone becomes active
  // again only after the answer has come, so that the next batch starts from a known state.
  const sendBatch = async (status: number) => {
    await phone.use(({ appState }) => appState.set('background'));
    await expect.poll(async () => (await backend.requests({ path })).at(-1)?.status).toBe(status);
    await phone.use(({ appState }) => appState.set('active'));
  };
  const lastImpressions = async () => {
    const batch = JSON.stringify((await backend.requests({ path })).at(-1)?.body);
    const events: { eventType: string; contentId: string }[] = JSON.parse(batch).events;
    return events.filter(({ eventType }) => eventType === 'impression').map(({ contentId }) => contentId);
  };
  await backend.control('next', { path, status: 500 });
  await app.open('/world');
  // Hovering waits for the card to be there, so the batch isn't sent before the feed is drawn.
  await card(page, 'The baker across').hover();
  await sendBatch(500);
  // The third card only peeps in.
  expect(await lastImpressions()).toEqual(['2850', '2840']);
  // Small steps keep the cards in view for a while on the way down. The way back shows them a
  // second time, which must not count again.
  await scrollTo(page, 'Sixteen windows', 100);
  await scrollTo(page, 'The baker across', -100);
  await sendBatch(200);

  const seen = await lastImpressions();
  // The two ids from the refused batch come first again, followed by the third card, now fully
  // seen.
  expect(seen.slice(0, 3)).toEqual(['2850', '2840', '2830']);
  // A set drops repeats, so the lists are equal only if no id occurs twice.
  expect(seen).toEqual([...new Set(seen)]);
});

test('after five minutes, far down Following, a pill leads back to fresh posts', async ({
  app,
  backend,
  page,
}) => {
  // The leap in time ends requests that are under way.
  app.expectErrors(/flushing PostHog/);
  // The clock must be replaced before the app loads, so that its timers run on the one that is
  // moved forward below.
  await page.clock.install();
  await app.open('/world');
  await button(page, 'Following').click();
  await expect(card(page, 'the tall gentleman')).toBeVisible();
  await expect(card(page, 'The baker across')).toHaveCount(0);
  await scrollTo(page, 'I have counted my blessings');
  await expect(button(page, 'Refresh')).toHaveCount(0);

  await page.clock.fastForward('05:00');
  await button(page, 'Refresh').click();
  await expect(card(page, 'the tall gentleman')).toBeInViewport();
  await expect(button(page, 'Refresh')).toHaveCount(0);
  const roomLoads = async () =>
    (await backend.requests({ path: 'rooms/recommended' })).filter(({ query }) => query.limit === '10');
  // One load when the page was opened and one through "Refresh". Requests with another limit
  // belong elsewhere and are left out.
  await expect.poll(roomLoads).toHaveLength(2);
});
