/*
 * Goes through the sign-in screens by hand, without the ready-made session of app.signIn: what a
 * cold start shows, then address and code up to the selected World tab.
 */
import { expect, test } from './journey.ts';

test('a cold start ends on the sign-in screen', async ({ app, page }) => {
  await app.open();
  await expect(page.getByRole('heading', { name: 'Where Your AI Wakes Up.' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continue with email' })).toBeEnabled();
});

test('a code from the e-mail signs in, and a reload changes nothing', async ({ app, page }) => {
  await app.open();
  await page.getByRole('button', { name: 'Continue with email' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill('ada@example.test');
  await page.getByRole('button', { name: 'Sign up or log in' }).click();
  await page.getByRole('textbox', { name: 'Verification code' }).fill('424242');
  await page.getByRole('button', { name: 'Verify and continue' }).click();

  // A locator is looked up anew at each expectation, so the same one serves before and after the
  // reload.
  const home = page.getByRole('tab', { name: 'World', selected: true });
  await expect(home).toBeVisible();
  await page.reload();
  await expect(home).toBeVisible();
});
