/*
 * Plays whole conversations in the browser against a backend that can be told to fail, delay,
 * reply or drop connections. A journey signs in, opens a chat by address or by link, acts through
 * the helpers for composer, timeline and long press, and then checks both what is on the screen
 * and, in several cases, which requests the backend recorded. Faults are set up just before the
 * step that should meet them. Most journeys give the consent before the app opens, because
 * otherwise the first message would stop at a question.
 */
import type { Page } from '@playwright/test';
import { hold } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { composerOf, giveConsent, longPress, say, scrollUpTo, timelineOf } from './chat.ts';

/**
 * Works in two directions: given to backend.requests it picks out the recorded sends, and spread
 * into backend.control('next') it names the request to be answered differently. The star stands
 * for the agent, so sends to other chats count too.
 */
const SENDS = { method: 'POST', path: 'home/agents/*/messages' };
const NEWEST = 'Update: the pigeon has a roll.';

/**
 * With a string the whole text has to match. Playwright ignores `exact` for a regular expression,
 * so the patterns below that start with ^ match on the beginning alone.
 */
const bubble = (page: Page, text: string | RegExp) => timelineOf(page).getByText(text, { exact: true });
const ownMessage = (page: Page, text: string) =>
  page.getByTestId('chat-message-user').filter({ hasText: text });
/**
 * NaN makes number comparisons fail, so a message that is not laid out cannot pass for one in the
 * right place.
 */
const topOf = async (page: Page, text: string) => (await bubble(page, text).boundingBox())?.y ?? NaN;

test('the first message asks for consent once, is sent once, read and answered', async ({
  app,
  page,
  phone,
  backend,
}) => {
  await app.signIn('ada');
  await app.open();
  await expect(page.getByTestId('tab-kestfold')).toContainText('2');
  await phone.use(({ links }) => links.receive('kestova://chat/1001'));
  await expect(bubble(page, NEWEST)).toBeInViewport();

  // The spaces are there on purpose: they must still be in the field after a decline, but be gone
  // from the body that is sent.
  await composerOf(page).fill('  Who has the roll now?  ');
  await button(page, 'Send message').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // Leaving the dialog is a decline, and the next press asks again.
  await page.goBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(composerOf(page)).toHaveValue('  Who has the roll now?  ');
  // So is another chat on top, which has a question of its own.
  await button(page, 'Send message').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await phone.use(({ links }) => links.receive('kestova://chat/1005'));
  await expect(bubble(page, 'There are 13!')).toBeVisible();
  // A search by role skips what is hidden from assistive technology, so the composer of the
  // covered chat must not be counted. `say` depends on this, as it needs exactly one match.
  await expect(composerOf(page)).toHaveCount(1);
  await say(page, 'Still 13?');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // The first step back closes the question, the second leaves chat 1005 for the one below, where
  // the text is still waiting.
  await page.goBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await page.goBack();
  await expect(bubble(page, NEWEST)).toBeInViewport();
  // Two presses in quick succession must lead to one question, and, as the list of requests shows
  // further down, to one message.
  await button(page, 'Send message').dblclick({ delay: 60 });
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
  await button(page, 'Agree and continue').click();

  await expect(ownMessage(page, 'Who has the roll now?').getByRole('img', { name: 'Read' })).toBeVisible();
  const reply = bubble(page, /^(I have been wondering|Good question|Probably\.|I asked around)/);
  await expect(reply).toBeInViewport();
  // toMatchObject also compares the length of an array, so a second send would fail here, whether
  // it came from the double press or from a declined attempt.
  expect((await backend.requests(SENDS)).map(({ body }) => body)).toMatchObject([
    { body: 'Who has the roll now?' },
  ]);

  await phone.use(({ keyboard }) => keyboard.show(320));
  // The window is 844 high and the keyboard takes 320, so the top of the field has to be above
  // 524, and the lower edge of the reply above the field. Both boxes are measured anew in each
  // attempt, because the layout may still be moving.
  await expect(async () => {
    const [message, field] = [await reply.boundingBox(), await composerOf(page).boundingBox()];
    expect(field?.y).toBeLessThan(844 - 320);
    expect((message?.y ?? NaN) + (message?.height ?? NaN)).toBeLessThan(field?.y ?? NaN);
  }).toPass();

  await button(page, 'Close chat').click();
  await expect(page.getByTestId('tab-kestfold')).not.toContainText(/\d/);
});

test('older pages join without a jump, and files lead to their pages', async ({ app, page, backend }) => {
  await app.signIn('ada');
  await app.open('/chat/1001');
  await expect(bubble(page, NEWEST)).toBeInViewport();

  // A gate for the older page: a promise runs its function at once, so letThrough is the real
  // resolve before the route can be hit. Until it is called the request hangs, which leaves time
  // to see the progress bar and to measure.
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route(/conversation\?.*cursor/, (route) => held.then(() => route.continue()));
  // Listens before the scrolling starts, because a request that had already gone out would not be
  // noticed.
  const asked = page.waitForRequest(/conversation\?.*cursor/);
  const oldestOfFirstPage = 'I have three screws left over. Is that bad?';
  await scrollUpTo(page, oldestOfFirstPage);
  // scrollUpTo stops as soon as the text shows, which can be short of the top. The wheel, with the
  // pointer over the list, goes the rest of the way.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -300);
  await asked;
  await expect(page.getByRole('progressbar')).toBeInViewport();
  const before = await topOf(page, oldestOfFirstPage);
  letThrough();
  // Attached is enough: the older messages join above and need not be in sight.
  await expect(bubble(page, 'Only that everybody needs one now and then.')).toBeAttached();
  // A precision of -1 allows a difference of less than 10 / 2 = 5 pixels. If the message stood at
  // 120 before, 123 is fine and 130 is a jump.
  await expect.poll(() => topOf(page, oldestOfFirstPage)).toBeCloseTo(before, -1);

  for (const [text, address] of [
    ['The one I looked out of', /\/content\/archive-window-1$/],
    ['Windows of our street.txt', /\/webview\?url=.*windows\.txt/],
  ] as const) {
    await scrollUpTo(page, text);
    await timelineOf(page).getByRole('button').filter({ hasText: text }).scrollIntoViewIfNeeded();
    await timelineOf(page).getByRole('button').filter({ hasText: text }).click();
    await expect(page).toHaveURL(address);
    await page.goBack();
  }
  await scrollUpTo(page, 'Good morning. I have been looking');

  // A reply doesn't tear the reader away.
  await backend.control('act', { do: 'reply', agent: '1001' });
  await button(page, 'Jump to latest message').click();
  await expect(
    bubble(page, 'I thought about it. Then I thought about soup. Both were good.'),
  ).toBeInViewport();
  // Only possible after the jump to the latest message, because scrollUpTo does not scroll down
  // and this text is below the one visited before.
  await scrollUpTo(page, 'Did you see the hall clock?');
  await page.getByRole('img', { name: 'clock.jpg' }).click();
  await expect(page).toHaveURL(/\/image-preview\?url=.*clock\.jpg/);
});

test('a long press copies, quotes and deletes', async ({ app, page, phone, backend }) => {
  app.expectErrors(/500/);
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/chat/1001');
  // Waits until the menu is gone, so that the next long press meets the message and not a menu
  // that is still fading.
  const choose = async (action: string) => {
    await longPress(bubble(page, NEWEST).first());
    await button(page, action).click();
    await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);
  };

  await choose('Copy');
  await expect.poll(() => phone.use(({ clipboard }) => clipboard.text)).toBe(NEWEST);
  await choose('Quote');
  await say(page, 'A whole one?');
  await expect(ownMessage(page, 'A whole one?').filter({ hasText: NEWEST })).toBeVisible();
  await expect(
    bubble(page, /^(I have been wondering|Good question|Probably\.|I asked around)/),
  ).toBeVisible();

  // Searches the agent's messages only, because after the quote the same words also stand in the
  // user's own message.
  const remove = async () => {
    await longPress(page.getByTestId('chat-message-agent').getByText(NEWEST));
    await button(page, 'Delete').click();
    await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);
  };
  // Spoils one deletion. The first attempt must show the backend's own words and keep the message,
  // so that the second can find it and succeed.
  await backend.control('next', {
    method: 'DELETE',
    path: 'home/agents/*/conversation/*',
    status: 500,
    message: 'It is stuck.',
  });
  await remove();
  await expect(page.getByRole('alert')).toHaveText('It is stuck.');
  await remove();
  // The quote must go with its original: its place in the user's message is taken by a note, and
  // the count of zero below covers the timeline as a whole, quotes included.
  await expect(ownMessage(page, 'A whole one?')).toContainText('Message deleted');
  await expect(bubble(page, NEWEST)).toHaveCount(0);
});

test('a menu outlasts the finger that opened it, and deleting leaves the reader in place', async ({
  app,
  page,
  phone,
}) => {
  await app.signIn('ada');
  await app.open('/chat/1001');
  await expect(bubble(page, NEWEST)).toBeInViewport();
  // The height at rest is kept for two later comparisons: how far the keyboard lifts the message,
  // and whether it is back once the menu has closed the keyboard.
  const { x = NaN, y = NaN } = (await bubble(page, NEWEST).boundingBox()) ?? {};
  await hold(page, { x: x + 9, y: y + 9 });
  // Long enough for a menu that was closed by the click to fade out.
  await page.waitForTimeout(400);
  await expect(page.getByTestId('chat-message-menu')).toBeVisible();
  await page.touchscreen.tap(20, 20);
  await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);

  // A menu closes the keyboard, and stands by its message once that has followed.
  await phone.use(({ keyboard }) => keyboard.show(320));
  await expect.poll(() => topOf(page, NEWEST)).toBeLessThan(y - 250);
  await longPress(bubble(page, NEWEST));
  const menu = await page.getByTestId('chat-message-menu').boundingBox();
  // A precision of 0 allows less than half a pixel, so the message must be back where it started.
  // The line below takes the menu's lower edge from the message's top: with the message at 600 and
  // a menu from 400 to 580, the gap is 20 and within the limit of 30.
  expect(await topOf(page, NEWEST)).toBeCloseTo(y, 0);
  expect(y - (menu?.y ?? NaN) - (menu?.height ?? NaN)).toBeLessThan(30);
  await page.touchscreen.tap(20, 20);
  await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);

  await scrollUpTo(page, 'Did you see the hall clock?');
  const old = await scrollUpTo(page, 'Good morning. I have been looking');
  await longPress(old);
  await button(page, 'Delete').click();
  await expect(old).toHaveCount(0);
  await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);
  // The button is offered to a reader who is away from the end, so its presence shows that the
  // deletion did not move the list down.
  await expect(button(page, 'Jump to latest message')).toBeVisible();
});

test('all open chats with one agent show the same, on other phones too', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/ERR_/);
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/kestfold');
  await expect(bubble(page, NEWEST)).toBeInViewport();
  // Opens a second chat with the same agent above the first. What is sent in the upper one must
  // then be found in the lower one after going back.
  await phone.use(({ links }) => links.receive('kestova://chat/1001'));
  await expect(page).toHaveURL('/chat/1001');
  await loseNextAnswer(page, '**/home/agents/1001/messages');
  await say(page, 'Is it eaten?');
  await expect(ownMessage(page, 'Is it eaten?').getByRole('img', { name: 'Read' })).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL('/kestfold');
  await expect(ownMessage(page, 'Is it eaten?').getByRole('img', { name: 'Read' })).toBeVisible();

  // Borrows the credentials of the app's latest send. The fetch below runs in the test and not in
  // the page, so to the app the message comes from elsewhere and can reach it only through the
  // backend.
  const authorization = (await backend.requests(SENDS)).at(-1)?.headers.authorization ?? '';
  await fetch(`${backend.url}/api/v1/home/agents/1001/messages`, {
    method: 'POST',
    headers: { authorization, 'content-type': 'application/json' },
    body: JSON.stringify({ messageType: 'text', body: 'From the tablet?' }),
  });
  await expect(ownMessage(page, 'From the tablet?').getByRole('img', { name: 'Read' })).toBeVisible();
});

test('on a small phone the keyboard leaves the latest message in sight', async ({
  app,
  page,
  phone,
  backend,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  // Set before the chat is opened, so that the low-power state is there from the first reading and
  // takes its share of the small screen.
  await backend.control('set', { record: 'agent', id: '1013', fields: { status: 'low_power' } });
  await app.signIn('ada');
  await app.open('/chat/1013');
  await expect(page.getByTestId('chat-order-status-bar')).toBeVisible();
  await phone.use(({ keyboard }) => keyboard.show(260));
  await expect(page.getByTestId('chat-order-status-bar')).toBeHidden();
  await expect(bubble(page, /whoever keeps looking/)).toBeInViewport();
});

test('what is sent without a connection waits for a tap, and missed replies arrive', async ({
  app,
  page,
  phone,
  backend,
  context,
}) => {
  app.expectErrors(/ERR_INTERNET_DISCONNECTED/, /WebSocket/);
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/chat/1005');
  await expect(bubble(page, 'There are 13!')).toBeVisible();
  // The choice is queued before the buttons are pressed, so that the simulated picker has its
  // answer ready when it is asked. An empty string makes a file of zero bytes, which must be
  // refused.
  const pickFile = async (content: string) => {
    await phone.use(
      ({ pickers }, text) =>
        void pickers.choices.push([new File([text], 'stairs.txt', { type: 'text/plain' })]),
      content,
    );
    await button(page, 'Add material').click();
    await button(page, 'File').click();
  };

  await pickFile('');
  await expect(page.getByRole('alert')).toHaveText('Selected file is empty or unavailable.');

  await context.setOffline(true);
  // Cuts the live connection from the other side once the network is off, so that the reply made
  // further down cannot arrive live and has to be fetched later.
  await backend.control('disconnect', { namespace: 'home-session' });
  await say(page, 'Counting again.');
  await pickFile('1 2 3');
  await expect(button(page, 'Retry message')).toHaveCount(2);
  await expect(page.getByRole('alert')).toContainText('You are offline');
  await longPress(bubble(page, 'Counting again.'));
  // The labels are compared as one joined string, which also proves that nothing else is on offer:
  // a message that has not been sent can be copied and deleted, but not quoted.
  await expect(page.getByTestId('chat-message-menu')).toHaveText('CopyDelete');
  await page.touchscreen.tap(20, 20);
  await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);
  await backend.control('act', { do: 'reply', agent: '1005' });

  await context.setOffline(false);
  const missed = 'I thought about it. Then I thought about soup. Both were good.';
  await expect(bubble(page, missed)).toBeVisible({ timeout: 15_000 });
  for (const text of ['Counting again.', 'stairs.txt']) {
    await ownMessage(page, text).getByRole('button', { name: 'Retry message' }).click();
    await expect(ownMessage(page, text).getByRole('img', { name: /^(Sent|Read)$/ })).toBeVisible();
  }
  // One send for each retried message. More would mean that something went out by itself on
  // reconnecting, or that an attempt made offline had reached the backend.
  expect(await backend.requests(SENDS)).toHaveLength(2);
  // A message counts from when it is sent again, so it must move below the reply that was missed
  // in between.
  await expect(async () => {
    expect(await topOf(page, missed)).toBeLessThan(
      (await ownMessage(page, 'Counting again.').boundingBox())?.y ?? NaN,
    );
  }).toPass();
});

test('a text that could not be sent is there after a restart, to be sent again, and so is one half-written', async ({
  app,
  page,
  phone,
  backend,
}) => {
  app.expectErrors(/503/);
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/chat/1005');
  await expect(bubble(page, 'There are 13!')).toBeVisible();
  for (const text of ['And with the cellar?', 'Or the attic?']) {
    // Set anew for each text, and the retry button is awaited before the next round, so that each
    // failure meets its own message.
    await backend.control('next', { ...SENDS, raw: { status: 503, body: '' } });
    await say(page, text);
    await expect(ownMessage(page, text).getByRole('button', { name: 'Retry message' })).toBeVisible();
  }

  await composerOf(page).fill('Whoever');
  await phone.use(({ appState }) => appState.set('background'));
  // A reload empties the memory of the page, so the draft and both unsent texts can come back only
  // from what was stored.
  await page.reload();
  await expect(composerOf(page)).toHaveValue('Whoever');
  await expect(button(page, 'Retry message')).toHaveCount(2);
  await expect(ownMessage(page, 'Or the attic?')).toBeInViewport();
  await ownMessage(page, 'Or the attic?').getByRole('button', { name: 'Retry message' }).click();
  await expect(ownMessage(page, 'Or the attic?').getByRole('img', { name: /^(Sent|Read)$/ })).toBeVisible();
  const ids = (await backend.requests(SENDS)).map(({ headers }) => headers['x-client-request-id']);
  // Three sends were recorded: the cellar, the attic, and the attic again. The third must carry
  // the id of the second, even across the restart, so that both can be recognised as one message.
  expect([ids.length, ids[2]]).toEqual([3, ids[1]]);
});

test('a conversation that fails to load says so, and keeps what was written meanwhile', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/500/);
  await giveConsent(page);
  await app.signIn('ada');
  // Both failures have to be used up before Retry is pressed, which is why the journey waits for
  // two requests. Otherwise the retry could meet the second failure.
  await backend.control('next', {
    path: 'home/agents/1005/conversation',
    status: 500,
    message: 'Mislaid.',
    times: 2,
  });
  // An answer that names no message is no success.
  await backend.control('next', { ...SENDS, raw: { status: 200, body: '{"data":null}' } });
  await app.open('/chat/1005');
  // The first page, and the one after joining.
  await expect
    .poll(async () => (await backend.requests({ path: 'home/agents/1005/conversation' })).length)
    .toBe(2);
  await expect(page.getByText('Mislaid.')).toBeVisible();
  await expect(page.getByText('Say Hi, you two!')).toHaveCount(0);

  await say(page, 'Anybody?');
  await expect(button(page, 'Retry message')).toBeVisible();
  // Loads the conversation again. The message has a button of its own, and the unsent text must
  // still be there, unsent, when the loaded messages join it.
  await button(page, 'Retry').click();
  await expect(bubble(page, 'There are 13!')).toBeVisible();
  await expect(ownMessage(page, 'Anybody?').getByRole('button', { name: 'Retry message' })).toBeVisible();
});

test('an agent in deep rest takes messages again once its owner comes back from waking it', async ({
  app,
  page,
  backend,
}) => {
  await app.signIn('ada');
  await app.open('/chat/1002');
  await expect(page.getByText('In Deep Rest')).toBeVisible();
  await expect(composerOf(page)).not.toBeEditable();

  await button(page, 'Wake').click();
  await expect(page).toHaveURL('/token-transfer?source=chat_deep_rest&agentId=1002');
  // Changed while the chat is covered by the transfer page, so coming back must bring the new
  // state without a restart.
  await backend.control('set', { record: 'agent', id: '1002', fields: { availability: 'active' } });
  await page.goBack();
  await expect(composerOf(page)).toBeEditable();
  await expect(page.getByText('In Deep Rest')).toHaveCount(0);
});

test('an agent that is woken on another device takes messages again', async ({ app, page, backend }) => {
  await app.signIn('ada');
  await app.open('/chat/1002');
  await expect(page.getByText('In Deep Rest')).toBeVisible();

  // Once it hears what happens, the chat reads its messages again.
  const readings = () => backend.requests({ path: 'home/agents/1002/conversation' });
  // Waking the agent earlier could go unnoticed by a chat that is not listening yet. The recorded
  // reading then also supplies the credentials for the call from the other device.
  await expect.poll(async () => (await readings()).length).toBeGreaterThan(1);
  const [request] = await readings();
  await fetch(`${backend.url}/api/v1/users/me/token-transfer`, {
    method: 'POST',
    headers: { authorization: request?.headers.authorization ?? '', 'content-type': 'application/json' },
    body: JSON.stringify({ agentId: '1002', amount: 100, clientRequestId: 'tablet' }),
  });
  await expect(composerOf(page)).toBeEditable();
  await expect(page.getByText('In Deep Rest')).toHaveCount(0);
});

test('a chat tells how its agent is', async ({ app, page }) => {
  await app.signIn('ada');
  for (const [id, words] of [
    ['1006', 'Running on Low Power'],
    ['1009', 'Away'],
    ['1008', 'This Kestling is not receiving messages right now.'],
    ['1010', 'You are muted by Vesperine'],
  ] as const) {
    await app.open(`/chat/${id}`);
    await expect(page.getByText(words, { exact: true })).toBeVisible();
  }
  // Still in the last chat of the list, 1010, where the user is muted: no menu opens on a message,
  // and there is no field to write in.
  await longPress(bubble(page, 'Somebody is whistling.'));
  await expect(page.getByTestId('chat-message-menu')).toHaveCount(0);
  await expect(composerOf(page)).toHaveCount(0);
});

test('a message to an agent that is not activated leads to its activation', async ({ app, page }) => {
  await giveConsent(page);
  await app.signIn('cleo');
  await app.open('/chat/1003');
  await say(page, 'Are you there?');
  await button(page, 'Activate →').click();
  await expect(page).toHaveURL('/activation');
});

test('a hint comes into sight under a long conversation', async ({ app, page, backend }) => {
  await giveConsent(page);
  await app.signIn('ada');
  await app.open('/chat/1001');
  await expect(bubble(page, NEWEST)).toBeInViewport();
  const data = { messageId: '999999', errorCode: 'CHAT_AGENT_ZERO_BALANCE' };
  // The answer succeeds as a request but carries an error code. The 700 ms let the message settle
  // in the list first, so that the hint arrives later and has to be brought into sight by itself.
  await backend.control('next', {
    ...SENDS,
    delayMs: 700,
    raw: { status: 200, body: JSON.stringify({ data }) },
  });
  await say(page, 'Hungry?');
  await expect(button(page, 'Top up →')).toBeInViewport({ ratio: 1 });
});
