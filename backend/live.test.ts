/*
 * Starts one test server and checks, over real sockets and event streams, who receives what
 * server.controls sends out. The tests share this server and its two signed-in people, and some
 * leave traces: one expires ben's token and signs him in again, another has ada's new sockets
 * refused for a minute. A test added after those has to reckon with that state.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from './testing/clients.ts';
import { testServer } from './testing/server.ts';
import { next, openSocket, received } from './testing/sockets.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
let ben = await Person.signedIn(server.url, 'ben@example.test');

const connect = (namespace: string, token: string) => openSocket(server.url, namespace, token);

test('an event reaches only the sockets of its user', async () => {
  const [first, second, other] = [ada, ada, ben].map(({ token }) => connect('notifications', token));
  assert(first && second && other);
  await Promise.all([first, second, other].map((socket) => next(socket, 'connect')));
  // Recorders and the waits below are set up before the first emit, so that no event arrives
  // unheard.
  const [ofFirst, ofSecond, ofOther] = [received(first), received(second), received(other)];

  const allRead = [first, second, other].map((socket) => next(socket, 'notification:read'));
  const record = { id: '1', read: false, avatarUrl: '/media/people/ada.jpg' };
  server.controls.emit({
    namespace: 'notifications',
    user: ada.id,
    name: 'notification:new',
    payload: record,
  });
  // Without a user this goes to all three sockets, and it doubles as an end mark: one socket
  // receives its events in order, so once it has arrived, a notification wrongly sent to ben would
  // already stand in ofOther.
  server.controls.emit({
    namespace: 'notifications',
    name: 'notification:read',
    payload: { notificationIds: [] },
  });
  await Promise.all(allRead);

  // The record was emitted with a bare path; each socket receives it under the origin it connected
  // to.
  const media = `${server.url}/media/people/ada.jpg`;
  assert.deepEqual(ofFirst[0], ['notification:new', { ...record, avatarUrl: media }]);
  assert.deepEqual(ofSecond[0], ofFirst[0]);
  assert.deepEqual(ofOther, [['notification:read', { notificationIds: [] }]]);

  // What one device reads, the user's others learn.
  first.emit('notification:mark-read', { notificationIds: ['7'] });
  const [passedOn] = await next(second, 'notification:read');
  assert.deepEqual(passedOn, { notificationIds: ['7'] });
});

test('a chat hears its own agent while it is joined', async () => {
  const chat = connect('home-session', ada.token);
  await next(chat, 'connect');
  chat.emit('join_session', '101');
  assert.deepEqual(await next(chat, 'joined'), [{ agentId: '101' }]);
  const events = received(chat);
  const send = (agentId: string, name: string) =>
    server.controls.emit({ namespace: 'home-session', user: ada.id, agentId, name, payload: {} });
  // The event for the wrong chat goes first. Had it got through, it would be recorded before
  // "heard", so the test needs no waiting time to prove an absence.
  send('102', 'of another chat');
  send('101', 'heard');
  await next(chat, 'heard');
  assert.deepEqual(events, [['heard', {}]]);

  const room = connect('agent-room', ben.token);
  await next(room, 'connect');
  assert.deepEqual(await room.emitWithAck('join', { agentId: '101' }), { agentId: '101' });
});

test('handshakes need a valid token; an open connection outlives its own', async () => {
  for (const token of ['', 'made.up.token']) {
    const [error] = await next(connect('notifications', token), 'connect_error');
    assert(error instanceof Error);
    assert.equal(error.message, 'UNAUTHORIZED');
  }
  // Tokens are looked at in the handshake alone, so expiring ben's refuses his next connection and
  // leaves this one connected.
  const open = connect('notifications', ben.token);
  await next(open, 'connect');
  server.controls.token({ user: ben.id, expire: true });
  await next(connect('notifications', ben.token), 'connect_error');
  assert.equal(open.connected, true);
  // The later tests still connect as ben and need a token that works.
  ben = await Person.signedIn(server.url, 'ben@example.test');
});

test('a cut connection may be refused for a while', async () => {
  const socket = connect('notifications', ada.token);
  await next(socket, 'connect');
  server.controls.disconnect({ user: ada.id, refuseForMs: 60_000 });
  await next(socket, 'disconnect');
  await next(connect('notifications', ada.token), 'connect_error');
  await next(connect('notifications', ben.token), 'connect');
});

test('the event stream carries scripted events and raw blocks to its user until it is closed', async () => {
  const open = (person: Person) =>
    fetch(`${server.url}/api/v1/users/me/oracle/conversation/events`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${person.token}`, Accept: 'text/event-stream' },
      body: '{}',
    });
  const [ofAda, ofBen] = await Promise.all([open(ada), open(ben)]);
  assert.match(ofAda.headers.get('content-type') ?? '', /^text\/event-stream/);

  server.controls.oracle({ user: ada.id, send: { event: 'error', data: 'Für Ada' } });
  server.controls.oracle({ user: ada.id, rawBlock: ': a comment\n\n', close: 'end' });
  server.controls.oracle({ user: ben.id, close: 'break' });
  // Its connection may still be closing.
  server.controls.oracle({ user: ada.id, send: { event: 'done', data: {} } });
  // The text resolves because this stream was ended properly, whereas ben's was broken off and
  // rejects. The closing $ also shows that the "done" event, sent after the end, was not
  // delivered.
  assert.match(await ofAda.text(), /event: error\ndata: "Für Ada"\n\n: a comment\n\n$/);
  await assert.rejects(ofBen.text());
});
