/*
 * Follows links, pushes and widget taps into the app and checks which page they end on and what
 * lies behind it. Many arrive while nobody is signed in, so the target has to survive the sign-in
 * form, by code or through a provider, before it opens. Paths are polled because the navigation
 * goes on after the step that caused it. Closing the pages one by one then shows the stack
 * beneath, which ends in a single World.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { signInByCode } from '../tools/signInByCode.ts';

/**
 * Leaves out the origin and the query, so a page counts as reached whatever parameters it carries.
 */
const pathOf = (page: Page) => new URL(page.url()).pathname;
/**
 * Screens lower in the stack can keep their own toolbar in the document, so this takes the last of
 * the visible ones.
 */
const back = (page: Page) => page.getByTestId('toolbar-back').filter({ visible: true }).last().click();

test('a cold start ends on the sign-in screen, which knows the way back', async ({ page }) => {
  await page.goto('/agent/1004?from=mail');
  // Yields the address at the moment the splash is gone: while the condition is false the wait
  // goes on, and once it holds, the truthy address becomes the result.
  const first = await page.waitForFunction(() => window.phone?.splash?.visible === false && location.href);
  // The query of the link belongs to the return address, so its question mark and equals sign must
  // be encoded too. Left bare, "from" would become a parameter of the sign-in page.
  expect(await first.jsonValue()).toMatch(/\/auth\?returnTo=%2Fagent%2F1004%3Ffrom%3Dmail$/);
});

test('a chat link that starts the app waits for the sign-in and then lies on top of World', async ({
  app,
  page,
}) => {
  // The target is encoded twice: reading the query turns %252F into %2F, and a second decoding
  // gives the slash of /chat/1001.
  await app.open('/world?pendingDeepLink=%252Fchat%252F1001');
  await expect(page).toHaveURL(/\/auth\?returnTo=%2Fworld%3FpendingDeepLink/);
  await signInByCode(page, 'ada@example.test');
  await expect.poll(() => pathOf(page)).toBe('/chat/1001');
  // Closing the chat uncovers what it was laid upon, which must be World with its tab selected.
  await page.getByRole('button', { name: 'Close chat' }).click();
  await expect(page.getByTestId('tab-world')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => pathOf(page)).toBe('/world');
});

test('a link to a room leads there after the sign-in, and only then to its greeting', async ({
  app,
  page,
}) => {
  app.expectErrors(/status of 404/);
  await app.allowPopups();
  await app.open('/agent-room/1004');
  await signInByCode(page, 'ada@example.test');
  // This click waits for the greeting to appear, and the path is checked after it, so the greeting
  // must not have led away from the room.
  await page.getByRole('button', { name: 'Got It!' }).click();
  await expect.poll(() => pathOf(page)).toBe('/agent-room/1004');
});

test('a link to a comment in a room opens it after the sign-in', async ({ app, page }) => {
  app.expectErrors(/status of 404/);
  await app.open('/agent-room/1004?commentContentId=100499997&commentId=3794');
  await signInByCode(page, 'ada@example.test');
  await expect(page.getByText('And how do I get to the shed on Sundays?')).toBeVisible();
});

test('the return from a provider’s page leads to the chat that asked for the sign-in', async ({
  app,
  page,
  phone,
}) => {
  await app.open('/chat/1001');
  // On Android the address by which the provider's page returns reaches the router as well.
  await page.context().route('**/auth/consent/**', async (route) => {
    // The link reaches the app before the consent request goes on, so the router sees it in the
    // middle of the sign-in. It must not replace the chat as the place to return to.
    await phone.use(({ links }) => links.receive('kestova://sso-callback'));
    await route.continue();
  });
  await page.getByRole('button', { name: 'Continue with Google' }).click();
  await expect.poll(() => pathOf(page)).toBe('/chat/1001');
});

test('a push that starts the app waits for the sign-in too', async ({ app, page, phone }) => {
  const notification = {
    identifier: 'launch',
    title: null,
    body: null,
    data: { deeplink: '/bounty/orders/9046' },
  };
  // The tapped push has to be in place before the app opens, because it stands for the one that
  // started it.
  await phone.prepare({ push: { lastTapped: { notification, actionIdentifier: 'default' } } });
  await app.open();
  await signInByCode(page, 'ada@example.test');
  await expect.poll(() => pathOf(page)).toBe('/bounty/orders/9046');
  await back(page);
  await expect.poll(() => pathOf(page)).toBe('/world');
});

test('a widget tap that starts the app opens its two pages after the sign-in', async ({ app, page }) => {
  app.expectErrors(/status of 404/);
  // The room's address sits inside Home's address, which sits inside World's, and each level adds
  // an encoding. A slash of the room is %2F here, %252F once Home is encoded and %25252F in the
  // final query.
  const room = encodeURIComponent('/agent-room/1001?agentId=1001&from=desktop');
  const home = `/kestfold?from=native_desktop_widget&layoutState=desktopFullscreen&pendingDeepLink=${room}`;
  await app.open(`/world?${new URLSearchParams({ pendingDeepLink: encodeURIComponent(home) })}`);
  await signInByCode(page, 'ada@example.test');
  // The order is that of the stack from the top: the room, then Home in fullscreen, then the chat
  // beneath it. World is left after the third.
  for (const name of ['Back to the phone', 'Exit desktop fullscreen', 'Close chat']) {
    await page.getByRole('button', { name }).click();
  }
  await expect.poll(() => pathOf(page)).toBe('/world');
});

test('a link during the sign-in leaves the form alone and opens afterwards', async ({ app, page, phone }) => {
  const code = page.getByRole('textbox', { name: 'Verification code' });
  await app.open();
  await page.getByRole('button', { name: 'Continue with email' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill('ada@example.test');
  await page.getByRole('button', { name: 'Sign up or log in' }).click();
  await code.fill('4242');
  // Arrives while the code is half typed. The two checks that follow prove that the form neither
  // navigated away nor lost its 4242.
  await phone.use(({ links }) => links.receive('kestova://world?pendingDeepLink=%2Fagent%2F1004'));
  await expect(page).toHaveURL(/\/sign-up/);
  await expect(code).toHaveValue('4242');
  await code.fill('424242');
  await page.getByRole('button', { name: 'Verify and continue' }).click();
  await expect.poll(() => pathOf(page)).toBe('/agent/1004');
});

test('a widget tap opens Home and the room over it, however often', async ({ app, page, phone }) => {
  app.expectErrors(/status of 404/);
  await app.allowPopups();
  await app.signIn('ada');
  // An init script runs before the page's own scripts on each load, so it must be registered
  // before the app opens for the popup to count as seen.
  await page.addInitScript(() => localStorage.setItem('@popups/seen_welcome_home', 'true'));
  await app.open();
  await expect(page.getByTestId('tab-world')).toBeVisible();
  await phone.use(({ homeScreen }) =>
    homeScreen.place('NativeDesktopWidgetLive', { width: 110, height: 110 }),
  );

  for (let taps = 0; taps < 2; taps += 1) {
    // The wait starts before the tap so that a quick navigation is not missed. On the second round
    // the room is already open, and looking at the address alone could not tell a new navigation
    // from the old one.
    const opened = page.waitForEvent('framenavigated', (frame) => frame.url().includes('/agent-room/1001?'));
    await page.getByRole('link', { name: /^Agent Live/ }).click();
    await opened;
    // The greeting comes before the room can know that this is its owner.
    if (taps === 0) await page.getByRole('button', { name: 'Got It!' }).click();
    await expect(page.getByRole('button', { name: 'Print Receipt' })).toBeVisible();
  }
  await page.getByRole('button', { name: 'Back to the phone' }).click();
  await expect.poll(() => pathOf(page)).toBe('/kestfold');
  await page.getByRole('button', { name: 'Exit desktop fullscreen' }).click();
  // The simulated widget lies over the button.
  await page.getByRole('button', { name: 'Close chat' }).press('Enter');
  await expect.poll(() => pathOf(page)).toBe('/world');
  // Nothing has stacked up below.
  await expect(page.getByTestId('tab-world')).toHaveCount(1);
});

test('links by scheme, web address and push each open one page, with World behind it', async ({
  app,
  page,
  phone,
}) => {
  // These callbacks run in the page, which is why they can read its location. Each brings the same
  // target by another road: scheme, web address, push.
  const arrivals = [
    () => phone.use(({ links }) => links.receive('kestova://agent/1004')),
    () => phone.use(({ links }) => links.receive(`${location.origin}/agent/1004`)),
    () => phone.use(({ push }) => push.tap({ data: { deeplink: `${location.origin}/agent/1004` } })),
  ];
  await app.open();
  // The first comes while nobody is signed in.
  await expect(page.getByRole('button', { name: 'Continue with email' })).toBeVisible();
  await phone.use(({ push }) => push.tap({ identifier: 'early', data: { deeplink: '/agent/1004' } }));
  // The sign-in is the first arrival, since it releases the push tapped before it. Every round
  // starts from World, where the one before it ended.
  for (const arrive of [() => signInByCode(page, 'ada@example.test'), ...arrivals]) {
    await arrive();
    await expect.poll(() => pathOf(page)).toBe('/agent/1004');
    await page.getByRole('button', { name: 'Go back' }).click();
    await expect.poll(() => pathOf(page)).toBe('/world');
    // A second World stacked below would leave the path unchanged, so the tabs are counted as
    // well.
    await expect(page.getByTestId('tab-world')).toHaveCount(1);
  }
});

test('a plain link over the sign-in screen opens after the sign-in, on top of World', async ({
  app,
  page,
  phone,
}) => {
  await app.open();
  await expect(page.getByRole('button', { name: 'Continue with email' })).toBeVisible();
  await phone.use(({ links }) => links.receive('kestova://content/2730'));
  await signInByCode(page, 'ada@example.test');
  await expect.poll(() => pathOf(page)).toBe('/content/2730');
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect.poll(() => pathOf(page)).toBe('/world');
  await expect(page.getByTestId('tab-world')).toHaveCount(1);
});

test('the terms stay open over the sign-in screen', async ({ app, page }) => {
  await app.open();
  await page.getByRole('link', { name: 'Terms of Use' }).click();
  await expect.poll(() => pathOf(page)).toBe('/webview');
  // A poll is content with the first match and would miss a redirect that comes a little later.
  // Hence the pause and a second look at the path.
  await page.waitForTimeout(2_000);
  expect(pathOf(page)).toBe('/webview');
  await back(page);
  await expect.poll(() => pathOf(page)).toBe('/auth');
});
