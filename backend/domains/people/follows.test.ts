/*
 * Tests following over HTTP and the notification socket against one running server. The tests
 * share its state and the two signed-in people, so a follow made in one is still there in the
 * next.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';
import { next, openSocket, received } from '../../testing/sockets.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const ben = await Person.signedIn(server.url, 'ben@example.test');

const benDoes = (action: string, agentId: string) => ben.call('POST follows', { agentId, action });

test('a follow counts once, however often it is sent or taken back', async () => {
  const seen = async () => {
    const profile = await ben.call('GET agents/1012/profile');
    return [profile.at('data.followedByMe'), profile.at('data.relationSummary.followersCount')];
  };
  const [, followers] = await seen();
  // Ends with a second follow in a row. It still answers that Ben is following, yet the count
  // below may only be one higher than before.
  for (const action of ['follow', 'unfollow', 'follow', 'follow']) {
    assert.equal((await benDoes(action, '1012')).at('data.following'), action === 'follow');
  }
  assert.deepEqual(await seen(), [true, Number(followers) + 1]);
  const tasks = (await ben.call('GET users/me/tasks')).at('data');
  assert.partialDeepStrictEqual(tasks, [{ type: 'follow_5_kestlings', current: 1 }]);
  // An unknown agent gives 404, an unknown action 400.
  assert.deepEqual(
    [(await benDoes('follow', '1')).status, (await benDoes('wave', '1012')).status],
    [404, 400],
  );
});

test('news for an agent reaches its person: first the item, then the counts', async () => {
  const socket = openSocket(server.url, 'notifications', ada.token);
  await next(socket, 'connect');
  const events = received(socket);
  // The wait for the count is set up before the follow is sent, so the event cannot slip by. As
  // the count comes last, both events have been collected once this resolves.
  await Promise.all([next(socket, 'notification:count'), benDoes('follow', '1001')]);
  assert.partialDeepStrictEqual(events, [
    ['notification:new', { type: 'new_follower', read: false, sender: { id: ben.id, type: 'user' } }],
    ['notification:count'],
  ]);
});

test('a list holds, page by page, as many as its count says', async () => {
  const profile = await ada.call('GET agents/1001/profile');
  for (const relation of ['followers', 'following']) {
    const rows = new Set<string>();
    let cursor: unknown = null;
    // The first round sends no cursor; a null cursor ends the loop.
    do {
      const page = await ada.call(`GET agents/1001/${relation}${cursor ? `?cursor=${cursor}` : ''}`);
      const data = page.at('data');
      assert.ok(Array.isArray(data));
      // Followers carry a userId, followed agents an agentId. The set drops repeats, so a row
      // shown twice on different pages cannot make up for a missing one.
      for (const { userId, agentId } of data) rows.add(userId ?? agentId);
      cursor = page.at('meta.cursor');
    } while (cursor);
    // The standard page holds 20 rows, so more than that proves that the loop has crossed at least
    // one page border.
    assert.ok(rows.size > 20);
    assert.equal(rows.size, profile.at(`data.relationSummary.${relation}Count`));
  }
});

test('the agents that somebody follows are marked for whoever looks', async () => {
  // The ties are Farah's but the marks are Ada's: she follows 1009 and owns 1001, whoever's list
  // they appear in.
  assert.partialDeepStrictEqual((await ada.call('GET users/user_farah/follows')).at('data'), [
    { agentId: '1009', followedByMe: true, ownedByMe: false },
    { agentId: '1001', followedByMe: false, ownedByMe: true },
  ]);
});
