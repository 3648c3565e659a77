/*
 * Opens the app cold, from a chat link or from a widget tap, and checks which screen comes out on
 * top and what lies under it. Links reach the running app through the phone's `links.receive`,
 * while the address bar tells which screen is current. Going back step by step then shows the
 * order of the screens beneath, which the final address alone would not.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';
import { signInByCode } from './signInByCode.ts';

const pathOf = (page: Page) => new URL(page.url()).pathname;
/**
 * Covered screens can keep a toolbar of their own in the document, so hidden buttons are dropped
 * and the last visible one counts as the topmost.
 */
const back = (page: Page) => page.getByTestId('toolbar-back').filter({ visible: true }).last().click();

test('a cold start ends on the sign-in screen, which knows the way back', async ({ app, page, phone }) => {
  // Not waited for: the moment on World is short.
  void app.open();
  await expect(page).toHaveURL(/\/world$/);
  // Read once instead of polled: the splash has to be up at this very moment, while World is still
  // the address.
  expect(await phone.use(({ splash }) => splash.visible)).toBe(true);
  await expect(page).toHaveURL(/\/auth\?returnTo=%2Fworld$/);
  await expect.poll(() => phone.use(({ splash }) => splash.visible)).toBe(false);
});

test('a chat link waits for the sign-in and then lies on top of World', async ({ app, page, phone }) => {
  await app.open();
  await phone.use(({ links }) => links.receive('kestova://world?pendingDeepLink=%2Fchat%2F1001'));
  await expect(page).toHaveURL(/\/auth\?returnTo=/);
  await signInByCode(page, 'ada@example.test');
  await expect.poll(() => pathOf(page)).toBe('/chat/1001');
  await back(page);
  await expect(page.getByTestId('tab-world')).toHaveAttribute('aria-selected', 'true');
  expect(pathOf(page)).toBe('/world');
});

test('a widget tap opens Home and the room over it, however often', async ({ app, page, phone }) => {
  await app.signIn('ada');
  await app.open();
  await expect(page.getByTestId('tab-world')).toBeVisible();

  const room = '/kestfold?from=native_desktop_widget&pendingDeepLink=%2Fagent-room%2F1001';
  // The room link carries a query of its own. Encoding it whole turns its `&` into `%26` and its
  // `%2F` into `%252F`, so the inner `pendingDeepLink` stays inside the outer one.
  const tap = `kestova://world?pendingDeepLink=${encodeURIComponent(room)}&pendingDeepLinkNonce=drawn`;
  for (let taps = 0; taps < 2; taps += 1) {
    // The listener is set up before the link arrives, or a quick navigation could be missed. On
    // the second round the address already ends in `/agent-room/1001`, so only a new navigation
    // proves that the tap did something.
    const opened = page.waitForEvent('framenavigated', (frame) => frame.url().endsWith('/agent-room/1001'));
    await phone.use(({ links }, url) => links.receive(url), tap);
    await opened;
  }
  // One step back to Home and one more to World: two taps must not pile up two rooms.
  await back(page);
  await expect.poll(() => pathOf(page)).toBe('/kestfold');
  await back(page);
  await expect.poll(() => pathOf(page)).toBe('/world');
});

test('the terms stay open over the sign-in screen', async ({ app, page }) => {
  await app.open();
  await page.getByRole('link', { name: 'Terms of Use' }).click();
  await expect.poll(() => pathOf(page)).toBe('/webview');
  // A poll passes at the first match; the pause gives a late redirect time to show itself.
  await page.waitForTimeout(2_000);
  expect(pathOf(page)).toBe('/webview');
  await back(page);
  await expect.poll(() => pathOf(page)).toBe('/auth');
});

test('a new user is led to onboarding and may put it off', async ({ app, page }) => {
  await app.signIn('ben');
  await app.open('/agent/2001');
  await expect(page).toHaveURL(/\/onboarding\?returnTo=%2Fagent%2F2001$/);
  await page.getByRole('button', { name: 'Later' }).click();
  await expect(page.getByTestId('tab-world')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('tab-world')).toBeVisible();
  expect(pathOf(page)).toBe('/world');
});
