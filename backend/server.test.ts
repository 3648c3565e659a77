/*
 * Starts real servers on free ports and checks over HTTP and web sockets which part answers which
 * path. The cases cover a built web app, a development server behind the backend, two servers side
 * by side, and the analytics service. Each test starts its own servers and closes them through its
 * `t.after` hook, so that no open socket keeps the process alive.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { gzipSync } from 'node:zlib';
import { io } from 'socket.io-client';
import { startServer } from './server.ts';
import { Person } from './testing/clients.ts';

const folder = mkdtempSync(join(tmpdir(), 'web-app-'));
after(() => rmSync(folder, { recursive: true }));

const read = async (url: string, headers = {}) => {
  const answer = await fetch(url, { headers });
  return [answer.status, await answer.text()] as const;
};

test('one origin serves the built app, its routes and the backend', async (t) => {
  mkdirSync(join(folder, 'web', 'assets'), { recursive: true });
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  writeFileSync(join(folder, 'web', 'index.html'), 'the app');
  writeFileSync(join(folder, 'web', 'assets', 'a b.js'), 'a script');
  const server = await startServer({ port: 0, webRoot: join(folder, 'web'), quiet: true });
  t.after(() => server.close());

  // Only the start of each text is compared, as long as the expected one. Paths that belong to no
  // file or backend part get the app's page, so that its own router can show them, but a missing
  // asset gets a 404. The encoded slash in `..%2f` keeps `fetch` from folding the dots away, so
  // the server itself has to deal with them: `secret.txt` lies one folder above `webRoot` and must
  // not come back.
  for (const [path, status, start] of [
    ['/', 200, 'the app'],
    ['/chat/42?from=inbox', 200, 'the app'],
    ['/auth', 200, 'the app'],
    ['/assets/a%20b.js', 200, 'a script'],
    ['/assets/gone.js', 404, 'There is no such page.'],
    ['/..%2fsecret.txt', 200, 'the app'],
    ['/media/..%2f..%2fmake.mjs', 404, 'There is no such file.'],
    ['/en/terms-of-use', 200, '<!doctype html>'],
    ['/invite?code=<script>', 200, '<!doctype html>'],
    ['/api/v1/users/me/profile', 401, '{"error":'],
  ] as const) {
    const [seen, text] = await read(server.url + path);
    assert.deepEqual([path, seen, text.slice(0, start.length)], [path, status, start]);
    // `fetch` sends the brackets of the invite code percent-encoded. A page that decoded the code
    // and wrote it out unescaped would fail here.
    assert(!text.includes('<script>'), path);
  }
});

test('in development everything else comes from the development server, sockets included', async (t) => {
  const metro = createServer((request, response) =>
    response.end(`metro has ${request.method} ${request.url}`),
  );
  // Answers the upgrade with an ordinary status instead of 101, because `get` hands only ordinary
  // responses to its callback. The path travels back in a header, which proves that the request
  // was passed on unchanged.
  metro.on('upgrade', (request, socket) => {
    socket.end(`HTTP/1.1 418 Passed On\r\nX-Path: ${request.url}\r\nContent-Length: 0\r\n\r\n`);
  });
  await new Promise<void>((resolve) => metro.listen(0, '127.0.0.1', resolve));
  const address = metro.address();
  assert(typeof address === 'object' && address);
  const server = await startServer({ port: 0, metroUrl: `http://127.0.0.1:${address.port}`, quiet: true });
  t.after(async () => {
    await server.close();
    metro.close();
  });

  assert.deepEqual(await read(`${server.url}/index.bundle?dev=true`), [
    200,
    'metro has GET /index.bundle?dev=true',
  ]);
  const upgrade = { Connection: 'Upgrade', Upgrade: 'websocket' };
  const passed = await new Promise<unknown>((resolve, reject) => {
    get(`${server.url}/hot`, { headers: upgrade }, (answer) => resolve(answer.headers['x-path'])).on(
      'error',
      reject,
    );
  });
  assert.equal(passed, '/hot');

  const ada = await Person.signedIn(server.url, 'ada@example.test');
  // With web sockets as the only transport, the first contact is already an upgrade. The backend
  // has to keep this one for itself: passed on to the development server it would never connect,
  // and the test would hang.
  const socket = io(`${server.url}/notifications`, { auth: { token: ada.token }, transports: ['websocket'] });
  await new Promise((resolve) => socket.once('connect', () => resolve(undefined)));
  socket.disconnect();
});

test('servers of one process share nothing', async (t) => {
  const servers = await Promise.all([1, 2].map(() => startServer({ port: 0, quiet: true })));
  t.after(() => Promise.all(servers.map((server) => server.close())));
  // Both servers are seeded with the same account, so the checks below can't succeed merely
  // because the other server doesn't know her.
  const [one, other] = await Promise.all(servers.map(({ url }) => Person.signedIn(url, 'ada@example.test')));
  assert(one && other);
  await one.call('PATCH users/me/settings', { bio: 'Only here' });
  assert.notEqual((await other.call('GET users/me/profile')).at('data.bio'), 'Only here');
  const [, foreign] = await read(`${servers[1]?.url}/api/v1/users/me/profile`, {
    Authorization: `Bearer ${one.token}`,
  });
  assert.match(foreign, /UNAUTHORIZED/);
});

test('the analytics client finds a service that keeps its events', async (t) => {
  const server = await startServer({ port: 0, quiet: true });
  t.after(() => server.close());
  const batch = [
    {
      event: 'login',
      distinct_id: 'ada',
      properties: { method: 'email' },
      timestamp: '2025-01-01T00:00:00.000Z',
    },
  ];
  // The body is compressed and its fields are in snake case. The events read back have
  // `distinctId` and `at` in place of `distinct_id` and `timestamp`.
  const sent = await fetch(`${server.url}/analytics/batch/`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'Content-Encoding': 'gzip' },
    body: gzipSync(JSON.stringify({ api_key: 'phc_local', batch })),
  });
  assert.equal(sent.status, 200);
  const kept = await fetch(`${server.url}/control/analytics`, { method: 'POST' });
  assert.deepEqual(await kept.json(), [
    { event: 'login', distinctId: 'ada', properties: { method: 'email' }, at: '2025-01-01T00:00:00.000Z' },
  ]);
});
