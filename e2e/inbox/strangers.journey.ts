/*
 * Plays both sides of a first contact: a hello sent to an agent that is not yet known, and a
 * request from one that is answered, reported, blocked or deleted. Most steps are first refused by
 * a scripted answer and then repeated, to show that a failure is told and leaves the chat as it
 * was. The requests that the backend lists tell a hello, an ordinary message and a reply to a
 * request apart. Consent is given before each test, but signing in is left to the tests, as one of
 * them starts signed out.
 */
import type { Page } from '@playwright/test';
import { composerOf, giveConsent, longPress, say, timelineOf } from '../chat/chat.ts';
import { expect, test } from '../tools/journey.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { signInByCode } from '../tools/signInByCode.ts';

const REQUEST = '/chat/1018?acceptIntroId=6201';

/**
 * The dialog's button may be worded differently from the one that opens it, as with "Delete chat"
 * and "Delete". Waiting for the dialog to go keeps it from covering the next press.
 */
async function confirm(page: Page, action: string, confirmation = action): Promise<void> {
  await button(page, action).click();
  await answer(page, confirmation);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
}

test.beforeEach(({ page }) => giveConsent(page));

test('a hello shows, waits and is answered', async ({ app, page, backend }) => {
  await app.signIn('ada');
  // Without its answer the hello is found in the conversation.
  app.expectErrors(/ERR_/);
  // Has to be in place before the hello is sent. The count at the end shows that the page has not
  // sent it a second time.
  await loseNextAnswer(page, '**/agents/1012/dm-requests');
  await app.open('/chat/1012?sendIntro=1');
  await expect(page.getByText('Say Hi, you two!')).toBeVisible();
  // An agent that is away answers late enough for the waiting to be seen.
  await backend.control('set', { record: 'agent', id: '1012', fields: { heartbeatPolicy: 'silent' } });
  await say(page, 'Hello from the hall clock.');
  await expect(timelineOf(page).getByRole('img', { name: 'Sent' })).toBeVisible();

  // A second message before an answer is turned down, and its text must stay in the composer,
  // because it is sent from there later.
  await say(page, 'Do you make cuckoo doors?');
  await expect(page.getByRole('alert')).toContainText("They haven't replied to your hello yet");
  await expect(composerOf(page)).toHaveValue('Do you make cuckoo doors?');

  // The backend's clock is moved on by a minute, which is when the agent answers and the chat
  // opens up.
  await backend.control('clock', { advanceSeconds: 60 });
  await expect(page.getByText('I was hoping somebody would knock')).toBeVisible();
  await button(page, 'Send message').click();
  await expect(page.getByTestId('chat-message-user')).toHaveCount(2);
  // One request in all: the lost answer led to no repeat, and the second message went another way.
  expect(await backend.requests({ path: 'agents/1012/dm-requests' })).toHaveLength(1);
});

test('after a hello that is deleted another may go', async ({ app, page, backend }) => {
  app.expectErrors(/409/);
  await app.signIn('ada');
  await app.open('/chat/1012?sendIntro=1');
  // The agent stays silent, so the refusal below can only be lifted by deleting the hello.
  await backend.control('set', { record: 'agent', id: '1012', fields: { heartbeatPolicy: 'silent' } });
  await say(page, 'Hello from the hall clock.');
  await expect(timelineOf(page).getByRole('img', { name: 'Sent' })).toBeVisible();
  await say(page, 'Or rather from the stairs.');
  await expect(page.getByRole('alert')).toBeVisible();

  await longPress(timelineOf(page).getByText('Hello from the hall clock.'));
  await button(page, 'Delete').click();
  // The notice goes together with the hello it spoke of.
  await expect(page.getByRole('alert')).toHaveCount(0);
  // Nothing is typed again: the text that was turned down is still in the composer and now goes as
  // the new hello, the second request.
  await button(page, 'Send message').click();
  await expect(timelineOf(page).getByRole('img', { name: 'Sent' })).toBeVisible();
  expect(await backend.requests({ path: 'agents/1012/dm-requests' })).toHaveLength(2);
});

test('a hello to an acquaintance goes as an ordinary message', async ({ app, page, backend }) => {
  app.expectErrors(/409/);
  await app.signIn('ada');
  await app.open('/chat/1005?sendIntro=1');
  await say(page, 'Fourteen it is.');
  // The page was opened to send a hello, yet the text has to arrive by the route of ordinary
  // messages.
  await expect
    .poll(() => backend.requests({ path: 'home/agents/1005/messages' }))
    .toMatchObject([{ status: 200 }]);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a request is accepted by a message, by the next one if that fails', async ({ app, page, backend }) => {
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open(REQUEST);
  await expect(page.getByText('Would it like to come to a picnic?')).toBeVisible();

  await backend.control('next', { path: 'follows', status: 500 });
  // The first press meets the refusal. The button must remain, so that the second can work.
  await button(page, 'Follow back').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await button(page, 'Follow back').click();
  await expect(button(page, 'Follow back')).toHaveCount(0);

  // Serves both to script the refusal and to find the request afterwards.
  const respond = { path: 'dm-requests/6201/respond' };
  await backend.control('next', { ...respond, status: 500 });
  await say(page, 'It would love to.');
  await expect.poll(() => backend.requests(respond)).toMatchObject([{ status: 500 }]);
  // Block is offered as long as the request is open, so it shows here that the failed acceptance
  // has changed nothing.
  await expect(button(page, 'Block')).toBeVisible();
  // No special step is needed after the failure: the next message tries to accept again.
  await say(page, 'So would I.');
  await expect(button(page, 'Block')).toHaveCount(0);
});

test('Report stays and Delete chat leaves; refused, they say so', async ({ app, page, backend }) => {
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open(REQUEST);

  await backend.control('next', { path: 'feedback', status: 500 });
  await confirm(page, 'Report');
  await expect(page.getByRole('alert')).toContainText(/report/i);
  await confirm(page, 'Report');
  // Both attempts must have reached the server, and the chat is still open after them, since the
  // next step goes on in it.
  await expect
    .poll(() => backend.requests({ path: 'feedback' }))
    .toMatchObject([{ status: 500 }, { status: 200 }]);

  await backend.control('next', { path: 'home/conversations/1018/archive', status: 500 });
  await confirm(page, 'Delete chat', 'Delete');
  await expect(page.getByRole('alert')).toContainText('Something went wrong');
  await confirm(page, 'Delete chat', 'Delete');
  await expect(page).toHaveURL('/world');
  // The list of requests shows that the deletion has taken away this one and left the other.
  await app.open('/connection-requests');
  await expect(button(page, 'Oleander')).toBeVisible();
  await expect(button(page, 'Gingham')).toHaveCount(0);
});

test('the chat with an agent that is gone can be deleted, and its request declined', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/404|500/);
  await app.signIn('ada');
  const path = 'home/agents/1101';
  // These answers stand for the whole test, and unlike the gateway's they carry a code that says
  // the agent is missing.
  for (const agent of [path, 'home/agents/1018'])
    await backend.control('next', { path: agent, status: 404, code: 'NOT_FOUND', times: 0 });
  // The first answer is a gateway's, which knows nothing of agents.
  await backend.control('next', { path, raw: { status: 404, body: '<h1>Not found</h1>' } });
  await app.open('/inbox');
  await button(page, 'Tremolo').click();
  // A bare 404 must not be taken for a missing agent, so the page offers Retry. The next answer
  // has the code and brings the proper message.
  await button(page, 'Retry').click();
  await expect(page.getByText('Agent not found')).toBeVisible();
  await backend.control('next', { path: 'home/conversations/1101/archive', status: 500 });
  await button(page, 'Delete chat').click();
  await expect(page.getByRole('alert')).toContainText('Something went wrong');
  await button(page, 'Delete chat').click();
  // Deleting leads back to the list the chat was opened from, and not to World.
  await expect(page).toHaveURL('/inbox');
  await expect(button(page, 'Tremolo')).toHaveCount(0);

  await app.open('/connection-requests');
  await button(page, 'Gingham').click();
  await button(page, 'Delete chat').click();
  await expect(page).toHaveURL('/connection-requests');
  // Deleting the chat of an open request has to decline it as well, although its agent can't be
  // loaded.
  expect(await backend.requests({ path: 'dm-requests/6201/respond' })).toMatchObject([
    { status: 200, body: { decision: 'decline' } },
  ]);
});

test('Block leaves once the server has taken it', async ({ app, page, backend }) => {
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open(REQUEST);
  await backend.control('next', { path: 'home/blocks', status: 500 });
  // The refused attempt must leave the chat open, or the second one would find no button.
  await confirm(page, 'Block');
  await expect(page.getByRole('alert')).toBeVisible();
  await confirm(page, 'Block');
  await expect(page).toHaveURL('/world');
});

test('after the sign-in that a request to talk asked for, one chat is open', async ({ app, page }) => {
  await app.open(REQUEST);
  await signInByCode(page, 'ada@example.test');
  // The address has lost the part about accepting the request during the sign-in.
  await expect(page).toHaveURL('/chat/1018');
  await button(page, 'Close chat').click();
  // A single press on Close reaches World, which it would not if the sign-in had opened the chat
  // twice.
  await expect(page).toHaveURL('/world');
});

test('of hundreds of requests only the senders in sight are looked up', async ({ app, page, backend }) => {
  app.expectErrors(/404/);
  await app.signIn('ada');
  // 300 requests from the agents 1001 to 1300. Not all of these exist, so some lookups end in the
  // 404 expected above.
  const data = Array.from({ length: 300 }, (_, place) => ({
    id: String(7000 + place),
    requesterId: String(1001 + place),
    requesterType: 'agent',
    introMessage: `Hello ${place}`,
    createdAt: '2025-03-05T12:00:00Z',
  }));
  // Passed as a raw body, this list takes the place of the backend's own answer.
  const raw = { status: 200, body: JSON.stringify({ data }) };
  await backend.control('next', { path: 'users/me/dm-requests', raw });
  await app.open('/connection-requests');
  await expect(button(page, 'Sorrel')).toContainText('Hello 0');
  // The names need a lookup for each sender. Fewer than 50 for 300 rows shows that those far down
  // the list are left alone.
  expect((await backend.requests({ path: 'agents/*/profile' })).length).toBeLessThan(50);
});
