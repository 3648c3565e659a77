/*
 * Drives the home-screen widget through a simulated phone and compares the text it shows with the
 * newest log line, read straight from the backend. The first journey brings the widget up to date,
 * then has its request fail and its stored entry spoiled, so the text goes from fresh to kept to
 * EMPTY. The second follows the stored entries through a sign-out and the sign-in of another user.
 * Both find the widget as a link in the same page as the app, so one page serves for all checks.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { signInByCode } from '../tools/signInByCode.ts';

const EMPTY = 'Open Kestova to sync the latest Agent Live update.';
/**
 * Has no /api/v1/ in front, because it serves both as part of a URL and as the path that
 * backend.control is told to fail.
 */
const SORRELS_LOGS = 'rooms/1001/heartbeat-logs';

const widgetOf = (page: Page) => page.getByRole('link', { name: /^Agent Live/ });

async function newestLine(page: Page): Promise<string> {
  const { logs } = await (await page.request.get(`/api/v1/${SORRELS_LOGS}?limit=1`)).json();
  return logs[0].data.title;
}

const place = ({ homeScreen }: SimulatedPhone) =>
  homeScreen.place('NativeDesktopWidgetLive', { width: 110, height: 250 });
const widen = ({ homeScreen }: SimulatedPhone) =>
  homeScreen.resize('NativeDesktopWidgetLive', { width: 250, height: 250 });
/**
 * Goes through the background first, so that 'active' is a change of state and not a repetition.
 */
function comeBack({ appState }: SimulatedPhone) {
  appState.set('background');
  appState.set('active');
}

test('the widget follows the agent, and keeps its line when it cannot', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/status of 500/);
  const widget = widgetOf(page);
  const side = async () => (await widget.locator('img').first().boundingBox())?.width;
  await app.signIn('ada');
  await app.open('/settings');
  await phone.use(place);
  await expect(widget).toContainText(await newestLine(page));
  expect(await side()).toBe(110);

  await backend.control('act', { do: 'log', agent: '1001' });
  // Has to be read before the path is made to fail below, since newestLine asks the same path.
  const newer = await newestLine(page);
  await phone.use(comeBack);
  await expect(widget).toContainText(newer);

  await backend.control('next', { path: SORRELS_LOGS, status: 500, times: 0 });
  await phone.use(widen);
  await expect(widget).toContainText(newer);
  expect(await side()).toBe(250);

  // JSON cut off in the middle cannot be parsed, so the kept line is lost. The resize after it
  // asks for the size the widget already has and serves only to have it drawn again.
  await page.evaluate(() => localStorage.setItem('nativeDesktopWidgetStore:1001', '{"schemaVer'));
  await phone.use(widen);
  await expect(widget).toContainText(EMPTY);
});

test('nothing of one user is left in the widget for the next', async ({ app, page, phone }) => {
  const widget = widgetOf(page);
  const stored = () =>
    page.evaluate(() => Object.keys(localStorage).filter((key) => /^nativeDesktopWidgetStore:\d/.test(key)));
  await app.signIn('ada');
  await app.open('/settings');
  await phone.use(({ homeScreen }) =>
    homeScreen.place('NativeDesktopWidgetLive', { width: 110, height: 110 }),
  );
  await expect(widget).toContainText(await newestLine(page));

  await page.getByRole('button', { name: 'Sign Out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign Out' }).click();
  // Waiting for the empty text comes first, because the look into the storage after it happens
  // once and is not retried.
  await expect(widget).toContainText(EMPTY);
  expect(await stored()).toEqual([]);

  await signInByCode(page, 'cleo@example.test');
  await expect(page.getByTestId('tab-world')).toBeVisible();
  // Would pass at once on a page still signing in, hence the wait for the tab before it.
  await expect(widget).not.toContainText(await newestLine(page));
  // Looks for the first user's key only, as the second user may have an entry of her own by now.
  expect(await stored()).not.toContain('nativeDesktopWidgetStore:1001');
});
