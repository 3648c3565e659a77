/*
 * Checks what the app does in the background of its first minutes: counting active time, keeping
 * the inbox badge current and redeeming an invite code. The first two journeys install a fake
 * clock before the app opens and move it by hand, so minutes pass in moments. The results are read
 * mostly from the requests that the backend has recorded.
 */
import { expect, test } from '../tools/journey.ts';
import { signInByCode } from '../tools/signInByCode.ts';

// Leaps in time end requests that are under way.
const TIMED_OUT = /flushing PostHog/;

test('active time counts in the foreground only', async ({ app, backend, page, phone }) => {
  app.expectErrors(TIMED_OUT);
  const heartbeats = () => backend.requests({ path: 'users/me/activity-heartbeats' });
  await page.clock.install();
  // No request for another token may be under way when the time leaps.
  await backend.control('token', { user: 'user_ada', lifeSeconds: 3600 });
  await app.signIn('ada');
  await app.open('/world');
  await expect(page.getByTestId('tab-world')).toBeVisible();

  // At one heartbeat for 30 active seconds, 95 seconds give three, at 30, 60 and 90, with five
  // seconds left over.
  await page.clock.runFor(95_000);
  await expect.poll(async () => (await heartbeats()).length).toBe(3);
  const [first] = await heartbeats();
  expect(first?.body).toMatchObject({ surface: 'world', activeSeconds: 30, routePath: '/world' });

  await phone.use(({ appState }) => appState.set('background'));
  // Five minutes in the foreground would add ten heartbeats. The total of four below leaves room
  // for just the one earned by the 31 seconds after the return.
  await page.clock.runFor(5 * 60_000);
  await phone.use(({ appState }) => appState.set('active'));
  await page.clock.runFor(31_000);
  await expect.poll(async () => (await heartbeats()).length).toBe(4);
});

test('the inbox badge is live again after its connection and token were lost', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(TIMED_OUT, /401/);
  const badge = page.getByTestId('tab-inbox');
  const answerUnread = (total: number) =>
    backend.control('next', { path: 'messages/unread-summary', times: 0, patch: { data: { total } } });
  await page.clock.install();
  await answerUnread(100);
  await app.signIn('ada');
  await app.open('/world');
  await expect(badge).toContainText('99+');

  await backend.control('token', { user: 'user_ada', expire: true });
  await backend.control('disconnect', { namespace: 'notifications' });
  // The total changes after the connection is cut, so the badge can show 7 only if the app gets
  // through again by itself.
  await answerUnread(7);
  // The old token is taken for good until its minute is over.
  await expect(async () => {
    // Each try moves the clock by five seconds and looks briefly. The short timeout and the zero
    // interval keep real waiting low, as it is the page's clock that has to advance.
    await page.clock.runFor(5000);
    await expect(badge).toContainText('7', { timeout: 500 });
  }).toPass({ intervals: [0] });
});

test('a friend’s code that came before the sign-in is redeemed once', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.open();
  // The code arrives while nobody is signed in, so it has to be kept until there is an account to
  // redeem it for.
  await phone.use(({ links }) => links.receive('kestova://activation?inviteCode=WELCOME1'));
  await signInByCode(page, 'cleo@example.test');
  await expect(page).toHaveURL(/\/activation/);

  const redeemed = () => backend.requests({ path: 'users/me/activation-invite' });
  await expect.poll(async () => (await redeemed()).length).toBe(1);
  // The next start must not try it again.
  await app.open('/world');
  await expect(page.getByTestId('tab-inbox')).toBeVisible();
  // Gives a second attempt time to show itself. The whole list is compared afterwards, so any
  // further request would fail the check, whatever its status.
  await page.waitForTimeout(1000);
  expect((await redeemed()).map(({ body, status }) => [body, status])).toEqual([
    [{ inviteCode: 'WELCOME1' }, 200],
  ]);
});
