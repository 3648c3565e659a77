import { expect, test } from '../tools/journey.ts';

test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false });

test('in a wide window the app stands at a phone’s size, and fills a narrow one', async ({ app, page }) => {
  const screen = page.locator('#root');
  const windowOfApp = () => page.evaluate(() => [visualViewport?.width, visualViewport?.height]);
  await app.signIn('ada');
  await app.open('/settings');
  expect(await screen.boundingBox()).toEqual({ x: 525, y: 28, width: 390, height: 844 });
  expect(await windowOfApp()).toEqual([390, 844]);

  // A modal covers the phone's screen, and the app finds it and a click on it where a phone would.
  await page.getByRole('button', { name: /Language/ }).click();
  const modal = page.locator('[aria-modal]');
  await expect.poll(() => modal.boundingBox()).toEqual(await screen.boundingBox());
  expect(await modal.evaluate((view) => view.getBoundingClientRect().toJSON())).toMatchObject({ x: 0, y: 0 });
  const clicked = await page.evaluateHandle(() => {
    const points: number[][] = [];
    addEventListener('pointerdown', ({ pageX, pageY }) => points.push([pageX, pageY]), true);
    return points;
  });
  await page.mouse.click(525 + 100, 28 + 50);
  expect(await clicked.jsonValue()).toEqual([[100, 50]]);
  await expect(modal).toBeHidden();

  await page.setViewportSize({ width: 420, height: 700 });
  await expect.poll(windowOfApp).toEqual([420, 700]);
  expect(await screen.boundingBox()).toEqual({ x: 0, y: 0, width: 420, height: 700 });
});
