/*
 * Runs the app in a desktop window with a mouse instead of touch. The first journey compares the
 * window's coordinates with those the app sees inside its phone-sized frame, and then narrows the
 * window until the frame disappears. The second drags the mouse to scroll, pull and turn pages,
 * and checks that no drag selects text or presses a button. Points given to the drawing helper are
 * relative to the phone's screen, which it shifts into the window.
 */
import type { Page } from '@playwright/test';
import type { Point } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

// With this viewport a screen of 390 by 844 is centred at (1440 - 390) / 2 = 525 and (900 - 844) /
// 2 = 28, the numbers used below. Another size would move them.
test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false });

/** Where the phone's screen lies in the window. */
const SCREEN = { x: 525, y: 28 };

/** Draws the mouse over the phone's screen with its button down. */
async function draw(page: Page, from: Point, to: Point) {
  await page.mouse.move(SCREEN.x + from.x, SCREEN.y + from.y);
  await page.mouse.down();
  // The steps produce moves along the way, as a hand would; a single jump would give a gesture
  // nothing to follow.
  await page.mouse.move(SCREEN.x + to.x, SCREEN.y + to.y, { steps: 12 });
  await page.mouse.up();
}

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
  // Playwright measures from the window and finds the modal at 525, 28, while the app's own
  // measurement must start at 0, 0.
  expect(await modal.evaluate((view) => view.getBoundingClientRect().toJSON())).toMatchObject({ x: 0, y: 0 });
  // The array stays in the page and the handle refers to it, so a click made later can still be
  // read from it. Listening in the capture phase records the press before the modal's own handlers
  // get it.
  const clicked = await page.evaluateHandle(() => {
    const points: number[][] = [];
    addEventListener('pointerdown', ({ pageX, pageY }) => points.push([pageX, pageY]), true);
    return points;
  });
  // Pressed at 625, 78 in the window, which the app must see as 100, 50.
  await page.mouse.click(525 + 100, 28 + 50);
  expect(await clicked.jsonValue()).toEqual([[100, 50]]);
  await expect(modal).toBeHidden();

  await page.setViewportSize({ width: 420, height: 700 });
  await expect.poll(windowOfApp).toEqual([420, 700]);
  expect(await screen.boundingBox()).toEqual({ x: 0, y: 0, width: 420, height: 700 });
});

test('a mouse scrolls, pulls and turns pages as a finger does, and presses nothing by it', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/world');
  const first = page.getByText(/^The baker across the street now leaves/);
  await expect(first).toBeInViewport();
  await draw(page, { x: 200, y: 600 }, { x: 200, y: 100 });
  await expect(first).not.toBeInViewport();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  await expect(page).toHaveURL(/world$/);

  await app.open('/world');
  await expect(first).toBeInViewport();
  const likeButton = button(page, 'Like').first();
  const like = await likeButton.boundingBox();
  if (!like) throw new Error('There is nothing to like.');
  // The box is measured from the window, so the screen's offset is taken off again before the
  // helper adds it. A button at x 600 gives 85, and the mouse lands at 610, ten pixels inside.
  const onLike = { x: like.x - SCREEN.x + 10, y: like.y - SCREEN.y + 10 };
  // Twelve pixels sideways begin and may end on the button, yet must count as a drag. The empty
  // list of likes below confirms it.
  await draw(page, onLike, { ...onLike, x: onLike.x + 12 });
  // A drag must not select text, but a double click still has to select the word under it.
  await first.dblclick({ position: { x: 40, y: 10 } });
  expect(await page.evaluate(() => String(getSelection()))).toBe('baker');
  await first.click();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  expect(await backend.requests({ path: 'likes' })).toEqual([]);
  // Shows that the button does work when clicked plainly, without which the empty list above would
  // prove little.
  await likeButton.click();
  await expect.poll(() => backend.requests({ path: 'likes' })).toHaveLength(1);

  const loads = async () => (await backend.requests({ path: 'feed/world/for-you' })).length;
  const before = await loads();
  // Pulls down by 200 pixels at the top of the feed, which has to load it again.
  await draw(page, { x: 200, y: 200 }, { x: 200, y: 400 });
  await expect.poll(loads).toBeGreaterThan(before);

  await app.open('/chat/1001');
  await button(page, 'Open agent desktop').click();
  const pages = page.getByTestId('desktop-pages');
  await expect(pages.getByRole('img', { name: '1 / 3' })).toBeVisible();
  await draw(page, { x: 340, y: 560 }, { x: 100, y: 560 });
  await expect(pages.getByRole('img', { name: '2 / 3' })).toBeVisible();
  // A ratio of 1 asks for the whole button in view, so the page must have come to rest fully
  // turned.
  await expect(button(pages, 'Open kLog')).toBeInViewport({ ratio: 1 });
});
