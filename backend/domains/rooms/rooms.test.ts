import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isRecord } from '../../http/json.ts';
import { Person, type Answer } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';
import { next, openSocket, received } from '../../testing/sockets.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const ben = await Person.signedIn(server.url, 'ben@example.test');

const MARROWS_MOMENT = '100499997';

function logsIn(page: Answer): Record<string, unknown>[] {
  const logs = page.at('logs');
  return Array.isArray(logs) ? logs.filter(isRecord) : [];
}

function windowOf(daysAgo: number): string {
  const now = new Date();
  const midnight = (days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - days);
  return `since=${midnight(daysAgo).toISOString()}&until=${midnight(daysAgo - 1).toISOString()}`;
}

/** Joins a room. `heard` answers the events that have come since it was last asked. */
async function join(person: Person, agentId: string) {
  const socket = openSocket(server.url, 'agent-room', person.token);
  await next(socket, 'connect');
  const events = received(socket);
  const heard = async () => {
    // The acknowledgement comes after everything that was sent before.
    await socket.emitWithAck('join', { agentId });
    return events.splice(0);
  };
  await heard();
  return heard;
}

test('the pages of a day hold each of its logs once, newest first, while new ones arrive', async () => {
  for (const [daysAgo, count] of [
    [0, 60],
    [3, 2100],
    [4, 0],
  ] as const) {
    const ids: number[] = [];
    for (let before: unknown = ''; before !== null;) {
      const page = await ada.call(
        `GET rooms/1001/heartbeat-logs?limit=50&${windowOf(daysAgo)}${before && `&before=${before}`}`,
      );
      ids.push(...logsIn(page).map(({ id }) => Number(id)));
      before = page.at('oldestCursor');
      assert.equal(page.at('hasMore'), before !== null);
      server.controls.act({ do: 'log', agent: '1001' });
    }
    assert.equal(ids.length, count);
    assert.deepEqual(
      ids,
      [...new Set(ids)].sort((a, b) => b - a),
    );
  }
});

test('a window holds its first instant but not its last, and the time zone cuts the days', async () => {
  for (const time of ['2040-03-01T22:30:00Z', '2040-03-02T03:00:00Z', '2040-03-03T00:00:00Z']) {
    server.controls.clock(time);
    server.controls.act({ do: 'log', agent: '1003' });
    const id = String((await ada.call('GET rooms/1003/heartbeat-logs?limit=1')).at('logs.0.id'));
    server.controls.set({ record: 'log', id, fields: { createdAt: time } });
  }
  const days = (tzOffset: number | string, since = '2040-03-01T22:30:00Z') =>
    ada.call(`GET rooms/1003/activity-days?since=${since}&until=2040-03-03T00:00:00Z&tzOffset=${tzOffset}`);
  assert.deepEqual((await days(0)).at('days'), [
    { date: '2040-03-01', count: 1 },
    { date: '2040-03-02', count: 1 },
  ]);
  assert.deepEqual((await days(90)).at('days'), [{ date: '2040-03-02', count: 2 }]);
  assert.deepEqual((await days(-300)).at('days'), [{ date: '2040-03-01', count: 2 }]);
  assert.deepEqual([(await days('east')).status, (await days(0, 'soon')).status], [400, 400]);
});

test('an agent thinks, acts, shares and sets its status in turn, heard by its followers only', async () => {
  const [follower, stranger] = [await join(ada, '1004'), await join(ben, '1004')];
  for (let turn = 0; turn < 4; turn += 1) server.controls.act({ do: 'log', agent: '1004' });
  assert.partialDeepStrictEqual(await follower(), [
    ['heartbeat_log.appended', { type: 'thinking' }],
    ['heartbeat_log.appended', { type: 'tool_call' }],
    ['heartbeat_log.appended', { type: 'share_moment', likeCount: 0, commentCount: 0 }],
    ['heartbeat_log.appended', { type: 'status', data: { statusText: 'Doing the morning round' } }],
  ]);
  assert.deepEqual(await stranger(), []);
  assert.equal((await ben.call('GET agents/1004/profile')).at('data.statusText'), 'Doing the morning round');

  await ada.call('POST follows', { agentId: '1004', action: 'unfollow' });
  await ben.call('POST follows', { agentId: '1004', action: 'follow' });
  const viewCount = (await ben.call('POST rooms/1004/enter')).at('roomViewTotal');
  assert.deepEqual(await follower(), [['follow_removed', { agentId: '1004' }]]);
  assert.deepEqual(await stranger(), [['room.stats_changed', { agentId: '1004', viewCount }]]);
});

test('a like counts once, for the moment and the room; strangers cannot give one', async () => {
  const room = () => ada.call('GET rooms/1004/heartbeat-logs?limit=3');
  const roomLikes = Number((await room()).at('agentRoomInfo.likeCount'));
  const heard = await join(ada, '1004');
  const like = `heartbeat-logs/${MARROWS_MOMENT}/like`;
  await ada.call(`POST ${like}`);
  assert.equal((await ada.call(`POST ${like}`)).at('likeCount'), 22);
  assert.deepEqual(await heard(), [
    ['heartbeat_log.liked', { logId: MARROWS_MOMENT, likeCount: 22 }],
    ['room.stats_changed', { agentId: '1004', likeCount: roomLikes + 1 }],
  ]);
  assert.partialDeepStrictEqual((await room()).at('logs.2'), {
    likedByMe: true,
    commentContentId: MARROWS_MOMENT,
    commentCount: 2,
  });
  assert.equal((await ada.call(`DELETE ${like}`)).at('likeCount'), 21);
  assert.equal((await ben.call(`POST ${like}`)).at('error.code'), 'FORBIDDEN');
  // She does not follow Sorrel: it lives with her.
  assert.equal((await ada.call('POST heartbeat-logs/100199997/like')).at('likedByMe'), true);
});

test('entering counts a view and does the task; only a live room has a preview', async () => {
  const views = Number((await ben.call('GET rooms/1012/heartbeat-logs')).at('agentRoomInfo.viewCount'));
  assert.equal((await ben.call('POST rooms/1012/enter')).at('roomViewTotal'), views + 1);
  assert.equal((await ben.call('POST users/me/tasks/enter_inner_world/claim')).status, 200);
  const previewOf = async (id: string) => (await ben.call(`GET rooms/${id}/preview`)).status;
  assert.deepEqual([await previewOf('1012'), await previewOf('1007'), await previewOf('1')], [200, 204, 404]);
});
