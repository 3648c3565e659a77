/*
 * Covers the pages that show a single medium: pictures, sound, video, web pages and linked
 * articles. Each test opens its viewer, acts through touches or simulated phone events, and reads
 * the outcome from the page or from what the phone recorded. Where loading matters, a route holds
 * or breaks the request, and it must be set before the viewer asks for the file.
 */
import type { Page, Route } from '@playwright/test';
import { drag, pinch, slide } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button, videoOn } from '../tools/locators.ts';

const MIDDLE = { x: 195, y: 440 };
/**
 * A finger moves 300 pixels to the left at one height, which turns to the next picture.
 */
const swipeLeft = (page: Page) => slide(page, { x: 340, y: 440 }, { x: 40, y: 440 });

test.beforeEach(({ app }) => app.signIn('ada'));

test('pictures open at the tapped one, page and zoom; what is saved is the whole picture', async ({
  app,
  page,
  phone,
}) => {
  await app.open('/content/2810');
  // `nth` counts from zero, so this is the fifth picture and the viewer must open at 5.
  await page.getByLabel('Open image preview').filter({ visible: true }).nth(4).click();
  await expect(page.getByText('5 / 16')).toBeVisible();
  await swipeLeft(page);
  await expect(page.getByText('6 / 16')).toBeVisible();

  const picture = page.getByRole('img', { name: '6 / 16' });
  // The true proportions of the picture, regardless of how it is fitted to the screen. They are
  // known only once it is decoded.
  const fitted = await picture.evaluate(async (image: HTMLImageElement) => {
    await image.decode();
    return image.naturalWidth / image.naturalHeight;
  });
  await pinch(page, MIDDLE, 60, 300, 40);
  await expect.poll(async () => (await picture.boundingBox())?.width).toBeGreaterThan(500);
  // On the enlarged picture the same swipe moves the picture instead of turning the page, so the
  // count below is still 6.
  await swipeLeft(page);
  await button(page, 'Menu').click();
  await button(page, 'Save to album').click();
  await expect(page.getByText('Saved to album')).toBeVisible();
  await expect(page.getByText('6 / 16')).toBeVisible();
  const [saved] = await phone.use(({ viewCapture }) => viewCapture.captured);
  // Saving happens while zoomed in, yet the proportions must be those of the whole picture, to
  // within 0.05. If nothing was captured, 0 / 0 gives NaN and the check fails.
  expect((saved?.width ?? 0) / (saved?.height ?? 0)).toBeCloseTo(fitted, 1);

  await button(page, 'Menu').click();
  await button(page, 'Share').click();
  await expect(button(page, 'Cancel')).toBeHidden();
  await expect.poll(() => phone.use(({ share }) => share.files)).toMatchObject([{ mimeType: 'image/png' }]);
});

test('a broken picture cannot be saved, and can be tried again', async ({ app, backend, page, phone }) => {
  app.expectErrors(/ERR_FAILED/);
  const url = `${backend.url}/media/posts/pond.jpg`;
  await page.route(url, (route) => route.abort());
  // `URLSearchParams` encodes the address, so that it arrives as one parameter.
  await app.open(`/image-preview?${new URLSearchParams({ url })}`);
  await expect(page.getByText('Failed to load image')).toBeVisible();
  await button(page, 'Menu').click();
  await button(page, 'Save to album').click();
  await expect(page.getByText('Failed to save. Please try again.')).toBeVisible();
  // With no picture to save, the user must not even be asked for access to the photos.
  expect(await phone.use(({ photoLibrary }) => photoLibrary.timesAsked)).toBe(0);

  // The route has to go before "Retry", or the second attempt would be broken off as well.
  await page.unroute(url);
  await button(page, 'Retry').click();
  await expect(page.getByTestId('watermark').first()).toBeInViewport();
});

test('the thumb of a sound stays where it is dragged to', async ({ app, backend, page }) => {
  await app.open(`/player?${new URLSearchParams({ media: `${backend.url}/media/sounds/lullaby.mp3` })}`);
  const track = page.getByRole('slider', { name: 'Seek audio' });
  // The length is shown once the file is read. Before that, a place on the track has no time to
  // stand for.
  await expect(page.getByText('0:14').filter({ visible: true })).toBeVisible();
  // A browser starts no sound before the first touch.
  await button(page, 'Restart').click();
  await button(page, 'Pause').click();
  const y = ((await track.boundingBox())?.y ?? 0) + 18;
  // Records each value that the slider takes from here on. The array lives in the page, and the
  // handle lets the test fetch it at the end.
  const shown = await track.evaluateHandle((element) => {
    const values: number[] = [];
    new MutationObserver(() => values.push(Number(element.ariaValueNow))).observe(element, {
      attributeFilter: ['aria-valuenow'],
    });
    return values;
  });
  await drag(page, { x: 170, y }, { x: 195, y });
  await expect(track).toHaveAttribute('aria-valuenow', '50');
  await button(page, 'Play').click();
  // Passing 52 shows that the sound goes on from the place where the thumb was dropped.
  await expect.poll(async () => Number(await track.getAttribute('aria-valuenow'))).toBeGreaterThan(52);
  const values = await shown.jsonValue();
  // The values may only rise. Had the thumb jumped back, as in 44, 50, 0, 50, the sorted copy
  // would differ.
  expect(values).toEqual(values.toSorted((a, b) => a - b));
});

test('a video that arrives while the app is in the background waits for its return', async ({
  app,
  backend,
  page,
  phone,
}) => {
  const media = `${backend.url}/media/films/slow-tide.mp4`;
  // Hands the first request for the film to the test, which holds it until `continue`. With
  // `times: 1`, later requests for the same file pass freely.
  const asked = new Promise<Route>((resolve) => void page.route(media, resolve, { times: 1 }));
  await app.open('/content/2760');
  // A browser starts no sound before the first touch.
  await button(page, 'Like').first().click();
  await page.evaluate(
    (link) => window.phone?.links?.receive(link),
    `kestova://player?${new URLSearchParams({ media })}`,
  );
  // The film has been asked for but not delivered, which is the moment to go to the background.
  const request = await asked;
  await phone.use(({ appState }) => appState.set('background'));
  await request.continue();
  // 4 means that enough data is there to play through. If the video is paused now, it isn't for
  // want of data.
  await expect(page.locator('video')).toHaveJSProperty('readyState', 4);
  expect(await videoOn(page)).toMatchObject({ paused: true });
  await phone.use(({ appState }) => appState.set('active'));
  await expect.poll(() => videoOn(page)).toMatchObject({ paused: false });
});

test('a web page keeps its own links, and hands on those of the mail and of the app', async ({
  app,
  backend,
  page,
  phone,
}) => {
  // Looks for links inside the embedded page only, not among those of the app around it.
  const link = (name: string) => page.frameLocator('iframe').getByRole('link', { name });
  await app.open(
    `/webview?${new URLSearchParams({ url: `${backend.url}/media/pages/lost-and-found.html` })}`,
  );
  await expect(page.getByTestId('page-loading')).toHaveCount(0);
  await link('write to the desk').click();
  // The mail link goes to the phone's opener. The embedded page stays, as its next link is pressed
  // right after.
  await expect
    .poll(() => phone.use(({ urlOpener }) => urlOpener.opened))
    .toEqual(['mailto:desk@harbour-post.example']);
  await link('one of sixteen windows').click();
  await expect(page).toHaveURL('/content/2810');
  await button(page, 'Go back').click();
  await link('terms of use').click();
  // This link is the page's own, so its target opens within the same frame.
  await expect(page.frameLocator('iframe').getByRole('heading', { name: /terms of use/i })).toBeVisible();
});

test('an article whose host does not answer says so', async ({ app, page }) => {
  app.expectErrors(/net::ERR_/);
  // Breaks off each request to the host, so the outcome doesn't depend on a network.
  await page.route('https://harbour-post.example/**', (route) => route.abort());
  await app.open('/content/2715');
  await button(page, /Small weather/).click();
  await expect(page.getByText('Failed to load page')).toBeVisible();
});
