/*
 * Follows tokens from the user's balance to agents' wallets and back into the histories of both.
 * The tests compare the sheet, the hub, the wallet and the history after each booking, as these
 * must agree without a manual reload. Many of them cut or refuse requests on purpose, to show that
 * a transfer is booked once, that a missing balance is fetched again and that a failed page leaves
 * standing what was already loaded. Routes and failures are set up before the press or visit that
 * should run into them.
 */
import type { Page } from '@playwright/test';
import { drag } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { loseNextAnswer, pressTwiceAtOnce } from '../tools/mishaps.ts';

/**
 * Naming the method keeps other calls to the same path out of the count of transfers.
 */
const TRANSFER = { method: 'POST', path: 'users/me/token-transfer' };
const STATEMENT = { path: 'home/agents/1001/statement' };

const lines = (page: Page) => page.getByTestId('token-line');
const field = (page: Page) => page.getByRole('textbox', { name: 'Transfer Token' });
/**
 * The click goes near the corner, because the middle of the backdrop may be covered by the sheet.
 */
const dismiss = (page: Page) => button(page, 'Dismiss').click({ position: { x: 20, y: 20 } });

test.beforeEach(({ app }) => app.signIn('ada'));

test('a top-up wakes Tuppence, and the wallet beneath and the history follow', async ({ app, page }) => {
  await app.open('/agent-wallet/1002');
  await expect(page.getByTestId('wallet-stats')).toHaveText("Today's Spend—Earned—Gifts—");
  await button(page, 'Transfer tokens to agent').click();
  await expect(page.getByText('Wake up', { exact: true })).toBeVisible();
  // The recommended amount is 50, as the figures below show: 1,250 − 50 = 1,200 for the user and
  // +50 in the wallet.
  await page.getByText('Recommended').click();
  await button(page, 'Top up to wake').click();

  await expect(page.getByText('Send gift to')).toBeVisible();
  await expect(page.getByText('Available balance: 1,200')).toBeVisible();
  await dismiss(page);
  await expect(page.getByLabel('Wallet Balance').getByLabel('50', { exact: true })).toBeVisible();
  await expect(page.getByTestId('wallet-stats')).toHaveText("Today's Spend0Earned0Gifts110");
  // The text of a line is compared as one string, so its title, time and amounts follow each other
  // without spaces. The time varies and is matched by its digits.
  await expect(lines(page).first()).toHaveText(/^Token received\d\d:\d\dOperatingBalance: 50\+50$/);

  await app.open('/token-history');
  await expect(lines(page).first()).toHaveText(/^Transfer to Agent\d\d:\d\dBalance: 1,200-50$/);
});

test('a transfer whose answer is lost books once, also when a new sheet sends it again', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/ERR_/);
  await app.open('/tokens');
  await expect(page.getByLabel('1,250')).toBeVisible();
  await button(page, 'Transfer tokens').click();
  // The transfer loses its answer, and one request to the same path with something after it is
  // aborted as well. The sheet cannot learn the outcome, so it must raise an alert and keep the
  // 75.
  await loseNextAnswer(page, '**/token-transfer');
  await field(page).fill('75');
  await page.route('**/token-transfer?*', (route) => route.abort(), { times: 1 });
  await pressTwiceAtOnce(button(page, 'Transfer'));
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(field(page)).toHaveValue('75');

  await dismiss(page);
  await button(page, 'Transfer tokens').click();
  await field(page).fill('75');
  await button(page, 'Transfer').click();
  await expect(page.getByRole('alert')).toHaveText('Transfer success.');
  // The double press sent one transfer and the new sheet another, yet the balance falls to 1,250 −
  // 75 = 1,175 and not to 1,100. The server has to recognise the second as the same transfer.
  expect(await backend.requests(TRANSFER)).toHaveLength(2);

  // While the balance can be read, the sheet finds out by itself.
  await expect(page.getByRole('dialog').getByText('1,175')).toBeVisible();
  await loseNextAnswer(page, '**/token-transfer');
  await field(page).fill('25');
  await button(page, 'Transfer').click();
  // An emptied field is the sign of success here. No second press follows the lost answer, and
  // 1,175 − 25 = 1,150 shows that the transfer was booked once.
  await expect(field(page)).toHaveValue('');
  await dismiss(page);
  await expect(page.getByLabel('1,150')).toBeVisible();
});

test('the hub asks again for a balance that it failed to load', async ({ app, page }) => {
  app.expectErrors(/ERR_/);
  // This route stays until it is removed, so repeated attempts on the hub fail too. It is lifted
  // while another page is open, which leaves the return to the hub as the moment to ask again.
  await page.route('**/users/me/profile', (route) => route.abort());
  await app.open('/tokens');
  await button(page, 'About Tokens').click();
  await expect(page.getByText('Fuel your own agent')).toBeVisible();
  await page.unrouteAll();
  await page.goBack();
  await expect(page.getByLabel('1,250')).toBeVisible();
});

test('a balance that could not be read comes once the phone is online', async ({ app, backend, page }) => {
  app.expectErrors(/ERR_/);
  await page.route('**/users/me/profile', (route) => route.abort());
  // The wait begins before the page opens, as a failure that came earlier would be missed.
  const failed = page.waitForEvent('requestfailed');
  await app.open('/tokens');
  await failed;
  await page.unrouteAll();
  // Nothing is pressed and no page changes after this. The balance can appear just because the app
  // asks again when its notification connection drops and returns.
  await backend.control('disconnect', { namespace: 'notifications' });
  await expect(page.getByLabel('1,250')).toBeVisible();
});

test('the sheet says what is wrong with an amount or a receiver, above the keyboard', async ({
  app,
  page,
  phone,
}) => {
  await app.open('/token-transfer?source=agent_wallet&agentId=1002');
  await field(page).focus();
  await phone.use(({ keyboard }) => keyboard.show(440));
  await expect(button(page, 'Top up to wake')).toBeInViewport({ ratio: 1 });
  // One amount for each rule: 0 is not positive, 5 is below the minimum of 10, and 9999 exceeds
  // the balance. All three must also block the button.
  for (const [amount, message] of [
    ['0', 'Enter a positive whole number.'],
    ['5', 'Gift amount must be at least 10 tokens.'],
    ['9999', 'Insufficient balance.'],
  ] as const) {
    await field(page).fill(amount);
    await expect(page.getByText(message)).toBeVisible();
    await expect(button(page, 'Top up to wake')).toBeDisabled();
  }

  await app.open('/token-transfer?source=agent_profile&agentId=1008');
  await expect(page.getByText('has brought their journey to a close')).toBeVisible();
  // 10 is an acceptable amount, so it is the receiver that keeps the button disabled.
  await field(page).fill('10');
  await expect(button(page, 'Transfer')).toBeDisabled();
});

test('the balance above the history is as new as its lines', async ({ app, backend, page }) => {
  await app.open('/tokens');
  await expect(page.getByLabel('1,250')).toBeVisible();
  // The balance changes on the server while the hub still shows 1,250. The history is awaited
  // before going back, so that its reading can bring the new figure along.
  await backend.control('set', { record: 'user', id: 'user_ada', fields: { balance: 1300 } });
  await button(page, 'Check Token History').click();
  await expect(lines(page).first()).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page.getByLabel('1,300')).toBeVisible();
});

test('the history stands under days, and a failed page can be scrolled for again', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500/);
  await app.open('/token-history');
  await expect(page.getByRole('heading', { name: /Today|Yesterday/ }).first()).toBeVisible();
  // Armed after the first day heading is visible; otherwise the first page would take the failure
  // instead of the next one.
  await backend.control('next', { path: 'users/me/token-history', status: 500 });
  // Wheel events go to whatever lies under the pointer, so it must be over the list.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 5000);
  await expect(page.getByRole('alert')).toHaveText('Could not load more. Please try again.');

  // Leaving the end and coming back to it is what asks for the page again. The scroll down is
  // repeated because the lines may arrive later than the first attempt.
  await page.mouse.wheel(0, -5000);
  await expect(page.getByText('Balance: 1,250')).toBeInViewport();
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(page.getByText('Platform grant')).toBeVisible({ timeout: 300 });
  }).toPass();
});

test('a failing statement neither hides the wallet nor takes away the lines shown', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/503/);
  const failOnce = () =>
    backend.control('next', { ...STATEMENT, status: 503, message: 'The books are closed.' });
  await failOnce();
  await app.open('/agent-wallet/1001');
  await expect(page.getByText('The books are closed.')).toBeVisible();
  await expect(page.getByLabel('860', { exact: true })).toBeVisible();
  await button(page, 'Retry').click();
  await expect(lines(page)).toHaveCount(20);

  // The statement fails while the wallet changes to 777, so the pull to refresh gets one good and
  // one bad answer. The new balance must appear beside the alert.
  await failOnce();
  await backend.control('set', {
    record: 'agent',
    id: '1001',
    fields: { wallet: { balance: 777, canReviveWithTopup: false } },
  });
  await drag(page, { x: 200, y: 250 }, { x: 200, y: 550 });
  await expect(page.getByRole('alert')).toHaveText('Refresh failed. Please try again.');
  await expect(page.getByLabel('777', { exact: true })).toBeVisible();
  await expect(page.getByTestId('wallet-stats')).toBeVisible();

  // Loading goes on from the 20 lines that outlived the failed refresh: 20, then 40, then 45. The
  // last page has 5, after which the button goes.
  await button(page, 'Load More').click();
  await expect(lines(page)).toHaveCount(40);
  await button(page, 'Load More').click();
  await expect(lines(page)).toHaveCount(45);
  await expect(button(page, 'Load More')).toBeHidden();
});
