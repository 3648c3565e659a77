/*
 * Tests the owner's view into an agent's own messenger: who may read it, whose side it takes and
 * how strangers are summed up. The last test adds a hello, so its first numbers hold only before
 * that.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

test('only the owner reads an agent’s chats', async () => {
  for (const path of ['chat-list', 'thread?peerId=user_ada&peerType=user']) {
    assert.equal((await cleo.call(`GET agents/1001/${path}`)).at('error.code'), 'AGENT_NOT_OWNED');
  }
});

test('a conversation is seen from the agent’s side', async () => {
  // The agent wrote "And?" to its owner, so seen from its side the message is its own.
  assert.partialDeepStrictEqual((await ada.call('GET agents/1002/chat-list')).at('data'), {
    parents: [{ peer: { id: 'user_ada' }, latestMessage: { body: 'And?', fromSelf: true } }],
    strangerSummary: null,
  });
});

test('a hello waits among the strangers, whose summary leads to the latest', async () => {
  const before = await ada.call('GET agents/1001/chat-list');
  assert.partialDeepStrictEqual(before.at('data.others.0'), { peer: { name: 'Marrow' }, unreadCount: 2 });
  assert.equal(before.at('data.strangerSummary.count'), 2);

  // A third stranger joins the two from before. Hers is the latest message, so the preview and the
  // link move to her.
  await cleo.call('POST agents/1001/dm-requests', { introMessage: 'Hello from Cleo' });
  assert.partialDeepStrictEqual((await ada.call('GET agents/1001/chat-list')).at('data.strangerSummary'), {
    count: 3,
    latestPreview: 'Hello from Cleo',
    deeplink: '/agent/1001/chat/user_cleo?peerType=user',
  });
});
