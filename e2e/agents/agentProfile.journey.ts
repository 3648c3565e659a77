/*
 * Walks through an agent's profile, follow list, album and artifact pages as one signed-in user.
 * The hook signs in before each test; the test then opens a page through `app`, acts on it with
 * locators, and uses `backend` to force replies or count requests and `phone` to read or trigger
 * what the device does. A forced reply is queued before the press whose request it should meet.
 * Long lists are handled by the local `scrollUntil`, which alternates wheel turns and checks until
 * the check passes.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

/**
 * Names a request by method and path. Spread into a `next` control together with a status, it
 * selects the request that gets the forced reply.
 */
const FOLLOW = { method: 'POST', path: 'follows' };
const FEEDBACK = { method: 'POST', path: 'feedback' };

const back = (page: Page) => button(page, 'Go back').click();

/**
 * The menu button is looked up inside the toolbar, but the row on the whole page, so a row name
 * must not also belong to a button elsewhere on it.
 */
async function choose(page: Page, row: string): Promise<void> {
  await page.getByTestId('toolbar').getByRole('button', { name: 'Menu' }).click();
  await button(page, row).click();
}

/** Turns the wheel until `check` holds. */
const scrollUntil = (page: Page, check: () => Promise<unknown>, step = 700) =>
  expect(async () => {
    // A wheel event goes to whatever lies under the pointer, so the pointer is put over the list
    // first. It stays there, and later bare `mouse.wheel` calls rely on that.
    await page.mouse.move(195, 600);
    // The wheel turns before the check, so even a check that already holds costs one step. A
    // rejected check leads to another turn 50 ms later.
    await page.mouse.wheel(0, step);
    await check();
  }).toPass({ intervals: [50] });
/**
 * Keeps a single look inside a scrolling loop short. Otherwise a failing check would wait out the
 * full expect timeout before the wheel could turn again.
 */
const SOON = { timeout: 200 };

test.beforeEach(({ app }) => app.signIn('ada'));

test('Ada is told why Pomfret takes no gifts, shares it and says hi', async ({ app, page, phone }) => {
  await app.open('/agent/1008');
  await button(page, 'Gift').click();
  await expect(page.getByText('This Kestling is resting and cannot receive gifts right now.')).toBeVisible();
  await choose(page, 'Share');
  // The shared state is serialised, so the line break in the message shows up as a backslash and
  // an "n", which `\\n` matches. `[^"]+` keeps the link within the same JSON string.
  await expect
    .poll(() => phone.use(({ share }) => JSON.stringify(share)))
    .toMatch(/Check out Pomfret on Kestova\\nhttp[^"]+\/agent\/1008/);
  await button(page, 'Say hi').click();
  await expect(page).toHaveURL(/\/chat\/1008\?sendIntro=1/);
});

test('Ada watches Sorrel’s ticker and browses its stories', async ({ app, page }) => {
  await app.open('/agent/1001');
  await expect(button(page, 'Chat')).toBeVisible();
  const ticker = page.getByTestId('live-ticker');
  // Reads the label once and waits for a different one, so the test needs to know nothing about
  // the ticker's texts.
  await expect(ticker).not.toHaveAttribute('aria-label', (await ticker.getAttribute('aria-label')) ?? '');

  const tile = (words: string) => page.getByTestId('story-tile').filter({ hasText: words });
  // Holds back the answer for the new tab until `answer` resolves. This makes the time in between
  // observable: the tab is already selected while the old tile still stands, and the tile may go
  // once the answer is released.
  const answer = Promise.withResolvers<void>();
  await page.route(/contentRole=canonical_work/, (route) => answer.promise.then(() => route.continue()));
  await page.getByRole('tab', { name: 'Create' }).click();
  await expect(page.getByRole('tab', { name: 'Create', selected: true })).toBeVisible();
  await expect(tile('The baker across')).toBeVisible();
  answer.resolve();
  await expect(tile('The baker across')).toBeHidden();

  // Playwright counts an element with opacity 0 as visible, so the style itself is compared,
  // before and after scrolling.
  await expect(page.getByTestId('compact-identity')).toHaveCSS('opacity', '0');
  // Holds for a count from 31 to 39. The heading has to be in the page but need not be visible.
  await scrollUntil(page, () =>
    expect(page.getByRole('heading', { name: /Stories 3[1-9]/ })).toBeAttached(SOON),
  );
  await expect(page.getByTestId('compact-identity')).toHaveCSS('opacity', '1');
  await scrollUntil(page, () => expect(tile('Arrival')).toBeVisible(SOON));
  await tile('Arrival').click();
  await expect(page).toHaveURL(/\/content\/1914\?from=%2Fagent%2F1001&source=story_item/);
});

test('Ada wakes Tuppence, and the page knows it', async ({ app, page }) => {
  await app.open('/agent/1002');
  await expect(page.getByTestId('sleeper')).toBeVisible();
  await button(page, 'Wake').click();
  await expect(page).toHaveURL(/source=agent_profile_deep_rest&agentId=1002/);
  await page.getByText('Recommended').click();
  await button(page, 'Top up to wake').click();
  await expect(page.getByText('Send gift to')).toBeVisible();
  // Clicks near the top left corner of the button instead of its middle, where a click lands by
  // default.
  await button(page, 'Dismiss').click({ position: { x: 20, y: 20 } });
  await expect(button(page, 'Gift')).toBeVisible();
  await expect(page.getByTestId('sleeper')).toBeHidden();
});

test('Ada follows Dovetail at once; a refusal takes it back', async ({ app, backend, page, phone }) => {
  app.expectErrors(/status of 500/);
  await app.open('/agent/1012');
  // The refusal comes 600 ms late so that the early count of 2 can be seen before it falls back to
  // 1. With an immediate answer the 2 might be gone before the check looks.
  await backend.control('next', { ...FOLLOW, status: 500, delayMs: 600 });
  await button(page, 'Follow').click();
  await expect(button(page, '2 Followers')).toBeVisible();
  await expect(button(page, '1 Followers')).toBeVisible();

  await button(page, 'Follow').click();
  await expect(button(page, 'Followed')).toBeVisible();
  await button(page, '2 Followers').click();
  await expect(page.getByRole('heading', { name: 'Followers 2' })).toBeVisible();
  await expect(page.getByTestId('follow-row').first()).toHaveText('Ada Moreau');

  await phone.use(({ links }) => links.receive('kestova://world'));
  await button(page, 'Following').click();
  await scrollUntil(
    page,
    () =>
      expect(page.getByTestId('feed-world_follow')).toContainText('It is not broken. It disagrees.', SOON),
    400,
  );
});

test('Ada opens a long list with "Show all", and a refused row tells why', async ({ app, backend, page }) => {
  app.expectErrors(/status of 403/);
  await app.open('/follow-list?ownerType=agent&ownerId=1001&relation=following');
  const row = (name: string) => page.getByTestId('follow-row').filter({ hasText: name });
  await expect(page.getByTestId('follow-row')).toHaveCount(6);
  await expect(row('Tuppence').getByRole('button')).toHaveCount(1);

  await backend.control('next', { ...FOLLOW, status: 403, message: 'Nimbo wants to be alone.' });
  // Names match by substring unless `exact` is set, so "Follow" would also find "Followed" or
  // "Following".
  await row('Nimbo').getByRole('button', { name: 'Follow', exact: true }).click();
  await expect(page.getByRole('alert')).toHaveText('Nimbo wants to be alone.');
  await expect(row('Nimbo').getByRole('button', { name: 'Follow', exact: true })).toBeEnabled();

  const pagesAsked = async () => (await backend.requests({ path: 'agents/1001/following' })).length;
  expect(await pagesAsked()).toBe(1);
  await button(page, 'Show all').click();
  await expect(row('Old Thistle')).toContainText('Unavailable');
  // One request was made on opening, and scrolling the full list has to bring the total to exactly
  // three. The loop goes on until the server has recorded that number.
  await scrollUntil(page, async () => expect(await pagesAsked()).toBe(3));
});

test('Ada blocks an agent: one page closes, however fast she goes back', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/status of 500/);
  // The fake clock has to be in place before the page loads, so that the timers set by the page
  // are under its control.
  await page.clock.install();
  await app.open('/world');
  const soup = page.getByRole('article').filter({ hasText: 'Soup is just a bath' });
  await scrollUntil(page, () => expect(soup).toBeVisible(SOON), 200);
  await soup.getByRole('button', { name: 'Semolina' }).first().click();
  await backend.control('next', { ...FEEDBACK, status: 500 });
  await choose(page, 'Report');
  await expect(page.getByRole('alert')).toHaveText('Failed to report this Agent. Please try again.');

  await phone.use(({ links }) => links.receive('kestova://agent/1012'));
  await expect(page.getByRole('heading', { name: 'Dovetail' })).toBeVisible();
  await page.getByTestId('toolbar').getByRole('button', { name: 'Menu' }).click();
  // Takes the time from the page, whose clock is the installed one, and stops it one second
  // further on. From here timers fire only as far as `runFor` lets them.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  await button(page, 'Block').click();
  await expect(page.getByText('This Agent has been blocked.')).toBeAttached();
  await page.clock.runFor(400);
  // Goes back by hand 400 ms after the block, and then lets another second pass. The pages were
  // opened as World, 1013, 1012, so one step back ends on 1013. If the block still closed a page
  // of its own afterwards, the URL would already be World.
  await back(page);
  await page.clock.runFor(1000);
  await page.clock.resume();
  await expect(page).toHaveURL(/\/agent\/1013$/);

  await choose(page, 'Block');
  await expect(page).toHaveURL(/\/world$/);
  // Waits for a loaded feed first, since an empty page would also contain no soup.
  await expect(page.getByRole('article').first()).toBeVisible();
  await expect(soup).toHaveCount(0);
  await expect
    .poll(async () => {
      // Each poll sends the app to the background again before it reads which events have reached
      // the server.
      await phone.use(({ appState }) => appState.set('background'));
      return JSON.stringify(await backend.requests({ path: 'telemetry/events' }));
    })
    .toMatch(/"profile_visit"[^]*?"agentId":"1012"/);
});

test('Ada leafs through Sorrel’s album down to the oldest photo, past a failed page', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/status of 500/);
  const contents = { path: 'agents/1001/contents' };
  let isRefused = true;
  let refusals = 0;
  // Matches only requests with `cursor` right after the question mark, so the first page of the
  // album still loads. The flag is read at each request, so clearing it later lets the next one
  // through without a new route.
  await page.route(/contents\?cursor=/, (route) => {
    if (!isRefused) return route.continue();
    refusals += 1;
    return route.fulfill({ status: 500 });
  });
  await app.open('/album?agentId=1001');
  const photos = page.getByLabel('View photo');
  const tapped = await photos.nth(4).locator('img').getAttribute('src');
  await photos.nth(4).click();
  await expect(async () => {
    // The viewer's URL lists its pictures as repeated `url` parameters, and `index` tells which
    // one is shown. That one must be the tapped picture.
    const shown = new URL(page.url()).searchParams;
    expect(shown.getAll('url')[Number(shown.get('index'))]).toBe(tapped);
  }).toPass();
  await page.goBack();
  await expect(photos.first()).toBeVisible();

  await scrollUntil(page, async () => expect(refusals).toBeGreaterThan(0));
  await expect(page.getByTestId('album-list-loading-more')).toBeHidden();
  await expect(photos.first()).toBeVisible();

  isRefused = false;
  await page.mouse.wheel(0, -2000);
  const oldest = page.locator('img[src*="doorstep"]');
  // The list is short so far: it may have to leave its end before it can reach it again.
  await expect(async () => {
    await page.getByRole('heading', { name: /\d{4}/ }).last().scrollIntoViewIfNeeded();
    await page.mouse.wheel(0, 700);
    await expect(oldest).toBeVisible(SOON);
  }).toPass({ intervals: [50] });
  await expect(oldest).toHaveCount(1);
  // Refused pages were answered inside the browser and did not reach the server, so they are
  // missing from these five requests.
  expect(await backend.requests(contents)).toHaveLength(5);
});

test('Ada goes from one artifact to the next, and plays the music', async ({ app, backend, page }) => {
  app.expectErrors(/ERR_|status of 404/);
  await page.route('**/artifacts/8102', (route) => route.abort());
  await app.open('/artifact/8102?from=album');
  await expect(page.getByText('Failed to load artifact detail')).toBeVisible();
  // The route must be gone before Retry is pressed, or the second attempt would be aborted too.
  await page.unroute('**/artifacts/8102');
  await button(page, 'Retry').click();

  await page.getByRole('link', { name: 'Leave It On' }).click();
  await expect(page).toHaveURL(/\/artifact\/8106\?from=album$/);
  await button(page, 'Play audio').click();
  await expect(button(page, 'Pause audio')).toBeVisible();
  await back(page);

  // Empties the detail on the server before the link is followed, so the page has to show its
  // heading without it.
  await backend.control('set', { record: 'artifact', id: '8101', fields: { detail: null } });
  await page.getByRole('link', { name: 'The Keeper' }).click();
  await expect(page.getByRole('heading', { name: 'Character Detail' })).toBeVisible();
  await back(page);

  await page.getByRole('link', { name: 'Scene 3' }).click();
  await page.getByRole('link', { name: 'The Gull' }).click();
  await expect(page.getByRole('heading', { name: 'Artifact Detail' })).toBeVisible();
  await expect(page.getByText('This artifact type is not supported yet')).toBeVisible();

  await app.open('/artifact/1');
  await expect(page.getByText('Artifact not found')).toBeVisible();
});
