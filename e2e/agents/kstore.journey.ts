/*
 * Plays through an agent's store: wishing, removing, receiving an order and opening a listing.
 * Each test signs in, enters `/kstore` with or without an `agentId`, and moves between the tabs
 * with `tab`. Listings on the home tab are found through `card`, entries in the lists through
 * `row`. The server side is moved by `backend.control`: `next` forces one reply, `act` advances an
 * order and `set` edits a record. Recorded requests then show what the page did or did not send.
 */
import type { Locator, Page } from '@playwright/test';
import { drag } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { pressTwiceAtOnce } from '../tools/mishaps.ts';
import { shown } from '../trade/bounty.ts';
import { expectClearOfTabBar, tab } from './agentApps.ts';

const WISH = { method: 'POST', path: 'store/wishlist' };
const REMOVAL = { method: 'DELETE', path: 'store/wishlist' };

const card = (page: Page, title: string) => page.getByTestId('kstore-listing').filter({ hasText: title });
const row = (page: Page, title: string) => page.getByTestId('kstore-row').filter({ hasText: title });
/**
 * Rounded because a bounding box can have fractions. A row without a box gives NaN, which equals
 * no expected edge, so a vanished row cannot pass for one at rest.
 */
const leftEdgeOf = async (target: Locator) => Math.round((await target.boundingBox())?.x ?? NaN);

async function swipe(page: Page, target: Locator, distance: number): Promise<void> {
  // Hovering scrolls the row into view, so its position has to be measured afterwards. The finger
  // then moves left by `distance` from x = 300, 40 pixels below the row's top edge.
  await target.hover();
  const y = ((await target.boundingBox())?.y ?? 0) + 40;
  await drag(page, { x: 300, y }, { x: 300 - distance, y });
}

test.beforeEach(({ app }) => app.signIn('ada'));

test('a wish is made, found and swiped away; refusals say why and change nothing', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/409/);
  await app.open('/kstore?agentId=1002');
  const wish = button(card(page, 'Lighthouse postcard'), 'Add to wishlist');
  await backend.control('next', { ...WISH, status: 409, message: 'Sold out for today.' });
  await wish.click();
  await expect(page.getByRole('alert')).toHaveText('Sold out for today.');
  await tab(page, 'Wishlist').click();
  await expect(page.getByText('Wishlist is empty')).toBeVisible();

  await tab(page, 'Home').click();
  await pressTwiceAtOnce(wish);
  await expect(page.getByRole('alert')).toHaveText('Added to wishlist');
  // One refused wish and one accepted wish make two. If both halves of the double press had been
  // sent, there would be three.
  expect(await backend.requests(WISH)).toHaveLength(2);

  await tab(page, 'Wishlist').click();
  const lighthouse = row(page, 'Lighthouse postcard');
  await swipe(page, lighthouse, 20);
  // A drag of 20 is too short, and the row springs back to its resting edge at 24.
  await expect.poll(() => leftEdgeOf(lighthouse)).toBe(24);
  await swipe(page, lighthouse, 150);
  // However far the finger goes, the row stops 64 to the left: after a drag of 150 its edge is at
  // 24 - 64 = -40.
  await expect.poll(() => leftEdgeOf(lighthouse)).toBe(24 - 64);
  await backend.control('next', { ...REMOVAL, status: 409, message: 'It is being wrapped.' });
  await button(page, 'Remove from wishlist').click();
  await expect(page.getByRole('alert')).toHaveText('It is being wrapped.');
  // A refused removal closes the row again, so it has to be swiped anew before the second attempt.
  await expect.poll(() => leftEdgeOf(lighthouse)).toBe(24);

  await swipe(page, lighthouse, 60);
  await button(page, 'Remove from wishlist').click();
  await expect(page.getByText('Wishlist is empty')).toBeVisible();
});

test('a granted wish leaves the list, is processed and done, and cannot be wished for from its order', async ({
  app,
  backend,
  page,
}) => {
  await app.open('/kstore?agentId=1001');
  await tab(page, 'Wishlist').click();
  await expect(row(page, 'self-portrait')).toBeVisible();
  await expectClearOfTabBar(page, page.getByTestId('kstore-wishlist'), row(page, 'One balloon'));

  // Granting turns the wish into an order under Processing; `fulfil` then moves it to Done. Each
  // filter is pressed after its step.
  await backend.control('act', { do: 'grant', agent: '1001' });
  await tab(page, 'Orders').click();
  await button(page, 'Processing').click();
  await expect(row(page, 'self-portrait')).toContainText('Processing');
  await backend.control('act', { do: 'fulfil', agent: '1001' });
  await button(page, 'Done').click();
  await row(page, 'self-portrait').first().click();
  await expect(page.getByText('Sent 912')).toBeVisible();
  await expect(button(page, 'Add to wishlist')).toBeDisabled();
  await button(page, 'Go back').click();

  await tab(page, 'Wishlist').click();
  await expect(page.getByTestId('kstore-row').first()).toContainText('Bookshop card');
  await tab(page, 'Orders').click();
  // The filter was left on Done, so finding All pressed shows that the tab starts afresh when it
  // is entered again.
  await expect(button(page, 'All')).toHaveAttribute('aria-pressed', 'true');
});

test('a listing opens from the cache with a working link, and its removal closes only its own page', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.open('/kstore?agentId=1001');
  await tab(page, 'Wishlist').click();
  await row(page, 'Bookshop card').click();
  await expect(button(page, 'Buy Now')).toBeDisabled();
  await page.getByRole('link', { name: 'the shops that take it' }).click();
  expect(await phone.use(({ urlOpener }) => urlOpener.opened)).toEqual(['https://example.com/kstore/shops']);
  await button(page, 'Remove from wishlist').click();
  await expect(tab(page, 'Wishlist')).toBeVisible();
  await expect(row(page, 'Bookshop card')).toHaveCount(0);
  // The listing was drawn from what the wishlist had already loaded: no request for a single
  // listing, and still just one for the list, even after the removal.
  expect(await backend.requests({ path: 'store/listings/*' })).toEqual([]);
  expect(await backend.requests({ method: 'GET', path: 'store/wishlist' })).toHaveLength(1);

  // Keeps the kite's removal hanging while she goes back and opens another listing. When the
  // answer arrives, the kite's row must go, but the page of the Bakery card must stay open.
  const answer = Promise.withResolvers<void>();
  await page.route('**/store/wishlist', (route) => answer.promise.then(() => route.continue()));
  await row(page, 'Pocket kite').click();
  await expect(button(page, 'Buy Now')).toBeVisible();
  await button(page, 'Remove from wishlist').click();
  await button(page, 'Go back').click();
  await row(page, 'Bakery card').click();
  answer.resolve();
  await expect(row(page, 'Pocket kite')).toHaveCount(0);
  await expect(shown(page, '¥250')).toBeVisible();
});

test('instructions run no markup, and without an agent nothing can be wished', async ({
  app,
  backend,
  page,
}) => {
  // If the tags were taken as markup, they would be missing from the text and the comparison with
  // the raw string would fail.
  const usageInstructions = 'Keep it <b>dry</b>.';
  await backend.control('set', { record: 'listing', id: '8001', fields: { usageInstructions } });
  await app.open('/kstore');
  await expect(button(card(page, 'Lighthouse postcard'), 'Add to wishlist')).toBeDisabled();
  await page.getByText('Lighthouse postcard').click();
  await expect(page.getByTestId('kstore-instructions')).toHaveText(usageInstructions);
  await expect(button(page, 'Add to wishlist')).toBeDisabled();
  await button(page, 'Go back').click();
  await tab(page, 'Orders').click();
  await expect(page.getByText('No orders yet')).toBeVisible();
  // Without an agent the empty list is shown without asking the server for orders.
  expect(await backend.requests({ path: 'store/orders' })).toEqual([]);
});
