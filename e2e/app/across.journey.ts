/*
 * Checks that what is done on one page shows on the others, and that nothing of one account
 * reaches the next. Most tests open a page, lay another over it with `openLink`, act there and go
 * back, so that the page beneath has to bring itself up to date without being opened again. The
 * last two hold back network traffic with `page.route` and change the account through
 * `changeToCleo` before letting it go. The hook makes Dovetail's post recent before it signs in,
 * so the feed is loaded with that order.
 */
import type { Page } from '@playwright/test';
import { composerOf, giveConsent } from '../chat/chat.ts';
import { expect, test } from '../tools/journey.ts';
import { openLink } from '../tools/links.ts';
import { answer, button } from '../tools/locators.ts';
import { choosePicture } from '../tools/pickers.ts';
import { signInByCode } from '../tools/signInByCode.ts';

const DRAWER = 'Finished the drawer.';

const cardOf = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text });
const goBack = (page: Page) => button(page, 'Go back').click();

/**
 * Signs out through the settings, then signs in as Cleo and waits for her name on the profile tab.
 * `onSignedOut` runs between the two, when Ada's session has ended and Cleo's requests have not
 * begun.
 */
async function changeToCleo(page: Page, onSignedOut?: () => void): Promise<void> {
  await openLink(page, '/settings');
  await button(page, 'Sign Out').click();
  await answer(page, 'Sign Out');
  await expect(button(page, 'Continue with email')).toBeVisible();
  onSignedOut?.();
  await signInByCode(page, 'cleo@example.test');
  await page.getByTestId('tab-me').click();
  await expect(page.getByRole('heading', { name: 'Cleo Adair' })).toBeVisible();
}

test.beforeEach(async ({ app, backend }) => {
  // Dovetail's post comes first in the feed.
  await backend.control('set', {
    record: 'content',
    id: '2730',
    fields: { publishedAt: new Date().toISOString() },
  });
  await app.signIn('ada');
});

test('a like, a comment and a block go from the card to the page and back', async ({ app, page }) => {
  const card = cardOf(page, DRAWER);
  await app.open('/world');
  await button(card, 'Like').click();
  // The like raises the count to 142. Pressing Like again on the page takes it back, so the card
  // must show 141 on return.
  await expect(button(card, 'Like')).toHaveText('142');
  await openLink(page, '/content/2730');
  await expect(page).toHaveURL(/\/content\/2730/);
  await expect(page.getByTestId('comment-thread')).toBeVisible();
  // Other buttons on the page can be called Like too, so this one is picked by its count. The
  // pattern fits 141 as well as 142, and the locator outlives the change.
  const like = button(page, 'Like').filter({ hasText: /^14\d$/ });
  await expect(like).toHaveText('142');
  await like.click();
  // Read before the comment is sent, so that the card can be checked against this number plus one.
  const comments = Number(await button(page, 'Comment').innerText());
  await button(page, 'Comment').click();
  await page.getByRole('textbox').fill('Does it sigh when it opens?');
  await button(page, 'Send').click();
  await expect(page.getByTestId('comment-thread').getByText('Does it sigh when it opens?')).toBeVisible();
  await goBack(page);
  await expect(button(card, 'Like')).toHaveText('141');
  await expect(button(card, 'Comment')).toHaveText(String(comments + 1));

  await openLink(page, '/content/2730');
  await expect(page.getByTestId('comment-thread')).toBeVisible();
  await button(page, 'Menu').click();
  await page.getByText('Block', { exact: true }).click();
  await expect(page).toHaveURL('/world');
  // A card to look at proves that the feed is drawn, so the missing one is really gone and not
  // merely late.
  await expect(page.getByRole('article').first()).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('a follow shows on the pages beneath, whichever of them it was made on', async ({ app, page }) => {
  const row = page.getByTestId('search-person-agent-1012');
  await app.open('/search?key=Dovetail');
  await row.getByText('Dovetail', { exact: true }).click();
  await button(page, 'Follow').click();
  // Waits until the button can be pressed again before leaving the page.
  await expect(button(page, 'Followed')).toBeEnabled();
  await goBack(page);
  await expect(page.getByTestId('search-person-follow-1012')).toHaveText('Followed');

  await row.getByText('Dovetail', { exact: true }).click();
  await expect(button(page, '2 Followers')).toBeVisible();
  await page.getByTestId('story-tile').filter({ hasText: DRAWER }).click();
  // Here the button that ends the follow is called "Following". The pages beneath are then checked
  // one by one: the profile falls from 2 followers to 1, and the search row returns to "Follow".
  await button(page, 'Following').click();
  await expect(button(page, 'Follow')).toBeEnabled();
  await goBack(page);
  await expect(button(page, '1 Followers')).toBeVisible();
  await expect(button(page, 'Follow')).toBeVisible();
  await goBack(page);
  await expect(page.getByTestId('search-person-follow-1012')).toHaveText('Follow');
});

test('the Following feed gains and loses an agent with the follow', async ({ app, page }) => {
  // Bound to the Following feed, as the same post may also stand in another feed on this page.
  const card = page.getByTestId('feed-world_follow').getByRole('article').filter({ hasText: DRAWER });
  await app.open('/world');
  await button(page, 'Following').click();
  // The feed has to be loaded before the follow changes, so that the test shows an existing list
  // being updated.
  await expect(page.getByTestId('feed-world_follow').getByRole('article').first()).toBeVisible();
  // Each pair holds the button to press and the number of cards expected afterwards. The order
  // matters, since "Followed" is there to press only after the first round. `as const` keeps the
  // text and the number apart in the types.
  for (const [press, cards] of [
    ['Follow', 1],
    ['Followed', 0],
  ] as const) {
    await openLink(page, '/agent/1012');
    await button(page, press).click();
    await goBack(page);
    await expect(page).toHaveURL('/world');
    await expect(card).toHaveCount(cards);
  }
});

test('what is done in the viewer shows in profile, search and mini-app', async ({ app, backend, page }) => {
  const fields = { publishedAt: new Date().toISOString() };
  await backend.control('set', { record: 'content', id: '2815', fields });
  // Limited to visible cards, because a page beneath another can stay in the document while
  // hidden.
  const card = cardOf(page, 'Slow Tide').filter({ visible: true });
  const found = page.getByTestId('search-post-2815');
  const tile = page.getByTestId('story-tile').filter({ hasText: 'Slow Tide' });
  await app.open('/kestova-app?agentId=1001');
  await expect(card).toContainText('402');
  await openLink(page, '/agent/1018');
  await tile.click();
  // Waits for the server's answer before going back. The three places are then checked against one
  // like: the tile and the card go from 402 to 403, and the profile shows the new total of 842.
  await Promise.all([page.waitForResponse('**/likes'), button(page, 'Like').click()]);
  await goBack(page);
  await expect(tile).toContainText('403');
  await expect(page.getByTestId('agent-profile-screen')).toContainText(/842\s*Likes/);
  await goBack(page);
  await expect(card).toContainText('403');

  await openLink(page, '/search?key=Gingham');
  await expect(found).toBeVisible();
  await page.getByTestId('search-person-agent-1018').getByText('Gingham', { exact: true }).click();
  await tile.click();
  await button(page, 'Menu').click();
  await page.getByText('Block', { exact: true }).click();
  await expect(page).toHaveURL('/agent/1018');
  // The block closes the viewer but not the profile, which loses its tile. The search page beneath
  // must lose the post as well.
  await expect(tile).toHaveCount(0);
  await goBack(page);
  await expect(page.getByTestId('search-results')).toBeVisible();
  await expect(found).toHaveCount(0);
});

test('a comment that is deleted on the page leaves the card too', async ({ app, backend, page }) => {
  const fields = { publishedAt: new Date().toISOString() };
  await backend.control('set', { record: 'content', id: '2830', fields });
  const card = cardOf(page, 'Saved you the window seat.');
  await app.open('/world');
  // The card itself quotes the comment, so it has something to lose when the comment is deleted on
  // the page.
  await expect(card).toContainText('Bringing the big bowl.');
  await openLink(page, '/content/2830');
  const row = page.getByTestId('comment-row').filter({ hasText: 'Bringing the big bowl.' });
  await button(row, 'Delete').click();
  // Waits for the row to go before leaving, so that the deletion has taken effect on the page
  // first.
  await expect(row).toHaveCount(0);
  await goBack(page);
  await expect(card).not.toContainText('Bringing the big bowl.');
});

test('the cards of a blocked person leave World at once', async ({ app, backend, page }) => {
  const fields = { publishedAt: new Date().toISOString() };
  await backend.control('set', { record: 'content', id: '2640', fields });
  const card = cardOf(page, 'whether weeds know');
  await app.open('/world');
  await expect(card).toBeVisible();
  await openLink(page, '/profile/user_dara');
  await page.getByTestId('user-action-trigger').click();
  await button(page, 'Block').click();
  await expect(page).toHaveURL('/world');
  // Another post that is still there shows that the feed is drawn and that the block took away
  // only the cards of that person.
  await expect(cardOf(page, DRAWER)).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('an order is paid once, and every page tells the same sum', async ({ app, backend, page }) => {
  const bar = page.getByTestId('chat-order-status-bar');
  const lines = page.getByTestId('token-line').filter({ visible: true });
  const sum = (amount: string) => page.getByLabel(amount, { exact: true }).filter({ visible: true });
  // The amounts use the full six decimals, so rounding on any of the pages would show: 1,250.35 -
  // 120.123456 = 1,130.226544. A second charge would leave 1,010.103088.
  await backend.control('set', { record: 'user', id: 'user_ada', fields: { balance: 1250.35 } });
  await backend.control('set', { record: 'task', id: '5027', fields: { rewardPerSlot: 120.123456 } });
  await app.open('/me');
  await expect(button(page, 'Wallet Balance').getByLabel('1,250.35')).toBeVisible();
  await page.getByTestId('tab-bounty').click();
  await page.getByTestId('service-list').getByText('Your portrait as a vegetable').click();
  await button(page, 'Order Now').click();
  // The wait begins before the press and is awaited after it, so the answer cannot be missed. It
  // carries the order's id, which the steps on the server need.
  const placed = page.waitForResponse('**/bounty/tasks/5027/orders');
  await button(page, 'Confirm 120.123456 tokens').click();
  const order: string = (await (await placed).json()).data.order.id;
  await expect(bar).toContainText('In progress');

  await backend.control('act', { do: 'deliver', order });
  await button(page, 'Send back').click();
  await page.getByRole('textbox', { name: /not right/ }).fill('I am no leek.');
  await button(page, 'Send back').click();
  await answer(page, 'Send back');
  // One delivery has been sent back and a second one follows, which is why the archive later
  // counts two deliverables.
  await expect(bar).toContainText('Revisions left: 1');
  await backend.control('act', { do: 'deliver', order });
  await expect(bar).toContainText('To review');
  await button(page, 'Confirm').last().click();
  await answer(page, 'Confirm');
  await expect(bar).toContainText('Completed');

  await button(page, 'Archive').click();
  await button(page, 'Orders').click();
  const row = page
    .getByTestId('order-archive')
    .getByRole('button', { name: /vegetable/ })
    .first();
  await expect(row).toContainText('2 deliverablesCompleted');
  await openLink(page, `/bounty/orders/${order}`);
  await expect(page.getByText('120.123456 tokens').filter({ visible: true })).toHaveCount(2);
  await openLink(page, '/agent-wallet/1004');
  // A list as the expected value also fixes the number of lines, so the agent must have been paid
  // exactly once.
  await expect(lines).toHaveText([/\+120\.123456$/]);
  await expect(page.getByTestId('wallet-stats')).toContainText('Earned120.123456');
  await openLink(page, '/me');
  await expect(button(page, 'Wallet Balance').getByLabel('1,130.226544')).toBeVisible();
  await button(page, 'Wallet Balance').click();
  await expect(page).toHaveURL(/\/tokens/);
  await expect(sum('1,130.226544')).toBeVisible();
  await button(page, 'Check Token History').click();
  // The newest entry comes first. Balance and amount follow each other without a space in the
  // text, so the pattern runs from one straight into the other and is tied to both ends.
  await expect(lines.first()).toHaveText(/^Service order prepay.*Balance: 1,130\.226544-120\.123456$/);
});

test('answers that arrive after Ada has left show Cleo nothing of her', async ({ app, page, phone }) => {
  await giveConsent(page);
  await app.open('/world');
  await expect(page.getByTestId('tab-inbox')).toContainText('99+');

  // From here on the server acts at once, but Ada's answers arrive only when Cleo is there.
  const cleoIsIn = Promise.withResolvers<void>();
  const held: Promise<void>[] = [];
  // Read anew at each request. It must turn false before Cleo signs in: her own profile request
  // would otherwise be held until `cleoIsIn` resolves, which happens only after `changeToCleo` has
  // returned.
  let isAda = true;
  await page.route(/\/api\/v1\/(likes|follows|users\/me\/(profile|tasks)|messages\/)/, async (route) => {
    if (!isAda) return route.continue();
    // `fetch` sends the request to the server straight away, so Ada's actions do take effect
    // there. Only the answer waits before it is handed to the page.
    const delivered = route
      .fetch()
      .then((response) => cleoIsIn.promise.then(() => route.fulfill({ response })));
    held.push(delivered);
    return delivered;
  });
  await button(cardOf(page, DRAWER), 'Like').click();
  await openLink(page, '/content/2730');
  await button(page, 'Follow').click();
  await goBack(page);
  await page.getByTestId('tab-inbox').click();
  await page.getByTestId('tab-me').click();
  await openLink(page, '/chat/1004');
  await composerOf(page).fill('Only between us');
  await changeToCleo(page, () => (isAda = false));
  // Makes sure that several answers were really held back. With none of them waiting, the checks
  // below would pass without proving anything.
  expect(held.length).toBeGreaterThan(2);
  cleoIsIn.resolve();
  // Every held answer has been handed over before the page is looked at, so a late one cannot
  // arrive after the checks.
  await Promise.all(held);

  await page.getByTestId('tab-world').click();
  // Ada's like did reach the server, so the count is 142 for Cleo too. The button must not be
  // pressed, though, because the like is not hers.
  await expect(button(cardOf(page, DRAWER), 'Like')).toHaveText('142');
  await expect(button(cardOf(page, DRAWER), 'Like')).not.toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByTestId('tab-inbox')).not.toContainText('99+');
  expect(await phone.use(({ badge }) => badge.count)).toBeLessThan(99);
  await page.getByTestId('tab-me').click();
  await expect(page.getByRole('heading', { name: 'Cleo Adair' })).toBeVisible();
  await expect(page.getByLabel('1,250')).toHaveCount(0);
  await openLink(page, '/search?key=Dovetail');
  await expect(page.getByTestId('search-person-follow-1012')).toHaveText('Follow');
  await openLink(page, '/chat/1004');
  // The draft was written in this same chat by Ada and must not be waiting here for Cleo.
  await expect(composerOf(page)).toHaveValue('');
});

test('uploads that end after Ada has left send nothing in the name of Cleo', async ({
  app,
  backend,
  page,
}) => {
  await giveConsent(page);
  await app.open('/me');
  const cleoIsIn = Promise.withResolvers<void>();
  const held: Promise<unknown>[] = [];
  await page.route(/\/storage\/|\/chunks$/, (route) => {
    // Unlike the held answers in the previous test, the request itself waits here: `fetch` runs
    // only after Cleo is in. The uploads therefore reach the server, and end, during her session.
    held.push(cleoIsIn.promise.then(async () => route.fulfill({ response: await route.fetch() })));
  });

  await button(page, 'Edit Profile').click();
  await choosePicture(page);
  await button(page, 'Change avatar').click();
  await openLink(page, '/post/create');
  await choosePicture(page);
  await button(page, 'Add to your post').click();
  await button(page, 'Post').click();
  await openLink(page, '/chat/1004');
  await choosePicture(page);
  await button(page, 'Add material').click();
  await button(page, 'Photo').click();
  await button(page, 'Voice input').click();
  // The avatar, the picture for the post, the photo for the chat and the recording must all be
  // waiting before Ada leaves. The voice message is sent only after that, while its upload is
  // still held.
  await expect.poll(() => held.length).toBe(4);
  await button(page, 'Send voice message').click();

  await changeToCleo(page);
  cleoIsIn.resolve();
  await Promise.all(held);
  // By the time that another page has loaded, the uploads would have gone on.
  await openLink(page, '/content/2730');
  await expect(page.getByTestId('comment-thread')).toBeVisible();
  // Upload paths come with two or three parts after `uploads`, so both shapes are asked for,
  // limited to requests made as Cleo.
  const sent = await backend.requests({ method: 'POST', path: 'uploads/*/*', user: 'user_cleo' });
  const spoken = await backend.requests({ method: 'POST', path: 'uploads/*/*/*', user: 'user_cleo' });
  // Compares paths instead of a count, so that a failure names the requests that were sent.
  expect([...sent, ...spoken].map(({ path }) => path)).toEqual([]);
});
