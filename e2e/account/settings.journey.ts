/*
 * Follows the settings screen through language, support mail, sign-out, account deletion and the
 * hidden debug screen. Much of it concerns requests that are refused, lost or never answered: the
 * dialog must close, the alert must say why, and the user must end up clearly signed in or signed
 * out. Opening `/settings` again is the usual proof, because it shows either the settings or the
 * sign-in screen. Routes that break a request are set before the dialog is confirmed.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { answer, press } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { signInByCode } from '../tools/signInByCode.ts';

/**
 * Five taps on the version label lead to the debug screen. The tests need this way in, because
 * opening `/debug` directly ends on World.
 */
async function openDebugScreen(page: Page): Promise<void> {
  for (let tap = 0; tap < 5; tap += 1) await page.getByText('App version').click();
  await expect(page).toHaveURL('/debug');
}

test('a chosen language changes the open screens, reaches the server and survives a restart', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/me');
  await press(page, 'Settings');
  await page.getByText('Language', { exact: true }).click();
  await page.getByRole('radio', { name: '日本語' }).click();
  await expect(page.getByRole('radio')).toHaveCount(0);
  await expect(page.getByText('日本語')).toBeVisible();
  // The request runs beside the change on screen, so it is polled for. The exact list also shows
  // that the choice was sent once.
  await expect
    .poll(async () => (await backend.requests({ path: 'users/me/locale' })).map(({ body }) => body))
    .toEqual([{ locale: 'ja' }]);
  await page.goBack();
  await expect(page.getByText('ウォレット残高')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'マイページ' })).toBeVisible();

  // Opens the app afresh, so the Japanese label must come from a stored choice and not from the
  // state of the running page.
  await app.open('/settings');
  await expect(page.getByText('言語', { exact: true })).toBeVisible();
});

test('the support mail tells which app and which user it comes from', async ({ app, page, phone }) => {
  await app.signIn('ada');
  await app.open('/settings');
  await page.getByText('Support', { exact: true }).click();
  await expect.poll(() => phone.use(({ urlOpener }) => urlOpener.opened.length)).toBe(1);
  // In a mailto address the pathname is the recipient and the body is a query parameter. If
  // nothing had been opened, the empty string would make `new URL` throw.
  const mail = new URL(await phone.use(({ urlOpener }) => urlOpener.opened[0] ?? ''));
  expect(mail.pathname).toBe('support@kestova.example');
  // The `s` flag lets `.*` run across line breaks, so other lines may stand between the version
  // and the user id.
  expect(mail.searchParams.get('body')).toMatch(/^\n\n\n-{20}\nX-App-Version: 1.*\nuserId: user_ada\n/s);
});

test('a refused deletion says why, and nobody is signed out', async ({ app, backend, page }) => {
  app.expectErrors(/409/);
  const reason = 'Finish your open orders first.';
  // The half-second delay keeps the deletion running while Escape is pressed below.
  await backend.control('next', {
    method: 'DELETE',
    path: 'users/me',
    status: 409,
    message: reason,
    delayMs: 500,
  });
  await app.signIn('ada');
  await app.open('/settings');
  await press(page, 'Delete Account');
  await answer(page, 'Delete');
  // The dialog stays while the request runs.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('alertdialog')).toBeVisible();

  await expect(page.getByRole('alert')).toHaveText(reason);
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await app.open('/settings');
  await expect(page.getByText('Sign Out')).toBeVisible();
});

test('a dialog or a sheet shows only while its screen does', async ({ app, page, phone }) => {
  // The link leads to a chat with nobody.
  app.expectErrors(/404/);
  await app.signIn('ada');
  for (const [opener, name] of [
    ['Delete Account', 'Delete account?'],
    ['Language', /language/i],
  ] as const) {
    await app.open('/settings');
    await page.getByText(opener, { exact: true }).click();
    await expect(page.getByRole('dialog', { name })).toBeVisible();

    await phone.use(({ links }) => links.receive('kestova://chat/1004'));
    await expect(page).toHaveURL('/chat/1004');
    // Counts modal elements in the whole document, so a dialog left mounted behind the chat would
    // fail even if it could not be seen. Going back must then show the same dialog again.
    await expect(page.locator('[aria-modal]')).toHaveCount(0);

    await page.goBack();
    await expect(page.getByRole('dialog', { name })).toBeVisible();
  }
});

test('a deleted account leaves the phone, even if its session cannot be ended', async ({ app, page }) => {
  app.expectErrors(/500/, /401/);
  await app.signIn('ada');
  await app.open('/settings');
  // The deletion itself succeeds and only the ending of the session fails. The app must still drop
  // the user, also after being opened again.
  await page.route('**/auth/v1/client/sessions?*', (route) => route.fulfill({ status: 500, json: {} }));
  await press(page, 'Delete Account');
  await answer(page, 'Delete');
  await expect(page.getByText('Where Your AI Wakes Up.')).toBeVisible();
  await app.open('/settings');
  await expect(page.getByText('Where Your AI Wakes Up.')).toBeVisible();
});

test('after a deletion whose answer was lost, the next user starts on World', async ({ app, page }) => {
  app.expectErrors(/ERR_FAILED/, /401/, /404/);
  await app.signIn('ada');
  await app.open('/settings');
  await press(page, 'Delete Account');
  // Set after the dialog is open and before it is confirmed, so that the lost answer is the one to
  // the deletion.
  await loseNextAnswer(page, '**/users/me');
  await answer(page, 'Delete');
  await signInByCode(page, 'cleo@example.test');
  // The previous user was on the settings screen; the next one must not be taken back there.
  await expect(page).toHaveURL('/world');
});

test('who cannot be signed out stays signed in and may try again', async ({ app, page }) => {
  app.expectErrors(/ERR_FAILED/);
  await app.signIn('ada');
  await app.open('/settings');
  // Fails a single time, so the second sign-out below gets through without removing the route.
  await page.route('**/auth/v1/client/sessions?*', (route) => route.abort(), { times: 1 });
  await press(page, 'Sign Out');
  await answer(page, 'Sign Out');
  await expect(page.getByRole('alert')).toHaveText('Failed to sign out. Please try again.');
  await app.open('/settings');

  await press(page, 'Sign Out');
  await answer(page, 'Sign Out');
  await expect(page).toHaveURL('/auth');
  // Nothing of the user runs on under the sign-in screen.
  await expect(page.getByTestId('tab-world')).toHaveCount(0);
  await app.open('/settings');
  await expect(page.getByText('Where Your AI Wakes Up.')).toBeVisible();
});

test('debug settings, to which no link leads, count once they are confirmed', async ({
  app,
  page,
  baseURL,
}) => {
  const address = page.getByRole('textbox', { name: 'API address' });
  const other = String(baseURL).replace('localhost', '127.0.0.1');
  await app.signIn('ada');
  await app.open('/debug');
  await expect(page).toHaveURL('/world');
  await app.open('/settings');
  await openDebugScreen(page);

  await address.fill('ftp://example.test');
  await press(page, 'Confirm');
  await expect(page.getByRole('alert')).toHaveText('Enter a valid http(s) API address.');
  await press(page, 'Go back');
  await openDebugScreen(page);
  // The refused address was only a draft: after leaving and coming back, the field shows the one
  // in force.
  await expect(address).toHaveValue(String(baseURL));

  // The trailing slash is typed on purpose; the stored address must come back without it.
  await address.fill(`${other}/`);
  await page.getByRole('switch').click();
  // The wait starts before Confirm is pressed, or a quick request could be missed.
  const request = page.waitForRequest(`${other}/api/**`);
  await press(page, 'Confirm');
  await request;
  await app.open('/settings');
  await openDebugScreen(page);
  await expect(address).toHaveValue(other);
  await expect(page.getByRole('switch')).toBeChecked();
});

test('a hot-fix locks the debug settings until the app restarts into it', async ({ app, page, phone }) => {
  await app.signIn('ada');
  // The delay keeps the download running while the progress and the locked controls are checked.
  // It must outlast those checks, because the wait for the reload starts only after them.
  await phone.prepare({
    updates: { isEnabled: true, offer: 'update', fetching: { failing: false, delayMs: 1500 } },
  });
  await app.open('/settings');
  await openDebugScreen(page);
  await press(page, 'Check & apply hotfix');
  await expect(page.getByText('Downloading hotfix 0%')).toBeVisible();
  // 0.456 is 45.6 percent, shown rounded as 46%.
  await phone.use(({ updates }) => updates.report({ downloadProgress: 0.456 }));
  await expect(page.getByText('Downloading hotfix 46%')).toBeVisible();
  await expect(page.getByRole('switch')).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled();

  await page.waitForEvent('load');
});

for (const [action, confirmation, call, failure] of [
  ['Sign Out', 'Sign Out', '**/auth/v1/client/sessions?*', 'Failed to sign out. Please try again.'],
  ['Delete Account', 'Delete', '**/users/me', 'Failed to delete account. Please try again.'],
] as const) {
  test(`"${action}" without an answer ends after half a minute`, async ({ app, page }) => {
    app.expectErrors(/flushing PostHog/);
    await page.clock.install();
    await app.signIn('ada');
    await app.open('/settings');
    // A handler that neither answers nor aborts leaves the request hanging, so only the app's own
    // time limit can end it.
    await page.route(call, () => undefined);
    await press(page, action);
    // The clock may move on only once the request is out. Advanced earlier, the 30 seconds could
    // pass before the time limit has started.
    await Promise.all([page.waitForRequest(call), answer(page, confirmation)]);
    await page.clock.fastForward(30_000);
    await expect(page.getByRole('alert')).toHaveText(failure);
    await expect(page.getByRole('alertdialog')).toBeHidden();
  });
}
