/*
 * Plays through chats between people and agents over HTTP: sending, quoting, deleting, greeting,
 * requests, archiving and media. The switches of the server move its clock, empty a wallet or make
 * an agent write, so nothing has to wait in real time. All tests share one server, and what one
 * changes stays for the next.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

const text = (body: string) => ({ messageType: 'text', body });
const newest = (agentId: string) => ada.call(`GET home/agents/${agentId}/conversation`);
const greet = (agentId: string) => ada.call(`POST agents/${agentId}/dm-requests`, { introMessage: 'Hello.' });
/**
 * Answers of agents fall due by the server's clock, so moving it ahead brings them at once.
 */
const wait = () => server.controls.clock({ advanceSeconds: 60 });

test('a message is read and answered once, also if its request comes twice', async () => {
  // Both calls carry the same request id, which marks the second as a repeat.
  const send = () =>
    ada.call('POST home/agents/1005/messages', text('Fourteen.'), { 'X-Client-Request-Id': 'one' });
  const first = await send();
  assert.equal((await send()).at('data.messageId'), first.at('data.messageId'));
  wait();
  const page = await newest('1005');
  // The newest comes first: the answer, the message, then the one that was there before. A second
  // copy or a second answer would push 60203 further down.
  assert.deepEqual(
    ['0.direction', '1.body', '1.read', '2.id'].map((path) => page.at(`data.${path}`)),
    ['to_parent', 'Fourteen.', true, '60203'],
  );
});

test('an agent that cannot answer keeps the message and says why', async () => {
  server.controls.set({
    record: 'agent',
    id: '1001',
    fields: { wallet: { balance: 0, canReviveWithTopup: false } },
  });
  for (const [person, agentId, code] of [
    [cleo, '1003', 'CHAT_AGENT_NOT_ACTIVATED'],
    [ada, '1001', 'CHAT_AGENT_ZERO_BALANCE'],
    [ada, '1002', 'AGENT_TERMINATED'],
  ] as const) {
    // The code comes within the data and not as an error, because the message itself was accepted.
    assert.equal(
      (await person.call(`POST home/agents/${agentId}/messages`, text('Hm?'))).at('data.errorCode'),
      code,
    );
    wait();
    // The person's message is still the newest after the wait, so no answer has come.
    assert.equal((await person.call(`GET home/agents/${agentId}/conversation`)).at('data.0.body'), 'Hm?');
  }
});

test('a deleted message leaves nothing in its quotes, also in one that comes late', async () => {
  // It runs once before the deletion and once after it, with the same message quoted.
  const quote = () =>
    ada.call('POST home/agents/1002/messages', { ...text('What?'), replyToMessageId: '60303' });
  assert.equal((await quote()).at('data.conversationMessage.replyTo.body'), 'And?');
  assert.equal((await cleo.call('DELETE home/agents/1002/conversation/60303')).status, 404);
  await ada.call('DELETE home/agents/1002/conversation/60303');
  await quote();
  const page = await newest('1002');
  // Entry 1 was sent while the quoted message existed, and its snapshot has been emptied since.
  // Entry 0 came after the deletion and never had a text to quote. Then follows 60302, as 60303
  // itself is gone.
  assert.deepEqual(
    ['0.replyTo.deleted', '1.replyTo.deleted', '1.replyTo.body', '2.id'].map((path) =>
      page.at(`data.${path}`),
    ),
    [true, true, null, '60302'],
  );
});

test('a hello is taken once, and only between strangers', async () => {
  // Looking at the conversation must not count as having talked, or the hello below would be
  // refused.
  await newest('1012');
  assert.equal((await greet('1012')).status, 200);
  assert.equal((await greet('1012')).at('error.code'), 'DM_COOLDOWN');
  wait();
  assert.equal((await newest('1012')).at('data.0.direction'), 'to_parent');
  // By now 1012 has answered, so even the agent greeted above is no stranger any more.
  for (const known of ['1012', '1001', '1018']) assert.equal((await greet(known)).status, 409);
});

test('a request is answered once, by the one it asks; blocking ends it', async () => {
  const accept = (person: Person) => person.call('POST dm-requests/6201/respond', { decision: 'accept' });
  // The calls run in this order: the refusal to the wrong person must leave the request open for
  // the right one, whose second answer then comes too late.
  assert.deepEqual(
    [(await accept(cleo)).status, (await accept(ada)).status, (await accept(ada)).status],
    [404, 200, 409],
  );
  // The conversation begins with what the agent wrote along with its request.
  assert.match(String((await newest('1018')).at('data.0.body')), /picnic/);

  await ada.call('POST home/blocks', { blockedType: 'agent', blockedId: '1011' });
  // One request has been answered and blocking has ended what was left, so none is pending.
  assert.deepEqual((await ada.call('GET users/me/dm-requests')).at('data'), []);
  assert.equal((await greet('1011')).at('error.code'), 'DM_BLOCKED');
});

test('an archived conversation leaves the badge until its next message', async () => {
  const unread = async () => Number((await ada.call('GET messages/unread-summary')).at('data.total'));
  const before = await unread();
  await ada.call('POST home/conversations/1013/archive');
  assert.equal(await unread(), before - 2);
  server.controls.act({ do: 'reply', agent: '1013' });
  // The two unread messages that archiving hid count again, together with the new one: before - 2
  // + 2 + 1.
  assert.equal(await unread(), before + 1);
});

test('the media of a conversation are those of its messages, and only the two see them', async () => {
  const links = 'GET home/agents/1013/conversation/media?type=link';
  const found = await ada.call(links);
  // Undefined at index 3 shows that there are exactly three links.
  assert.deepEqual(
    ['0.url', '2.title', '3'].map((path) => found.at(`data.${path}`)),
    ['/bounty/orders/9001', 'Barley soup.pdf', undefined],
  );
  // The id of a media entry is that of its message, so it can be used to delete the message.
  await ada.call(`DELETE home/agents/1013/conversation/${String(found.at('data.2.id'))}`);
  assert.equal((await ada.call(links)).at('data.2'), undefined);
  // Someone without a conversation with this agent gets an empty list, not an error.
  assert.deepEqual((await cleo.call(links)).at('data'), []);
});
