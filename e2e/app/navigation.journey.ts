/*
 * Checks that navigation recovers where an address or a download fails. A screen that cannot be
 * fetched offline must offer both return and retry, repeated query parameters must come through
 * the sign-in, and an unknown address must end on World without adding a second one.
 */
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { signInByCode } from '../tools/signInByCode.ts';

test('a screen that cannot be fetched offers a way back and another try', async ({ app, context, page }) => {
  app.expectErrors(/ERR_INTERNET_DISCONNECTED/, /flushing PostHog/);
  await app.open('/auth');
  // Holds on to this very DOM node. A locator would also find a heading drawn anew, and so could
  // not prove that the page survived.
  const headline = await page.getByRole('heading').elementHandle();
  await context.setOffline(true);
  await button(page, 'Continue with email').click();
  await expect(page.getByText('You are offline')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/auth');

  await button(page, 'Continue with email').click();
  // This retry is made while still offline, so the message must come back instead of leaving an
  // empty screen.
  await button(page, 'Retry').click();
  await expect(page.getByText('You are offline')).toBeVisible();
  await context.setOffline(false);
  await button(page, 'Retry').click();
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeVisible();

  await button(page, 'Go back').click();
  // The very same page: it was neither reloaded nor drawn anew.
  await headline?.waitForElementState('visible');
});

test('repeated parameters outlast a sign-in', async ({ app, page }) => {
  app.expectErrors(/ERR_NAME_NOT_RESOLVED/);
  await app.open('/image-preview?url=https%3A%2F%2Fa.test%2F1&url=https%3A%2F%2Fa.test%2F2&index=1');
  await signInByCode(page, 'ada@example.test');
  // Nothing before the match may be a question mark, so the name has to stand in the path. The
  // sign-in address, which carries it in its query, does not pass.
  await expect(page).toHaveURL(/^[^?]*\/image-preview/);
  expect(new URL(page.url()).searchParams.getAll('url')).toEqual(['https://a.test/1', 'https://a.test/2']);
});

test('an address without a page ends on the one World there is', async ({ app, page }) => {
  await app.signIn('ada');
  await app.open('/nowhere');
  await expect(page).toHaveURL('/world');
  await expect(page.getByTestId('tab-world')).toHaveCount(1);
});
