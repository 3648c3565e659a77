/*
 * Checks the rules that hold for all operations, such as sign-in, refusals and repeated requests,
 * along with the switches that let tests disturb the answers. The tests share one server and Ada's
 * session. A typical test sets a rule through `server.controls`, makes calls as a person, and
 * compares what the caller saw with what the server booked. Counts are compared with a value read
 * at the start, not with fixed numbers.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { writeArgument } from './controls/switchArguments.ts';
import { Person } from './testing/clients.ts';
import { testServer } from './testing/server.ts';

const server = await testServer();
/**
 * Not a constant, because the test of expired tokens resets the server and then signs her in
 * again.
 */
let ada = await Person.signedIn(server.url, 'ada@example.test');

/**
 * Works a switch over HTTP with a body given as raw text, so that malformed arguments can be sent
 * too.
 */
const turn = (name: string, body: string) => fetch(`${server.url}/control/${name}`, { method: 'POST', body });

test('what is unknown, forged or unreadable is refused with its code', async () => {
  const unknown = await ada.call('GET users/me/horses');
  assert.deepEqual([unknown.status, unknown.at('error.code')], [404, 'NOT_FOUND']);

  const [header, claims, signature] = ada.token.split('.');
  const otherClaims = Buffer.from(JSON.stringify({ sub: ada.id, exp: 9e9, generation: 0 })).toString(
    'base64url',
  );
  // No token at all, changed claims under the old signature, and the true claims with the
  // signature cut off. The changed claims expire far in the future, so their refusal can't be put
  // down to age.
  for (const token of ['', `${header}.${otherClaims}.${signature}`, `${header}.${claims}.`]) {
    const headers = { Authorization: `Bearer ${token}` };
    assert.equal((await fetch(`${server.url}/api/v1/users/me/profile`, { headers })).status, 401);
  }

  for (const [operation, body] of [
    ['PATCH users/me/settings', ['name']],
    ['PATCH users/me/settings', { name: 5 }],
    ['POST telemetry/events', { events: [null] }],
    ['POST uploads/materials/refresh-parts', {}],
    ['POST users/me/oracle/conversation/messages', { messageType: 'voice', body: '', data: 'none' }],
  ] as const) {
    const refused = await ada.call(operation, body);
    assert.deepEqual([refused.status, refused.at('error.code')], [400, 'VALIDATION_ERROR'], operation);
  }
  // The last escape, `%A`, lacks a digit, so the path can't be decoded. That has to count as the
  // caller's mistake and not end as a 500.
  assert.equal((await ada.call('GET users/%E0%A4%A/profile')).status, 400);
});

test('an expired token is refused; a guest may still read what is public', async () => {
  server.controls.token({ user: ada.id, expire: true });
  const refused = await ada.call('GET users/me/profile');
  assert.deepEqual([refused.status, refused.at('error.code')], [401, 'UNAUTHORIZED']);
  // The same expired token is sent here, but an operation open to guests treats its bearer as a
  // guest instead of refusing.
  assert.equal((await ada.call('GET feed/world/for-you')).status, 200);

  // From here on tokens are issued already expired: signing in works, but the first call with the
  // new token is refused. The reset ends this.
  server.controls.token({ user: ada.id, lifeSeconds: -1 });
  const late = await Person.signedIn(server.url, 'ada@example.test');
  assert.equal((await late.call('GET users/me/profile')).status, 401);
  server.controls.reset();
  ada = await Person.signedIn(server.url, 'ada@example.test');
});

test('answers can be made to overtake each other, and a late one tells what held when it was asked', async () => {
  server.controls.next({ path: 'users/me/profile', delayMs: 500 });
  const arrived: unknown[] = [];
  const slow = ada.call('GET users/me/profile').then((answer) => arrived.push(answer.at('data.bio')));
  // The change may only be sent once the slow request has reached the server. Otherwise it could
  // be booked first, and the slow answer would rightly carry the new bio.
  while (server.controls.requests({ path: 'users/me/profile' }).length === 0) await new Promise(setImmediate);
  await ada.call('PATCH users/me/settings', { bio: 'Changed meanwhile' });
  arrived.push((await ada.call('GET users/me/profile')).at('data.bio'));
  await slow;
  // The quick second read arrives first with the new bio. The delayed one still has the old bio,
  // so the delay holds back a finished answer, not the work.
  assert.equal(arrived[0], 'Changed meanwhile');
  assert.notEqual(arrived[1], 'Changed meanwhile');
});

test('a connection can break before or after the change was booked', async () => {
  for (const [drop, booked] of [
    ['before', false],
    ['after', true],
  ] as const) {
    server.controls.next({ method: 'PATCH', path: 'users/me/settings', drop });
    // `fetch` rejects with a TypeError when the connection breaks, so the caller sees the same
    // failure both times. The word itself serves as the bio, which shows whether the change was
    // booked.
    await assert.rejects(ada.call('PATCH users/me/settings', { bio: drop }), TypeError);
    assert.equal((await ada.call('GET users/me/profile')).at('data.bio') === drop, booked);
  }
});

test('a POST that comes again is carried out once, unless it was refused', async () => {
  const ben = await Person.signedIn(server.url, 'ben@example.test');
  const comment = (id: string, person = ada, body = 'Goodnight.') =>
    person.call('POST comments', { contentId: '2690', body }, { 'X-Client-Request-Id': id });
  const count = async () => Number((await ada.call('GET contents/2690/comments')).at('meta.totalCount'));
  const before = await count();

  // The first comment is booked but its answer is lost. Sending it again under the same id returns
  // the kept answer, so the count rises by one only. Ben's comment with that id is carried out,
  // since answers are kept per user and id.
  server.controls.next({ path: 'comments', drop: 'after' });
  await assert.rejects(comment('one'), TypeError);
  assert.equal((await comment('one')).at('data.body'), 'Goodnight.');
  assert.equal(await count(), before + 1);
  await comment('one', ben);
  assert.equal(await count(), before + 2);

  // Neither the 503 nor the 400 for an empty text is kept under the id, so the third attempt is
  // carried out and brings the count to three above the start.
  server.controls.next({ path: 'comments', status: 503 });
  assert.equal((await comment('two')).status, 503);
  assert.equal((await comment('two', ada, '')).status, 400);
  assert.equal((await comment('two')).status, 200);
  assert.equal(await count(), before + 3);
});

test('rules match by path, method, user and number of times', async () => {
  const ben = await Person.signedIn(server.url, 'ben@example.test');
  // The star stands for one part of the path. Ben's call neither matches nor uses up one of the
  // two times, so Ada still gets two refusals before her 200.
  server.controls.next({ path: 'users/*/profile', user: ada.id, times: 2, code: 'FORBIDDEN', status: 403 });
  assert.equal((await ben.call('GET users/me/profile')).status, 200);
  const statuses: number[] = [];
  for (let at = 0; at < 3; at++) statuses.push((await ada.call('GET users/me/profile')).status);
  assert.deepEqual(statuses, [403, 403, 200]);

  server.controls.next({ path: 'users/me/profile', raw: { status: 200, body: 'no JSON' } });
  assert.equal((await ada.call('GET users/me/profile')).at('data'), undefined);

  // Ben's call is left out by the user filter. The last 200 is the raw answer, which is listed
  // like the others.
  const seen = server.controls.requests({ path: 'users/*/profile', user: ada.id });
  assert.deepEqual(
    seen.map(({ status }) => status),
    [403, 403, 200, 200],
  );
});

test('pages can repeat their cursor, and answers can carry other fields', async () => {
  const cursor = (await ada.call('GET feed/world/for-you')).at('meta.nextCursor');
  server.controls.next({ path: 'feed/world/for-you', repeatCursor: true });
  // A page that names its own cursor as the next one and claims to have more would lead a careless
  // client round in circles.
  const page = await ada.call(`GET feed/world/for-you?cursor=${cursor}`);
  assert.equal(typeof cursor, 'string');
  assert.deepEqual([page.at('meta.nextCursor'), page.at('meta.hasMore')], [cursor, true]);

  // Over HTTP, too, a patch can take fields away.
  const patch = { data: { bio: undefined, mood: 'new' } };
  // Plain `JSON.stringify` would drop the undefined `bio`, and with it the wish to remove that
  // field. The untouched `id` shows that a patch is merged into the answer and doesn't replace it.
  await turn('next', writeArgument({ path: 'users/me/profile', patch }));
  const profile = await ada.call('GET users/me/profile');
  assert.deepEqual(
    [profile.at('data.bio'), profile.at('data.mood'), profile.at('data.id')],
    [undefined, 'new', ada.id],
  );
});

test('a switch that cannot do what it is told says so, and changes nothing', async () => {
  for (const [name, body] of [
    ['next', '{"status":500}'],
    ['clock', '{"seconds":5}'],
    ['emit', '{"namespace":"notification","name":"notification:new"}'],
    ['set', '{"record":"user","id":"nobody","fields":{}}'],
    ['reset', '{not JSON'],
  ] as const) {
    assert.equal((await turn(name, body)).status, 400, name);
  }
  // Had the first body been kept as a rule despite its refusal, this read could have met its 500.
  // Had the unreadable reset been carried out, Ada's session might be gone.
  assert.equal((await ada.call('GET users/me/profile')).status, 200);
});
