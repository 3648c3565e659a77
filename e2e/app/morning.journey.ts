/*
 * Lets days pass while the app is in the background and checks what it shows on return. The
 * server's clock and the page's clock are moved together, so both agree on which day it is.
 * Counting the requests for the tasks tells a needed refresh from a needless one.
 */
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

const DAY_SECONDS = 86_400;

test('in the morning the app shows the new day, and after a glance elsewhere it asks for nothing', async ({
  app,
  backend,
  page,
  phone,
}) => {
  // Some moments name a picture that is missing.
  app.expectErrors(/status of 404/);
  // The clock must be replaced before the app loads, so that its timers and dates follow the later
  // leaps.
  await page.clock.install();
  await app.signIn('ada');
  await app.open('/me');
  const checkIn = page.getByTestId('me-daily-tasks').getByRole('button', { name: 'Check In' });
  const readTasks = async () => (await backend.requests({ path: 'users/me/tasks' })).length;
  // The time passes between background and active, as the app has to notice the gap when it comes
  // back.
  const stayAway = async (seconds: number) => {
    await phone.use(({ appState }) => appState.set('background'));
    await backend.control('clock', { advanceSeconds: seconds });
    await page.clock.fastForward(seconds * 1000);
    await phone.use(({ appState }) => appState.set('active'));
  };

  await checkIn.click();
  await expect(checkIn).toHaveAccessibleName(/Done$/);
  const before = await readTasks();
  await stayAway(40);
  await stayAway(DAY_SECONDS);
  await expect(checkIn).toHaveAccessibleName(/Go$/);
  // The two absences together may add one read: 40 seconds ask for nothing, the day asks once.
  expect(await readTasks()).toBe(before + 1);
  await checkIn.click();
  await expect(button(page, 'Wallet Balance').getByLabel('1,270')).toBeVisible();

  await app.open('/agent-room/1004');
  // The Swedish locale writes dates as year-month-day, the form in which the calendar names its
  // buttons. It is read anew each time because the page's clock moves on.
  const today = () => page.evaluate(() => new Date().toLocaleDateString('sv'));
  await expect(button(page, await today())).toHaveAttribute('aria-pressed', 'true');
  // Over a Saturday the calendar goes on to the next week.
  for (let night = 0; night < 7; night++) await stayAway(DAY_SECONDS);
  await expect(button(page, await today())).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, await today())).toBeInViewport();
});
