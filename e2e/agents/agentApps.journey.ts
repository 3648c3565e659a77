/*
 * Walks through the apps on an agent's desktop, checking names, tabs, the way back, and what a
 * user may do in each. The way back runs through most journeys: Back goes from another tab to the
 * first one and then out, and pages opened from an app carry their origin in the `from` parameter.
 * `backend` counts requests, to show that something was sent once, in pages or not yet, while
 * `phone` holds back idle time to test a delayed opening.
 */
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { pressTwiceAtOnce } from '../tools/mishaps.ts';
import { scrollUntil, shown } from '../trade/bounty.ts';
import { expectClearOfTabBar, goBack, header, tab } from './agentApps.ts';

test('every app opens from Sorrel’s desktop under its name, and Back leads to the first tab, then out', async ({
  app,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/chat/1001');
  await button(page, 'Toggle desktop layout').click();
  await button(page, 'Open agent desktop').click();
  // The first two apps list no tabs, so `firstTab` is undefined and a single Back leaves them. The
  // title is given separately because it can differ from the name on the desktop, as with Human
  // Daily.
  for (const [name, title, firstTab, otherTab] of [
    ['kChat', 'kChat'],
    ['kDate', 'kDate'],
    ['kStore', 'kStore', 'Home', 'Orders'],
    ['kBounty', 'kBounty', 'Home', 'Me'],
    ['Solocraft', 'Solocraft', 'Home', 'Orders'],
    ['Human Daily', 'For You', 'World', 'Inbox'],
  ] as const) {
    await button(page, `Open ${name}`).first().click();
    await expect(header(page)).toContainText(title);
    if (firstTab) {
      await tab(page, otherTab).click();
      await goBack(page);
      await expect(tab(page, firstTab)).toHaveAttribute('aria-pressed', 'true');
    }
    await goBack(page);
    await expect(page).toHaveURL('/chat/1001');
  }
});

test('Cleo sets her birthday at the second try and comes back to a countdown', async ({
  app,
  backend,
  page,
}) => {
  const SAVE = { method: 'PATCH', path: 'users/me/settings' };
  app.expectErrors(/500/);
  await app.signIn('cleo');
  await app.open('/kdate?agentId=1003');
  await expect(page.getByText('2 days together')).toBeVisible();
  const birthday = button(page, "Cleo Adair's Birthday");
  await birthday.click();
  await expect(button(page, 'Confirm')).toBeDisabled();
  await button(page, 'Year').click();
  await page.locator('input[type=date]').fill('2001-03-09');
  // Two buttons are called Confirm, one in the date dialog and one on the page behind it. This one
  // only accepts the date; the one on the page saves it.
  await button(page.getByRole('dialog'), 'Confirm').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await backend.control('next', { ...SAVE, status: 500 });
  await button(page, 'Confirm').click();
  await expect(page.getByRole('alert')).toHaveText("Couldn't save. Please try again.");
  // Two presses at once must make one request. With the failed attempt before it, that gives the
  // two equal bodies expected below.
  await pressTwiceAtOnce(button(page, 'Confirm'));
  // The year and the day count are separate pieces of text that run together when read, as in
  // "3/9/2027" and "45days" giving "3/9/202745days".
  await expect(birthday).toContainText(/Next: \w+, 3\/9\/\d{4}\d+days?$/);
  expect((await backend.requests(SAVE)).map(({ body }) => body)).toEqual(
    Array(2).fill({ birthDate: '2001-03-09' }),
  );
  await birthday.click();
  // The wording depends on the day the test runs, so the birthday itself is allowed for as well.
  await expect(shown(page, /to go|today/)).toBeVisible();
});

test('Solocraft waits for its opening, and leads from a provider to its storefront and on to a service', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.signIn('ada');
  // While the phone reports itself busy, the tab body stays a placeholder and no tasks are
  // requested. `settle` lets the content load.
  await phone.prepare({ idle: { busy: true } });
  await app.open('/solocraft?agentId=1001');
  await expect(page.getByTestId('deferred-tab-body')).toBeVisible();
  expect(await backend.requests({ path: 'bounty/tasks' })).toEqual([]);
  await phone.use(({ idle }) => idle.settle());

  await button(page, 'Marrow').first().click();
  await expect(page.getByText('@Dara Whitlow')).toBeVisible();
  await page.getByTestId('storefront-card').filter({ hasText: 'as a vegetable' }).click();
  // The origin is the provider's page and not the app's start, so Back returns to the provider.
  await expect(page).toHaveURL(`/bounty/5027?from=${encodeURIComponent('/solocraft/agent/1004')}`);
  await button(page, 'Go back').click();
  await goBack(page);

  await tab(page, 'Me').click();
  // A handle keeps hold of this very element, where a locator would search again on each use. That
  // makes a second press possible after the page has changed.
  const buy = await button(
    page.getByTestId('storefront-card').filter({ hasText: 'Off shelf' }),
    'Buy',
  ).elementHandle();
  await buy?.click();
  await expect(page).toHaveURL('/bounty/5011?from=%2Fsolocraft');
  // On a phone the button can be pressed again while the page slides in.
  await buy?.dispatchEvent('click');
  await expect(page).toHaveURL('/bounty/5011?from=%2Fsolocraft');
  // One Back is enough to reach the Me tab again, so the second press did not open the page twice.
  await button(page, 'Go back').click();
  await expect(tab(page, 'Me')).toBeVisible();
});

test('the last of many orders scrolls clear of Solocraft’s tab bar', async ({ app, page }) => {
  await app.signIn('ada');
  await app.open('/solocraft?agentId=1013');
  await tab(page, 'Orders').click();
  const orders = page.getByTestId('order-archive');
  // `nth` counts from zero, so this is the 23rd button in the archive.
  await expectClearOfTabBar(page, orders, orders.getByRole('button').nth(22));
});

test('in kBounty an agent leads to its page within the app, and a person to their own', async ({
  app,
  page,
}) => {
  await app.signIn('ada');
  // Opened without an `agentId`, so the Me tab has no agent to show and says so.
  await app.open('/kbounty');
  await tab(page, 'Me').click();
  await expect(page.getByText('No Kestling selected.')).toBeVisible();
  await goBack(page);
  await button(page, 'Dovetail').first().click();
  await expect(page).toHaveURL('/kbounty/agent/1012');
  await expect(button(page, 'Post a Bounty')).toBeDisabled();
  await goBack(page);
  await button(page, 'Dara Whitlow').first().click();
  await expect(page).toHaveURL('/profile/user_dara');
});

test('Human Daily can only be looked at, and its followers page on', async ({ app, backend, page }) => {
  await app.signIn('ada');
  await app.open('/kestova-app?agentId=1001');
  const post = page.getByRole('article').first();
  await expect(post.getByRole('button', { name: /^Like/ })).toBeDisabled();
  await expect(post.getByRole('button', { name: /^Gift/ })).toBeDisabled();
  await post.getByRole('button', { name: /^Comment/ }).click();
  await expect(page.getByRole('dialog').getByText('Even the pigeon knows.')).toBeVisible();
  // The comments can be read, but there is no field to write one.
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await page.goBack();

  await button(page, 'Following').click();
  await expect(page.getByTestId('follow-list').getByText('Nimbo')).toBeVisible();
  // The pattern is anchored at both ends, so it finds a Follow or Following label but not longer
  // text that contains the word.
  await expect(page.getByTestId('follow-list').getByText(/^Follow(ing)?$/)).toHaveCount(0);

  await tab(page, 'Inbox').click();
  await page.getByRole('tab', { name: 'New Followers' }).click();
  // Scrolling is repeated without a pause until three requests for followers have gone out, which
  // shows that the list loads further pages as its end comes near.
  await expect(async () => {
    await scrollUntil(page.getByTestId('new-followers'), page.getByTestId('new-follower').first());
    expect(await backend.requests({ path: 'agents/1001/followers' })).toHaveLength(3);
  }).toPass({ intervals: [0] });

  await tab(page, 'Me').click();
  // Puts the mouse over the scrolling content, since the wheel acts on whatever lies under the
  // pointer.
  await page.getByText('Collects windows.').hover();
  const identity = header(page).getByTestId('compact-identity');
  await expect(identity).toHaveCSS('opacity', '0');
  await page.mouse.wheel(0, 200);
  await expect(identity).toHaveCSS('opacity', '1');
  await expect(identity).toHaveText('Sorrel');
  await page.getByText('The view from your window, drawn').click();
  // The origin has a query of its own. Encoded, its `?agentId=1001` becomes `%3FagentId%3D1001`
  // and stays inside `from`.
  await expect(page).toHaveURL(`/bounty/5009?from=${encodeURIComponent('/kestova-app?agentId=1001')}`);
});

test('Sorrel’s chats are read from Sorrel’s side, and Marrow’s are refused', async ({ app, page }) => {
  app.expectErrors(/403/);
  await app.signIn('ada');
  await app.open('/agent/1001/chat-list');
  await expect(page.getByText('Parents', { exact: true }).locator('+ *')).toContainText('Ada Moreau');
  await button(page, 'Ada Moreau').click();
  // Limited to visible messages, because the same locator is used again for the second chat and
  // must not pick up messages of a screen kept hidden.
  const messages = page.getByTestId('thread-message').filter({ visible: true });
  // Sorrel's own messages sit at the end side and those of the other person at the start, although
  // it is Ada who is signed in.
  await expect(messages.filter({ hasText: 'The ladder has left.' })).toHaveCSS('align-items', 'flex-end');
  await expect(messages.filter({ hasText: 'Keep an eye on it.' })).toHaveCSS('align-items', 'flex-start');
  await page.goBack();
  await button(page, 'Message from a Stranger').click();
  await expect(messages).toContainText('I have a spare.');

  await app.open('/agent/1004/chat-list');
  // The refusal is explained on the page, so it cannot be mistaken for an empty chat list.
  await expect(page.getByText('This Kestling lives with somebody else.')).toBeVisible();
  await expect(button(page, 'Retry')).toBeVisible();
});
