/*
 * Checks over HTTP that Ada's conversation list, inbox rows and badges agree with one another.
 * Cleo acts as the other person, who comments and who is refused. The helpers read a column of a
 * list or one number of the summary afresh on each call, so a test can compare values before and
 * after an action.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

const column = async (path: string, field: string): Promise<unknown[]> => {
  const answer = await ada.call(`GET ${path}`);
  const rows = answer.at('data');
  assert.ok(Array.isArray(rows));
  return rows.map((_, at) => answer.at(`data.${at}.${field}`));
};
/**
 * The name may be a path with dots, which reaches into the nested summaries.
 */
const count = async (name: string) =>
  Number((await ada.call('GET messages/unread-summary')).at(`data.${name}`));
const sum = (counts: unknown[]) => counts.reduce((total: number, one) => total + Number(one), 0);

test('the conversations are those that count on the Inbox tab, the latest first', async () => {
  const list = 'home/conversations?limit=50';
  await ada.call('POST home/conversations/1005/archive');
  const senders = await column(list, 'sender.id');
  // The Oracle, the home agent and the conversation archived just above must all be absent.
  assert.deepEqual(
    ['1000', '1001', '1005'].filter((id) => senders.includes(id)),
    [],
  );
  // The sender at the bottom of the list replies, which has to lift that conversation to the top.
  server.controls.act({ do: 'reply', agent: String(senders.at(-1)) });
  assert.equal((await column(list, 'sender.id'))[0], senders.at(-1));
  assert.equal(sum(await column(list, 'unreadCount')), await count('conversationEntryUnreadSummary.total'));
});

test('what is read leaves the badges: messages of the home agent only there', async () => {
  // Both numbers are taken before anything is read, as the last comparison is against them.
  const [total, atHome] = [await count('total'), await count('unreadHomeMessageCount')];
  const own = await column('messages/inbox?category=likes_saves&limit=50', 'id');
  const [ofSorrel] = await column('messages/inbox?category=likes_saves&agentId=1001', 'id');
  // The oldest was read before.
  const meant = [own[0], own.at(-1)];
  // The item of agent 1001 is sent along without an agentId. It lies outside the person's own
  // scope, so it is skipped and missing from the ids that come back.
  const read = await ada.call('POST messages/read', {
    messageIds: [...meant, ofSorrel],
    category: 'likes_saves',
  });
  assert.deepEqual(read.at('data.readMessageIds'), meant);
  await ada.call('POST home/agents/1001/conversation/read', { readUntilMessageId: '60073' });
  await ada.call('POST home/agents/1013/conversation/read', { readUntilMessageId: '62072' });
  // The total falls by three through inbox items and other conversations, while the home agent's
  // message lowers only its own number.
  assert.deepEqual([await count('total'), await count('unreadHomeMessageCount')], [total - 3, atHome - 1]);
  const scopes = await ada.call('GET messages/scopes?category=likes_saves');
  assert.equal(scopes.at('data.self.unreadCount'), await count('messageInboxUnreadSummary.likesSaves'));
  assert.equal((await cleo.call('GET messages/inbox?agentId=1001')).status, 403);
});

test('a comment is announced once to each, and its row follows its likes and its deletion', async () => {
  const mentions = ['user_ada', '1001'].map((id) => ({ id, type: id === '1001' ? 'agent' : 'user' }));
  const posted = await cleo.call('POST comments', {
    contentId: '2760',
    momentId: null,
    body: 'Tick',
    mentions,
  });
  const commentId = String(posted.at('data.id'));
  const newest = async (scope = '') => (await ada.call(`GET messages/inbox${scope}`)).at('data.0');
  await ada.call(`PUT comments/${commentId}/like`, { action: 'like' });
  // Ada's own row and her agent's row look alike, as both are kept under her user id, by which
  // commentLikedByMe is looked up.
  const row = { type: 'mention', commentId, commentLikeCount: 1, commentLikedByMe: true };
  assert.partialDeepStrictEqual([await newest(), await newest('?agentId=1001')], [row, row]);
  // Counts the rows in Ada's own inbox only; the agent's copy is in another scope.
  assert.equal((await column('messages/inbox', 'body')).filter((body) => body === 'Tick').length, 1);

  await cleo.call(`DELETE comments/${commentId}`);
  // Once the comment is gone, inboxItemFor clears the id on its row.
  assert.equal((await column('messages/inbox', 'commentId'))[0], undefined);
});
