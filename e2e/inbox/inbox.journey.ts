/*
 * Checks the inbox and its notification lists against a scripted backend: unread counts, live
 * arrivals, reading, follows, likes, and what happens when answers fail, come late or the
 * connection drops. `act` makes something happen on the server and lets it reach the page, `next`
 * shapes the coming answer to a path, and the list of received requests shows what the page has
 * really sent. Delays are chosen so that a wrong intermediate state would be on the screen long
 * enough to be caught. Notifications are kept by scope, one for the user and one for each agent,
 * and several tests switch between these tabs.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

const conversation = (page: Page, name: string) =>
  page.getByTestId('inbox-conversations').getByRole('button', { name });
/** A notification of the scope that shows, by its words. */
const row = (page: Page, words: RegExp) =>
  page.getByTestId(/^message-item-\d+$/).filter({ has: page.getByRole('button', { name: words }) });
/**
 * Scrolls inside the page, where the browser clamps the distance: 5000 ends at the last loaded
 * row, -5000 at the first.
 */
const scrollBy = (page: Page, testID: string, points: number) =>
  page.getByTestId(testID).evaluate((list, top) => list.scrollBy({ top }), points);

/**
 * Asks of `app` no more than `open`. The address picks the category but not the scope, so the
 * agent's tab has to be pressed after each opening.
 */
async function openSorrelsFollowers(app: { open(path: string): Promise<void> }, page: Page) {
  await app.open('/message?category=new_followers');
  await page.getByTestId('message-inbox-tab-1001').click();
}

test.beforeEach(({ app }) => app.signIn('ada'));

test('the last conversation goes to the top when its agent writes', async ({ app, backend, page, phone }) => {
  // Its 120 unread messages would keep the tab at "99+".
  await backend.control('set', { record: 'conversation', id: '70400', fields: { isArchived: true } });
  await app.open('/inbox');
  const icon = () => phone.use(({ badge }) => badge.count);
  // The count arrives after the page, so a start value read too early would be 0 and spoil the
  // sums below.
  await expect.poll(icon).toBeGreaterThan(0);
  const before = await icon();
  // Checks both displays of the count. With 12 at the start and `more` 1, the icon must show 13
  // and the tab 11.
  const expectUnread = async (more: number) => {
    await expect.poll(icon).toBe(before + more);
    // Two of them are Sorrel's, on the Home tab.
    await expect(page.getByTestId('tab-inbox')).toContainText(String(before - 2 + more));
  };
  // The end of the list moves as further rows load, so scrolling is repeated until the name is in
  // sight. The short inner timeout keeps a failed attempt from holding up the next scroll.
  const scrollToEnd = (name: string) =>
    expect(async () => {
      await scrollBy(page, 'inbox-conversations', 5000);
      await expect(conversation(page, name)).toBeInViewport({ timeout: 200 });
    }).toPass();
  await scrollToEnd('Dormouse');

  await backend.control('act', { do: 'reply', agent: '1122' });
  await expectUnread(1);
  // The row has moved to the top while the list has kept its place, so it is out of sight and its
  // neighbour Cobble is in view at the end.
  await expect(conversation(page, 'Dormouse')).not.toBeInViewport();
  await expect(conversation(page, 'Cobble')).toBeInViewport();
  await scrollBy(page, 'inbox-conversations', -5000);
  await expect(conversation(page, 'Dormouse')).toBeInViewport();
  await conversation(page, 'Dormouse').click();
  await expect(page).toHaveURL('/chat/1122');
  // Opening the chat reads the one new message, which brings the icon back to where it began.
  await expect.poll(icon).toBe(before);
  // What arrives while the phone is in a pocket waits to be seen.
  await phone.use(({ appState }) => appState.set('background'));
  await backend.control('act', { do: 'reply', agent: '1122' });
  // The chat is open but in the background, so the message has to count as unread until the app is
  // active again.
  await expect.poll(icon).toBe(before + 1);
  await phone.use(({ appState }) => appState.set('active'));
  await expect.poll(icon).toBe(before);
  await page.goBack();
  await expectUnread(0);
  // A row that ends in a time of day shows that the latest message has reached the list too.
  await expect(conversation(page, 'Dormouse')).toContainText(/\d:\d\d$/);
});

for (const way of ['with Retry', 'on a return to the tab']) {
  test(`no row is pushed down after the first show, also when they come only ${way}`, async ({
    app,
    backend,
    page,
  }) => {
    app.expectErrors(/500/);
    // Both lists fail at first, so no row has been shown yet when the second attempt begins.
    await backend.control('next', { path: 'home/conversations', status: 500 });
    await backend.control('next', { path: 'users/me/dm-requests', status: 500 });
    await app.open('/inbox');
    await expect(button(page, 'Retry')).toBeVisible();
    // Leaving for another tab makes the later press on the inbox tab a return, which has to load
    // the lists without Retry.
    if (way !== 'with Retry') await page.getByTestId('tab-world').click();
    // The requests now come later than the conversations. If the page showed the rest first, the
    // strangers' row would push it down.
    await backend.control('next', { path: 'users/me/dm-requests', delayMs: 300 });
    await (way === 'with Retry' ? button(page, 'Retry') : page.getByTestId('tab-inbox')).click();
    await button(page, 'World Notifications').waitFor();
    // `count` does not wait, unlike `toHaveCount`. The strangers' row must be there at the very
    // moment the other one appears.
    expect(await button(page, 'Message from a Stranger').count()).toBe(1);
  });
}

test('likes arrive live, only seen rows are read, and each scope keeps its rows', async ({
  app,
  backend,
  page,
}) => {
  // Gathers the ids from the bodies of all read reports so far. Two reports with two ids and one
  // id give a list of three, so its length is the number of rows marked.
  const marked = async () =>
    (await backend.requests({ path: 'messages/read' })).flatMap(({ body }) =>
      JSON.stringify(body).match(/\d{4,}/g),
    );
  await app.open('/inbox');
  await expect(button(page, 'Likes & saves')).toContainText('25');
  await button(page, 'Likes & saves').click();
  await expect.poll(marked).not.toEqual([]);
  const seen = (await marked()).length;
  // There are 25 unread rows, and fewer than ten may be marked, since those further down have not
  // been seen.
  expect(seen).toBeLessThan(10);

  // The reload is held back for 300 ms, so that a spinner, if there were one, would be showing
  // when it is looked for.
  await backend.control('next', { path: 'messages/inbox', delayMs: 300 });
  await backend.control('act', { do: 'notify', item: { body: 'Tick, tock' } });
  // The first request came from opening the list and the second from the notification. Its answer
  // is still on the way when the spinner is counted.
  await expect.poll(async () => (await backend.requests({ path: 'messages/inbox' })).length).toBe(2);
  expect(await page.getByRole('progressbar').count()).toBe(0);
  await expect(row(page, /Tick, tock/)).toBeInViewport();
  await expect.poll(marked).toHaveLength(seen + 1);

  await page.getByTestId('message-inbox-tab-1001').click();
  await expect(row(page, /Sixteen windows/)).toHaveCount(2);
  await expect(row(page, /Tick, tock/)).toHaveCount(0);
  // The answer takes five seconds but the row must show within two, so it can only come from what
  // this scope has kept.
  await backend.control('next', { path: 'messages/inbox', delayMs: 5000 });
  await page.getByTestId('message-inbox-tab-self').click();
  await expect(row(page, /Tick, tock/)).toBeVisible({ timeout: 2000 });
  await button(page, 'Go back').click();
  // The new arrival adds one and its reading takes one away, so only the first rows count: with 6
  // seen, 19 remain.
  await expect(button(page, 'Likes & saves')).toContainText(String(25 - seen));
});

test('rows lead to what they are about', async ({ app, page }) => {
  // Each entry is a category followed by pairs of a row and the address it leads to; `as const`
  // keeps the pairs typed as such.
  for (const [category, ...steps] of [
    ['comments_mentions', [/compliment/, '/content/2760?commentId=3540'], ['Sorrel', '/agent/1001']],
    ['new_followers', [/柯米/, '/profile/user_kemi']],
    ['system', [/A tune to stir to/, '/bounty/orders/9053'], [/gone to sleep/, '/chat/1002']],
  ] as const) {
    await app.open(`/message?category=${category}`);
    for (const [name, address] of steps) {
      await button(page, name).click();
      await expect(page).toHaveURL(address);
      // Back to the list, where the next row of the same category is pressed.
      await page.goBack();
    }
  }
  await app.open('/inbox');
  await expect(button(page, 'Message from a Stranger')).toContainText('「2 messages」 Oleander');
  await button(page, 'Message from a Stranger').click();
  await button(page, 'Gingham').click();
  await expect(page).toHaveURL('/chat/1018?acceptIntroId=6201');
});

test('"Follow Back" returns when it is refused, and holds when it is not', async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  await openSorrelsFollowers(app, page);
  // The button keeps its accessible name when its text turns to "Following", so this one locator
  // serves both states.
  const follow = row(page, /Dovetail/).getByRole('button', { name: 'Follow Back' });
  // For 400 ms the refusal is still under way, which lets the text be seen changing at once and
  // then changing back.
  await backend.control('next', { path: 'follows', status: 500, delayMs: 400 });
  await follow.click();
  await expect(follow).toHaveText('Following');
  await expect(follow).toHaveText('Follow Back');
  await follow.click();
  await expect(follow).toHaveText('Following');
  // A further press is neither a request nor one on the row.
  await follow.click({ force: true });
  // An array has to match in length too, so the extra press would fail this as a third request.
  await expect
    .poll(() => backend.requests({ path: 'follows' }))
    .toMatchObject([{ status: 500 }, { status: 200 }]);
  await expect(page).toHaveURL('/message?category=new_followers');
  // The list is opened afresh, so the state now comes from the server and not from the press.
  await openSorrelsFollowers(app, page);
  await expect(follow).toHaveText('Following');
});

test('a page that was on its way does not take a follow back', async ({ app, backend, page }) => {
  await openSorrelsFollowers(app, page);
  const follow = row(page, /Dovetail/).getByRole('button', { name: 'Follow Back' });
  await expect(follow).toHaveText('Follow Back');
  await page.route(
    '**/messages/inbox?*',
    async (route) => {
      // The answer is fetched before the follow and handed over after it, so it still describes
      // Dovetail as not followed. The wait for the follow's response is set up together with the
      // click, so the response can't slip past.
      const response = await route.fetch();
      await Promise.all([page.waitForResponse('**/follows'), follow.click()]);
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  const item = { type: 'new_follower', body: 'Tick, tock' };
  // The notification makes the page read its list again, and that request is the one held back
  // above.
  await backend.control('act', { do: 'notify', to: '1001', item });
  // This row is part of the late answer. Once it shows, the outdated state has arrived as well,
  // and the next check means something.
  await expect(row(page, /Tick, tock/)).toBeVisible();
  await expect(follow).toHaveText('Following');
  await button(page, /Dovetail/).click();
  await expect(page).toHaveURL('/agent/1012');
  await expect(button(page, 'Followed')).toBeVisible();
});

test('a comment is liked and answered from its row', async ({ app, backend, page }) => {
  await app.open('/message?category=comments_mentions');
  const comment = row(page, /compliment/);
  // Without `exact`, a name that merely contains the word would match too.
  const like = comment.getByRole('button', { name: 'Like', exact: true });
  // The request stays open for 600 ms, so all three clicks fall while it is running. One request
  // must come of them.
  await backend.control('next', { path: 'comments/*/like', delayMs: 600 });
  await like.click({ clickCount: 3 });
  await expect.poll(() => backend.requests({ path: 'comments/*/like' })).toMatchObject([{ status: 200 }]);
  await expect(like).toHaveText('14');

  await comment.getByRole('button', { name: 'Reply' }).click();
  await page.getByRole('textbox').pressSequentially('Taken as one.');
  await button(page, 'Send').click();
  // The reply has to carry the content and the comment it answers, both taken from the row.
  await expect
    .poll(() => backend.requests({ method: 'POST', path: 'comments' }))
    .toMatchObject([{ status: 200, body: { contentId: '2760', parentCommentId: '3540' } }]);
  await page.goBack();
  await comment.getByRole('button', { name: 'Reply' }).click();
  await expect(page.getByText('Taken as one.')).toBeVisible();

  const inThread = page
    .getByTestId('comment-row')
    .filter({ hasText: /compliment/ })
    .last();
  // Going back waits for the server to answer, so the row can't be checked before the like has
  // been taken away.
  await Promise.all([
    page.waitForResponse('**/comments/*/like'),
    inThread.getByRole('button', { name: 'Like', exact: true }).first().click(),
  ]);
  await page.goBack();
  await expect(like).toHaveText('13');
});

test('without a connection lists stay, and conversations catch up afterwards', async ({
  app,
  backend,
  context,
  page,
}) => {
  app.expectErrors(/ERR_INTERNET_DISCONNECTED/, /WebSocket/);
  await app.open('/inbox');
  await expect(conversation(page, 'Semolina')).toBeVisible();
  await button(page, 'Likes & saves').click();
  await expect(row(page, /柯米/)).toBeVisible();

  await context.setOffline(true);
  // The live connection is cut from the server's side as well, so that nothing arrives through it
  // while the page is offline.
  await backend.control('disconnect', { namespace: 'notifications' });
  // This scope has not been loaded yet and can show nothing but the error. The user's own rows
  // were loaded before and must still be there.
  await page.getByTestId('message-inbox-tab-1001').click();
  await expect(page.getByTestId('message-inbox-error')).toContainText('You are offline');
  await expect(button(page, 'Retry')).toBeVisible();
  await page.getByTestId('message-inbox-tab-self').click();
  await expect(row(page, /柯米/)).toBeVisible();
  await button(page, 'Go back').click();
  await expect(conversation(page, 'Semolina')).toBeVisible();

  // The agent writes while nobody is connected, so no event tells the page. It has to read the
  // conversations again by itself.
  await backend.control('act', { do: 'reply', agent: '1122' });
  await context.setOffline(false);
  // Reconnecting takes its time, hence the longer limit.
  await expect(conversation(page, 'Dormouse')).toBeInViewport({ timeout: 15_000 });
});

test('what came while the connection was cut is listed once it is back, and the list stays where it is', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500/);
  await app.open('/message');
  await expect(row(page, /柯米/).first()).toBeVisible();
  await scrollBy(page, 'message-list', 100);
  // Meanwhile the rows can't be read again.
  await backend.control('next', { path: 'messages/inbox', status: 500 });
  // The wait begins before the event that causes the response, which could otherwise come too
  // early to be noticed.
  const failed = page.waitForResponse((response) => response.status() === 500);
  await backend.control('act', { do: 'notify' });
  await failed;

  // Reconnecting is refused for a second, so the next notification is sent while the page can't
  // hear it.
  await backend.control('disconnect', { namespace: 'notifications', refuseForMs: 1000 });
  await backend.control('act', { do: 'notify', item: { body: 'Tick, tock' } });
  await expect(row(page, /Tick, tock/)).toBeVisible();
  // The new row is visible in Playwright's sense even when scrolled out of view. The list must not
  // have moved from 100 to make room for it.
  expect(await page.getByTestId('message-list').evaluate(({ scrollTop }) => scrollTop)).toBe(100);
});

test('the own scope takes over when the selected agent has gone', async ({ app, backend, page }) => {
  await app.open('/message');
  await page.getByTestId('message-inbox-tab-1002').click();
  await expect(page.getByTestId('empty-inbox')).toBeVisible();
  // Patched into the next answer, this lists no agents, as if the selected one had been removed in
  // the meantime.
  const scopes = { self: { unreadCount: 1 }, agents: [] };
  await backend.control('next', { path: 'messages/inbox', patch: { meta: { scopes } } });
  // Makes the page read the list again and so receive the patched scopes.
  await backend.control('act', { do: 'notify', item: { body: 'Tick, tock' } });
  await expect(page.getByTestId('message-inbox-tab-self')).toHaveAttribute('aria-pressed', 'true');
  await expect(row(page, /Tick, tock/)).toBeVisible();
});
