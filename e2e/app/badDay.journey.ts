/*
 * Plays two journeys in which requests fail, stall or finish late, and checks what the user is
 * told and what she keeps. The first sends one chat message through a 503, a 401 and a success,
 * then puts the whole API behind a gateway page and finally behind silence. The second holds
 * single requests back, leaves the screen that made them, and then releases them. In both, a fault
 * has to be set up before the action that sends the request, so the order of the steps matters.
 */
import type { Route } from '@playwright/test';
import { giveConsent, say, timelineOf } from '../chat/chat.ts';
import { expect, test } from '../tools/journey.ts';
import { openLink } from '../tools/links.ts';
import { button } from '../tools/locators.ts';
import { pressTwiceAtOnce } from '../tools/mishaps.ts';
import { shown } from '../trade/bounty.ts';

/**
 * Serves twice: it picks the request that gets a scripted answer, and it filters the recorded
 * requests when they are counted.
 */
const SEND = { method: 'POST', path: 'home/agents/1005/messages' };

test('a message outlasts an expired token and a gateway, and no page is a dead end', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/401|502|503/);
  const alert = page.getByRole('alert');
  const retry = page.getByRole('button', { name: 'Retry message' });
  const message = timelineOf(page).getByText('Still there?');
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/chat/1005');
  await expect(shown(page, 'There are 13!')).toBeVisible();

  await backend.control('next', { ...SEND, raw: { status: 503, body: '' } });
  await say(page, 'Still there?');
  await expect(alert).toHaveText('Failed to send message.');

  await backend.control('token', { user: 'user_ada', expire: true });
  await backend.control('next', { ...SEND, status: 401, message: 'Expired.' });
  await retry.click();
  await expect(alert).toHaveText('Expired.');

  // Both presses fall on the same retry, yet the list below may grow by a single 200 after the 503
  // and the 401. A second send would show up as a fourth status.
  await pressTwiceAtOnce(retry);
  await expect
    .poll(async () => (await backend.requests(SEND)).map(({ status }) => status))
    .toEqual([503, 401, 200]);
  // By this id the server knows a message that it has stored already.
  const ids = (await backend.requests(SEND)).map(({ headers }) => headers['x-client-request-id']);
  // Three requests went out, so a set of size one means that both retries reused the id of the
  // first attempt.
  expect(new Set(ids).size).toBe(1);
  await expect(message).toHaveCount(1);

  const gatewayPage = { status: 502, contentType: 'text/html', body: '<h1>Bad Gateway</h1>' };
  await page.route('**/api/v1/**', (route) => route.fulfill(gatewayPage));
  await phone.use(({ links }) => links.receive('kestova://kdate/cake_day?agentId=1001'));
  await expect(shown(page, 'Something went wrong')).toBeVisible();

  // Playwright asks the handler registered last first, so this one takes over from the gateway
  // page. Its promise never settles, which leaves requests hanging, and the room must offer its
  // way back even so.
  await page.route('**/api/v1/**', () => new Promise(() => {}));
  await phone.use(({ links }) => links.receive('kestova://agent-room/1001'));
  await page.getByTestId('agent-room-screen').getByRole('button', { name: 'Back to the phone' }).click();
  await expect(page.getByTestId('agent-room-screen')).toHaveCount(0);
});

test('what ends after its screen was left is told where Ada is, and costs her no words', async ({
  app,
  page,
}) => {
  app.expectErrors(/503/);
  /** Holds a request back until the returned function lets it through or refuses it. */
  async function hold(address: string) {
    // Resolves with the first request to the address. Later ones are caught by the same route, but
    // a promise resolves just once, so the returned function does not answer them.
    const held = Promise.withResolvers<Route>();
    await page.route(address, (route) => held.resolve(route));
    return async (status?: number) => {
      // Waiting here lets the caller release the request even if the page has not sent it yet.
      const route = await held.promise;
      // Without a status the request goes on to the backend; with one, such as 503, it is answered
      // on the spot.
      await (status ? route.fulfill({ status }) : route.continue());
    };
  }
  await app.signIn('ada');
  await app.open('/tokens');
  await expect(page.getByLabel('1,250')).toBeVisible();

  const transfer = await hold('**/token-transfer');
  await button(page, 'Transfer tokens').click();
  await page.getByRole('textbox', { name: 'Transfer Token' }).fill('75');
  await button(page, 'Transfer').click();
  await button(page, 'Dismiss').click({ position: { x: 20, y: 20 } });
  await button(page, 'Check Token History').click();
  const lines = page.getByTestId('token-line');
  await expect(lines.first()).toBeVisible();
  await transfer();
  // 1,250 tokens less the 75 transferred leave 1,175, and the line ends with the change itself,
  // -75.
  await expect(lines.filter({ hasText: /Balance: 1,175-75$/ })).toBeVisible();

  await openLink(page, '/content/2790');
  const comment = await hold('**/api/v1/comments');
  await page.getByRole('textbox').fill('Worth keeping');
  await button(page, /^Send/).click();
  await page.goBack();
  // The text box must be gone before the refusal is released, or the alert could still come from
  // the open screen.
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await comment(503);
  await expect(page.getByRole('alert')).toHaveText("Couldn't send your comment.");
  await openLink(page, '/content/2790');
  await expect(page.getByRole('textbox')).toHaveValue('Worth keeping');
});
