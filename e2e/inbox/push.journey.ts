/*
 * Sends pushes to a fake phone and checks where they lead: to a banner while the app is in use, to
 * a page after a tap, and to the device registration on sign-out. `receive` delivers a push and
 * `tap` opens one, with its link in any of several places and forms. Addresses are checked after
 * closing or going back as well, since a target opened twice or on the wrong page would show only
 * there. The last test moves the page's clock itself to get past a request that hangs.
 */
import type { Page } from '@playwright/test';
import { composerOf, timelineOf } from '../chat/chat.ts';
import { drag, slide } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { answer } from '../tools/locators.ts';

/**
 * The first press only brings up a dialog, and the sign-out starts with the answer to it. `exact`
 * leaves out longer texts that contain the same words.
 */
async function signOut(page: Page): Promise<void> {
  await page.getByText('Sign Out', { exact: true }).click();
  await answer(page, 'Sign Out');
}

test.beforeEach(({ app }) => app.signIn('ada'));

test('a banner shows any push, settles, is flicked away, and opens its link', async ({
  app,
  page,
  phone,
}) => {
  const banner = page.getByTestId('push-banner');
  const top = async () => (await banner.boundingBox())?.y;
  await app.open('/inbox');
  // None of these fields has a usable form: a list for the body, broken JSON, a number for the
  // title. The banner must fall back on general words, which are read here with no space between
  // title and text.
  await phone.use(({ push }) => push.receive({ data: { body: [], metaData: '{', title: 7 } }));
  await expect(banner).toHaveText('KestovaNew notification');
  await expect.poll(top).toBe(8);
  // 25 pixels upwards are too few to dismiss it, so the banner returns to its place.
  await drag(page, { x: 200, y: 70 }, { x: 200, y: 45 });
  await expect.poll(top).toBe(8);

  await phone.use(({ push }) => push.receive({ title: 'Second', data: { deeplink: '/chat/1013' } }));
  await expect(banner).toContainText('Second');
  await expect.poll(top).toBe(8);
  await drag(page, { x: 300, y: 50 }, { x: 120, y: 50 }, 5);
  await expect(banner).toBeHidden({ timeout: 2000 });
  // Flicking it away must not count as a tap on its link.
  await expect(page).toHaveURL('/inbox');

  await phone.use(({ push }) => push.receive({ title: 'Slowly' }));
  await expect.poll(top).toBe(8);
  // A slower movement over 66 pixels is enough as well, so speed alone does not decide.
  await slide(page, { x: 300, y: 50 }, { x: 234, y: 50 });
  await expect(banner).toBeHidden({ timeout: 2000 });

  // Dragged a little aside in many small steps, the banner goes back to x 16. The release must not
  // open the link; the real click after it must.
  await phone.use(({ push }) => push.receive({ title: 'Third', data: { deeplink: '/chat/1013' } }));
  await banner.hover();
  await page.mouse.down();
  await page.mouse.move(170, 46, { steps: 20 });
  await page.mouse.up();
  await expect.poll(async () => (await banner.boundingBox())?.x).toBe(16);
  await expect(page).toHaveURL('/inbox');
  await banner.click();
  await expect(page).toHaveURL(/\/chat\/1013/);
  await phone.use(({ push }) => push.receive({ title: 'Not in a chat' }));
  await expect(banner).toBeHidden();
});

test('a tap opens its target once, with World behind it', async ({ app, page, phone }) => {
  const notification = { identifier: 'launch', title: null, body: null, data: { deeplink: '/chat/1013' } };
  // Set before the app opens, because this is the tap that has launched it and is looked up at the
  // start.
  await phone.prepare({ push: { lastTapped: { notification, actionIdentifier: 'default' } } });
  await app.open('/');
  await expect(page).toHaveURL(/\/chat\/1013/);
  // The app has to clear the stored tap, or a later start would open the chat again.
  expect(await phone.use(({ push }) => push.lastTapped)).toBeNull();
  // The same tap comes as an event too.
  await phone.use(({ push }) => push.tap({ identifier: 'launch', data: { deeplink: '/chat/1013' } }));
  await page.getByRole('button', { name: 'Close chat' }).click();
  // One press on Close is enough to reach World, so the event that repeated the tap has not opened
  // a second chat.
  await expect(page).toHaveURL('/world');

  await page.getByTestId('tab-inbox').click();
  await page.getByTestId('inbox-conversations').getByRole('button', { name: 'Halfpenny' }).click();
  await expect(page).toHaveURL('/chat/1005');
  // Here the link is nested in the body, spelled differently, and carries the app's scheme.
  await phone.use(({ push }) =>
    push.tap({ data: { body: { deepLink: 'kestova://message?category=system' } } }),
  );
  await expect(page.getByRole('heading', { name: 'System' })).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  // Back leads to World and not to the chat that was open before the tap.
  await expect(page).toHaveURL('/world');

  // On Android other apps can start this one with what looks like a tapped push.
  await phone.use(({ push }) => push.tap({ data: { deeplink: '/chat/1018?acceptIntroId=6201' } }));
  // The chat opens, but the lookahead rejects an address whose query begins with the acceptance of
  // a request.
  await expect(page).toHaveURL(/\/chat\/1018\?(?!acceptIntroId)/);
});

test('a push for an open chat leads back to it, whatever covers it, with the words begun there', async ({
  app,
  backend,
  page,
  phone,
}) => {
  const press = (name: string) => page.getByRole('button', { name }).click();
  const composer = composerOf(page);
  await app.open('/kestfold');
  await composer.fill('I was about to say');
  // The same push is tapped over the open chat, over the desktop, and over another page. The draft
  // and the unchanged address show that the existing chat came back and no new one was opened.
  for (const cover of [
    async () => {},
    () => press('Open agent desktop'),
    async () => {
      await press('Archive');
      await expect(composer).toBeHidden();
    },
  ]) {
    await cover();
    await phone.use(({ push }) => push.tap({ data: { deeplink: 'kestova://chat/1001' } }));
    await expect(composer).toBeInViewport();
    await expect(composer).toHaveValue('I was about to say');
    await expect(page).toHaveURL('/kestfold');
  }
  // So does the profile that the chat has led to, and two presses that a busy phone handles at once lead no further.
  await press('Open agent profile');
  // Both clicks run in one go inside the page, before it can react to the first. Two clicks by
  // Playwright would leave it time in between.
  await page.getByRole('button', { name: 'Chat', exact: true }).evaluate((chat: HTMLElement) => {
    chat.click();
    chat.click();
  });
  await expect(page).toHaveURL('/kestfold');
  await expect(composer).toHaveValue('I was about to say');

  await timelineOf(page).hover();
  await page.mouse.wheel(0, -1500);
  // The button proves that the newest messages are out of sight, so the push has to bring them
  // back.
  await expect(page.getByRole('button', { name: 'Jump to latest' })).toBeVisible();
  await backend.control('act', { do: 'reply', agent: '1001' });
  await phone.use(({ push }) => push.tap({ data: { deeplink: '/chat/1001' } }));
  // The agent may have written the same words before, so the last occurrence is the one that
  // counts.
  await expect(page.getByText('I thought about it. Then I thought about soup.').last()).toBeInViewport();
  // This link has a query of its own and leads to the chat's address, and the draft has to come
  // along.
  await phone.use(({ push }) => push.tap({ data: { deeplink: '/chat/1001?acceptIntroId=6201' } }));
  await expect(page).toHaveURL(/\/chat\/1001/);
  await expect(composer).toHaveValue('I was about to say');
});

test('a refused sign-out gives back device and count; a hanging unregistration holds none up', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/ERR_FAILED/);
  const icon = () => phone.use(({ badge }) => badge.count);
  // The methods in order of arrival: POST registers the device and DELETE takes it off.
  const deviceCalls = async () =>
    (await backend.requests()).filter(({ path }) => path.startsWith('devices')).map(({ method }) => method);
  // Installed before the page loads, so that the app's own time limits follow this clock.
  await page.clock.install();
  await app.open('/settings');
  await expect.poll(deviceCalls).toEqual(['POST']);
  await expect.poll(icon).toBeGreaterThan(0);
  const count = await icon();

  // One request to end the session fails, and later ones go through, so the second sign-out can
  // succeed.
  await page.route('**/auth/v1/client/sessions?*', (route) => route.abort(), { times: 1 });
  await signOut(page);
  // The device was taken off before the sign-out failed, so it has to be registered once more.
  await expect.poll(deviceCalls).toEqual(['POST', 'DELETE', 'POST']);
  await expect.poll(icon).toBe(count);

  await backend.control('next', { method: 'DELETE', path: 'devices/*', delayMs: 20_000 });
  // The message about the failure must be gone before the settings can be used again.
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await signOut(page);
  await expect.poll(deviceCalls).toHaveLength(4);
  // Five seconds pass on the page's clock alone, while the server still holds back its answer for
  // 20 seconds. The sign-out has to go on without it.
  await page.clock.fastForward(5000);
  await expect(page).toHaveURL('/auth');
  expect(await icon()).toBe(0);
});
