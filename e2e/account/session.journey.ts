/*
 * Covers how a session starts and ends: a sign-in service that cannot be reached, a start held up
 * by slow fonts, and a session removed on the server while the app is open. Routes and response
 * waits are set before navigation, so that the first requests are caught.
 */
import { expect, test } from '../tools/journey.ts';
import { signInByCode } from '../tools/signInByCode.ts';

test('a first start without the sign-in service offers another try', async ({ app, page }) => {
  app.expectErrors(/Failed to load/);
  await page.clock.install();
  await page.route('**/auth/npm/**', (route) => route.abort());
  await page.goto('/world');
  const retry = page.getByRole('button', { name: 'Retry' });
  // The clock is faked, so each try moves it on by 15 seconds until the app gives up waiting and
  // shows Retry.
  await expect(async () => {
    await page.clock.runFor(15_000);
    await expect(retry).toBeVisible({ timeout: 100 });
  }).toPass();
  await page.unroute('**/auth/npm/**');
  await retry.click();
  await expect(page.getByRole('heading', { name: 'Where Your AI Wakes Up.' })).toBeVisible();
  await expect(retry).toBeHidden();
});

test('the session is fetched beside the fonts, and the app waits for both', async ({ app, page }) => {
  const fonts = Promise.withResolvers<void>();
  await page.route('**/*.ttf', (route) => fonts.promise.then(() => route.continue()));
  await app.signIn('ada');
  const session = page.waitForResponse(/auth\/v1\/client\?/, { timeout: 10_000 });
  await page.goto('/world', { waitUntil: 'commit' });
  await (await session).finished();
  // The session answer is complete but the fonts are still held back, so no tab may show yet.
  await expect(page.getByTestId('tab-world')).toHaveCount(0);
  fonts.resolve();
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('a session’s end also ends its pushes, and its page waits for nobody but its user', async ({
  app,
  page,
  phone,
}) => {
  app.expectErrors(/status of 401/);
  const getsPushes = () => phone.use(({ push }) => push.isReachable);
  await app.signIn('ada');
  await app.open('/inbox');
  // Ada returns to the page she was on. Cleo, signing in next from the same `returnTo`, must land
  // on World instead of Ada's inbox.
  for (const [person, place] of [
    ['ada', '/inbox'],
    ['cleo', '/world'],
  ] as const) {
    await page.request.delete('/auth/v1/client/sessions');
    await page.evaluate(() => window.dispatchEvent(new Event('focus')));
    await expect(page).toHaveURL('/auth?returnTo=%2Finbox');
    await expect.poll(getsPushes).toBe(false);
    await signInByCode(page, `${person}@example.test`);
    await expect(page).toHaveURL(place);
    await expect.poll(getsPushes).toBe(true);
  }
});
