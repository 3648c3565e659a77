/*
 * Follows daily tasks from open to claimable to done, on the card of the Me tab and in the task
 * center, and compares the balance with what was paid. The difficult cases are about timing: an
 * older list that arrives after a claim, a claim whose answer is lost, and a permission that
 * changes while the app is in the background. Requests are counted or awaited at the backend where
 * the screen alone could not tell a correct result from a lucky one.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';

/**
 * The star stands for whichever task is claimed. The same filter counts claims in one journey and
 * makes one fail in another.
 */
const CLAIM = { method: 'POST', path: 'users/me/tasks/*/claim' };

/** On the card of the Me tab. */
const row = (page: Page, title: string) =>
  page.getByTestId('me-daily-tasks').getByRole('button', { name: title });
/** In the task center. */
const item = (page: Page, title: string) => page.getByRole('group', { name: title });

test('Cleo finishes her profile and is paid once, whatever an older load says', async ({
  app,
  backend,
  page,
  phone,
}) => {
  // A known start makes the sum checkable: 100 + 50 for the task = 150.
  await backend.control('set', { record: 'user', id: 'user_cleo', fields: { balance: 100 } });
  await app.signIn('cleo');
  await app.open('/tasks');
  await item(page, 'Set Up Your Profile').getByRole('button', { name: 'Go' }).click();
  await page.getByRole('textbox', { name: 'Write a short bio' }).fill('New here.');
  await button(page, 'Save').click();
  // The brackets are full-width characters, not groups of the pattern, so they need no escaping.
  await expect(row(page, 'Set Up Your Profile')).toHaveAccessibleName(/\+50（1\/1）, Claim$/);

  // The server answers the load on return before the claim; the answer arrives after it.
  const answered = Promise.withResolvers<void>();
  const claimed = Promise.withResolvers<void>();
  // `route.fetch` obtains the real list while the task is still unclaimed, and `answered` reports
  // that. The list is then held until `claimed` is resolved. With `times: 1` later loads pass
  // freely, which the fresh request further down needs.
  await page.route(
    '**/users/me/tasks',
    async (route) => {
      const response = await route.fetch();
      answered.resolve();
      await claimed.promise;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await page.getByTestId('tab-world').click();
  await page.getByTestId('tab-me').click();
  await answered.promise;
  // Both clicks happen in one go inside the page, so the second comes before the app can receive
  // an answer to the first.
  await row(page, 'Set Up Your Profile').evaluate((task: HTMLElement) => [task.click(), task.click()]);
  await expect(button(page, 'Wallet Balance').getByLabel('150')).toBeVisible();
  // Listening starts before the old list is released, or the new request could slip by. Waiting
  // for it also keeps the `Done` check from passing before the old list has arrived.
  const askedAgain = page.waitForRequest('**/users/me/tasks');
  claimed.resolve();
  await askedAgain;
  await expect(row(page, 'Set Up Your Profile')).toHaveAccessibleName(/Done$/);
  expect(await backend.requests(CLAIM)).toHaveLength(1);

  await phone.use(({ links }) => links.receive('kestova://tasks'));
  await expect(item(page, 'Set Up Your Profile').getByRole('button', { name: 'Done' })).toBeDisabled();
});

test('"Alerts" says what to do in each outcome, and finishes after the system settings', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/500/);
  await phone.prepare({ push: { answer: 'denied-for-now' } });
  await app.signIn('ada');
  await app.open('/me');
  const pressFor = async (message: string | RegExp) => {
    // On a busy machine the toast may have gone before the click returns.
    await Promise.all([expect(page.getByRole('alert')).toHaveText(message), row(page, 'Alerts').click()]);
  };
  await pressFor('Allow notifications to claim your reward.');

  await phone.use(({ device }) => (device.services.google = false));
  await pressFor('Push registration is not supported on this device.');

  // Clears the previous obstacle and grants the permission, so that the failing `devices` request
  // is the one thing left to go wrong.
  await phone.use(({ device, push }) => {
    device.services.google = true;
    push.permission = 'granted';
  });
  await backend.control('next', { path: 'devices', status: 500 });
  await pressFor('Notification registration failed. Please try again later.');

  await phone.use(({ push }) => (push.permission = 'denied'));
  await pressFor(/^Turn on notifications in Settings/);
  // Exactly one: the earlier outcomes must not have opened the settings.
  await expect.poll(() => phone.use(({ urlOpener }) => urlOpener.settingsOpened)).toBe(1);
  // The permission changes while the app is in the background, as it would in the system settings.
  // Becoming active makes the app look again, and the toast follows without a press.
  await phone.use(({ appState, push }) => {
    appState.set('background');
    push.permission = 'granted';
    appState.set('active');
  });
  await expect(page.getByRole('alert')).toHaveText('Notifications are on. You can claim your reward.');
  await expect(row(page, 'Alerts')).toHaveAccessibleName(/Claim$/);

  // One claim fails and leaves the task claimable, so the next click pays.
  await backend.control('next', { ...CLAIM, status: 500, code: 'CLAIM_SETTLEMENT_FAILED' });
  await pressFor('Claim failed. Please try again.');
  await row(page, 'Alerts').click();
  await expect(button(page, 'Wallet Balance').getByLabel('1,550')).toBeVisible();
});

test('a claim whose answer got lost shows as paid', async ({ app, page }) => {
  app.expectErrors(/ERR_/);
  await app.signIn('ada');
  await app.open('/me');
  // The claim counts at the server although the app never hears of it, so `Done` and the new
  // balance have to be found out afterwards.
  await loseNextAnswer(page, '**/daily_check_in/claim');
  await row(page, 'Check In').click();
  await expect(row(page, 'Check In')).toHaveAccessibleName(/Done$/);
  await expect(button(page, 'Wallet Balance').getByLabel('1,260')).toBeVisible();
});

test('a task leads to where it is done, and counts what is done there', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.signIn('ada');
  await app.open('/tasks');
  await expect(item(page, 'Mingle')).toContainText('(1/3)');
  await expect(item(page, 'React to 5 Posts')).toBeHidden();
  await item(page, 'Mingle').getByRole('button', { name: 'Go' }).click();
  await expect(page).toHaveURL('/world');
  await page.getByRole('article').first().getByRole('button', { name: 'Like' }).click();
  // The task list is opened only after the server has accepted the like, or it could still say
  // 1/3. Before any request is recorded the status is undefined, and the poll goes on.
  await expect.poll(async () => (await backend.requests({ path: 'likes' }))[0]?.status).toBe(200);

  await phone.use(({ links }) => links.receive('kestova://tasks'));
  await expect(item(page, 'Mingle')).toContainText('(2/3)');
  await button(page, 'Close').click();
  await expect(page).toHaveURL('/world');
});
