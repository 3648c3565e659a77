/** @jest-environment node */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Server, type Socket } from 'socket.io';
import { wait } from '@/core/commands/wait';
import { retryDelayMs, SocketKeeper, type SocketKeeperOptions } from './socketKeeper';

const http = createServer();
const server = new Server(http);
const notifications = server.of('/notifications');
/**
 * What the server has witnessed, in order; `seen` in `keep` is the client's side.
 */
const log: string[] = [];
/**
 * The server accepts only this token, and `keep` hands it out by default, so changing it makes the
 * token of an open connection outdated.
 */
let validToken = 'fresh';
let port = 0;

notifications.use((socket, next) => {
  const { token } = socket.handshake.auth;
  // Logged before the decision, so refused handshakes show up too.
  log.push(`handshake ${token}`);
  next(token === validToken ? undefined : new Error('UNAUTHORIZED'));
});
notifications.on('connection', (socket) => {
  socket.onAny((event, payload) => log.push(`${event} ${payload}`));
  socket.on('disconnect', () => log.push('gone'));
});

const keepers: SocketKeeper[] = [];
beforeAll(async () => {
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => http.listen(0, resolve));
  port = (http.address() as AddressInfo).port;
});
beforeEach(() => {
  log.length = 0;
  validToken = 'fresh';
});
afterEach(async () => {
  for (const keeper of keepers.splice(0)) keeper.close();
  // Waits for the server to drop its sockets, or a late 'gone' could land in the next test's log.
  await until(() => notifications.sockets.size === 0);
});
// Closing the Socket.IO server also closes the HTTP server that it is attached to.
afterAll(() => server.close());

async function until(isTrue: () => boolean): Promise<void> {
  // There is no limit here: a condition that never comes true ends in Jest's own timeout.
  while (!isTrue()) await wait(5);
}
const serverSocket = (): Socket => {
  const [socket] = notifications.sockets.values();
  if (!socket) throw new Error('nobody is connected');
  return socket;
};

function keep(options: Partial<SocketKeeperOptions> = {}) {
  const seen: string[] = [];
  const keeper = new SocketKeeper({
    url: () => `http://localhost:${port}/notifications`,
    token: async () => validToken,
    onEvent: (event, payload) => seen.push(`${event} ${payload}`),
    onConnected: (again) => seen.push(again ? 'connected again' : 'connected'),
    onDisconnected: () => seen.push('disconnected'),
    retryDelay: () => 10,
    ...options,
  });
  keepers.push(keeper);
  // `sees` looks through the whole history, so it returns at once for something that has already
  // happened. To await a repeat, count the entries instead.
  return { keeper, seen, sees: (what: string) => until(() => seen.includes(what)) };
}

it('asks for a new token after a refused handshake, and says that events may have been missed', async () => {
  // Three tokens give two handshakes: 'expired' is refused, null never reaches the server, and
  // 'fresh' connects. That first success already counts as 'connected again', since events may
  // have been missed meanwhile.
  const tokens = ['expired', null, 'fresh'];
  const { sees } = keep({ token: async () => tokens.shift() ?? null });
  await sees('connected again');
  expect(log).toEqual(['handshake expired', 'handshake fresh']);
});

it('comes back by itself after its token has expired, and joins again', async () => {
  const { sees } = keep({ join: ['join_session', '7'] });
  await until(() => log.includes('join_session 7'));
  await sees('connected');
  validToken = 'newer';
  // Closes the underlying transport, not just the namespace's socket.
  serverSocket().conn.close();
  await sees('connected again');
  // Searches from the new handshake onwards, so the first join can't satisfy it.
  await until(() => log.includes('join_session 7', log.indexOf('handshake newer')));
  expect(log).toEqual(['handshake fresh', 'join_session 7', 'gone', 'handshake newer', 'join_session 7']);
});

it('comes back when the server ends the connection', async () => {
  const { seen, sees } = keep();
  await sees('connected');
  // Socket.IO's client doesn't reconnect on its own after the server has disconnected it, so the
  // return is the keeper's work.
  serverSocket().disconnect();
  await sees('connected again');
  expect(seen).toEqual(['connected', 'disconnected', 'connected again']);
});

it.each([
  ['ever longer for a server that accepts and drops', undefined, [0, 1, 2]],
  ['briefly after a connection that has lasted', 0, [0, 0, 0]],
])('pauses %s', async (_, stableAfterMs, failures) => {
  const counted: number[] = [];
  // Notes the failure count that the keeper passes in, then has it pause for just 1 ms.
  const { seen } = keep({ stableAfterMs, retryDelay: (count) => (counted.push(count), 1) });
  for (const drops of [0, 1, 2]) {
    // Each round adds a 'connected' and a 'disconnected', so the third connection, with `drops` at
    // 2, is there once `seen` holds more than four entries.
    await until(() => seen.length > drops * 2);
    await wait(1);
    serverSocket().disconnect();
  }
  await until(() => counted.length === 3);
  expect(counted).toEqual(failures);
});

it('logs a handler that has failed, and delivers the next event', async () => {
  const report = jest.spyOn(console, 'error').mockImplementation();
  const events: string[] = [];
  const { sees } = keep({
    onEvent: (event) => {
      events.push(event);
      if (event === 'broken') throw new Error('unreadable');
    },
  });
  await sees('connected');
  // Events on one connection arrive in order, so the arrival of 'sound' proves that the error
  // before it stopped nothing.
  serverSocket().emit('broken');
  serverSocket().emit('sound');
  await until(() => events.length === 2);
  expect(events).toEqual(['broken', 'sound']);
  expect(report.mock.calls).toEqual([['[realtime] failed to handle broken', new Error('unreadable')]]);
  report.mockRestore();
});

it('leaves before it disconnects, and is silent from then on', async () => {
  const { keeper, seen, sees } = keep({ leave: ['leave_session', '7'] });
  // An event sent too early is refused, not queued: 'too early' is absent from the log below.
  expect(keeper.emit(['too', 'early'])).toBe(false);
  await sees('connected');
  expect(keeper.emit(['read', '5'])).toBe(true);
  keeper.close();
  await until(() => log.includes('gone'));
  expect(log).toEqual(['handshake fresh', 'read 5', 'leave_session 7', 'gone']);
  // The keeper's own close isn't reported as 'disconnected'.
  expect(seen).toEqual(['connected']);
});

it('tries at once when woken, one attempt at a time', async () => {
  const { keeper, seen, sees } = keep({
    token: async () => (log.push('token'), validToken),
    // With a pause of a minute, only `wake` can bring the connection back within the test.
    retryDelay: () => 60_000,
  });
  keeper.wake();
  keeper.wake();
  await sees('connected again');
  keeper.wake();
  serverSocket().disconnect();
  await sees('disconnected');
  keeper.wake();
  // 'connected again' is already in the list, so the test waits for a third entry.
  await until(() => seen.length === 3);
  // Four wakes lead to two handshakes: the first two share one attempt, and the third finds a
  // working connection.
  expect(log.filter((line) => line.startsWith('handshake'))).toHaveLength(2);
  expect(seen).toEqual(['connected again', 'disconnected', 'connected again']);
});

it('trusts its connection after a short absence, and replaces it after a longer one', async () => {
  const { keeper, seen, sees } = keep();
  await sees('connected');
  // The argument is the length of the absence in milliseconds; the limit lies somewhere between
  // 4000 and 6000.
  keeper.wake(4000);
  expect(seen).toEqual(['connected']);
  keeper.wake(6000);
  await sees('connected again');
  expect(seen).toEqual(['connected', 'disconnected', 'connected again']);
  // The server may notice the end of the old socket later than the client does.
  await until(() => notifications.sockets.size === 1);
});

it('closes for good while its token is being fetched', async () => {
  const { keeper } = keep();
  keeper.close();
  // Long enough for an attempt that wasn't called off to show up in the server's log.
  await wait(50);
  expect(log).toEqual([]);
});

// The rows fit a ceiling of 2000 ms that doubles with each failure up to 30,000, with chance
// choosing between half of it and all of it. Three failures at chance 1 give 2000 × 8 = 16,000;
// fifty at chance 0 give half of 30,000.
it.each([
  [0, 0, 1000],
  [0, 1, 2000],
  [1, 0, 2000],
  [3, 1, 16_000],
  [50, 0, 15_000],
  [50, 1, 30_000],
])('pauses after %d failures, at chance %d, for %d ms', (failures, random, delay) => {
  expect(retryDelayMs(failures, random)).toBe(delay);
});
