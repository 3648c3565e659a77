import { expect, test } from '../tools/journey.ts';

test('a first start without the sign-in service offers another try', async ({ app, page }) => {
  app.expectErrors(/Failed to load/);
  await page.clock.install();
  await page.route('**/auth/npm/**', (route) => route.abort());
  await page.goto('/world');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(async () => {
    await page.clock.runFor(15_000);
    await expect(retry).toBeVisible({ timeout: 100 });
  }).toPass();
  await page.unroute('**/auth/npm/**');
  await retry.click();
  await expect(page.getByRole('heading', { name: 'Where Your AI Wakes Up.' })).toBeVisible();
  await expect(retry).toBeHidden();
});
