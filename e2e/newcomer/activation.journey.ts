/*
 * Enters invite codes through a link and through the settings, and checks how a refusal, a lost
 * connection and an empty answer differ on screen. The first journey swaps the network's behaviour
 * under one open form, so its steps depend on their order.
 */
import { expect, test } from '../tools/journey.ts';
import { button, press } from '../tools/locators.ts';

test('a wrong code from a link says so and can be deleted; a lost connection is no wrong code', async ({
  app,
  page,
}) => {
  // The 400 belongs to the refused code, `ERR_FAILED` to the request that is aborted further down.
  app.expectErrors(/status of 400/, /ERR_FAILED/);
  await app.signIn('cleo');
  await app.open('/world?pendingDeepLink=%2Factivation&pendingInviteCode=WRONG123');
  await expect(page.getByText('1h 23m explored')).toBeVisible();
  await expect(button(page, 'Activate Kestfold')).toBeDisabled();
  const field = page.getByRole('textbox', { name: 'Enter invite code' });
  const error = page.getByTestId('invite-code-error');
  await expect(field).toHaveValue('WRONG123');
  await expect(error).toHaveText('Invalid invite code');
  await expect(page.getByRole('alert')).toHaveText('This invite code is not valid.');
  await field.clear();
  await expect(error).toBeHidden();
  await expect(field).toHaveValue('');

  await page.route('**/activation-invite', (route) => route.abort());
  await field.fill('WELCOME1');
  await field.press('Enter');
  await expect(error).toHaveText('You are offline');
  await expect(field).toHaveValue('WELCOME1');
  // Playwright asks the newest matching route first, so this one overrides the abort. A successful
  // status with null data must count as an outage, and the typed code must survive it.
  await page.route('**/activation-invite', (route) => route.fulfill({ json: { data: null } }));
  await press(page, 'Submit');
  await expect(error).toHaveText('Activation service is temporarily unavailable.');
  await expect(field).toHaveValue('WELCOME1');
  await page.unrouteAll();
  await press(page, 'Submit');
  await expect(button(page, 'Activate Kestfold')).toBeEnabled();
});

test('the settings take a code too', async ({ app, page }) => {
  await app.signIn('cleo');
  await app.open('/settings');
  await page.getByRole('button', { name: /^Invite code/ }).click();
  // Lower case on purpose: the same code is accepted in capitals elsewhere.
  await page.getByRole('textbox', { name: 'Enter invite code' }).fill('welcome1');
  await press(page, 'Submit');
  await expect(page.getByText('Invite accepted')).toBeVisible();
});
