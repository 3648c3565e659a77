/*
 * Drives the sign-in service over HTTP, from the first call of a device to its session, and checks
 * the answers by their paths in the JSON. All tests share one server, while each makes devices of
 * its own, so attempts and sessions do not mix. `Person` signs in separately to show that the
 * app's other routes recognise the same account.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Device, Person } from '../testing/clients.ts';
import { testServer } from '../testing/server.ts';

const server = await testServer();

test('a known address signs in with the code, and the services know who it is', async () => {
  const device = new Device(server.url);
  const wrong = await device.enterCode('ada@example.test', '000000');
  assert.equal(wrong.status, 422);
  assert.equal(wrong.at('errors.0.code'), 'form_code_incorrect');

  const right = await device.enterCode(' Ada@Example.test');
  assert.equal(right.at('response.status'), 'complete');
  // The client library would take a finished attempt for the next one's.
  assert.equal(right.at('client.sign_in'), null);
  // A finished attempt names the session it began, and that session is the only one of the device.
  assert.equal(right.at('client.sessions.0.id'), right.at('response.created_session_id'));
  assert.equal(right.at('client.sessions.0.user.public_metadata.onboarding.completed'), true);

  const ada = await Person.signedIn(server.url, 'ada@example.test');
  const profile = await ada.call('GET users/me/profile');
  assert.equal(profile.at('data.id'), right.at('client.sessions.0.user.id'));
});

test('an unknown address becomes an account once both names are given', async () => {
  const device = new Device(server.url);
  // The code is right, yet the answer is 422: the address is proven but has no account, so the
  // attempt waits to be turned into a sign-up.
  const proven = await device.enterCode('nora@example.test');
  assert.equal(proven.status, 422);
  assert.equal(proven.at('errors.0.code'), 'sign_up_if_missing_transfer');

  // Consent to the terms is given here, which leaves only the two names missing.
  const begun = await device.call('POST', 'client/sign_ups', { transfer: 'true', legal_accepted: 'true' });
  assert.equal(begun.at('response.status'), 'missing_requirements');
  assert.deepEqual(begun.at('response.missing_fields'), ['first_name', 'last_name']);
  const path = `client/sign_ups/${begun.at('response.id')}`;
  const half = await device.call('PATCH', path, { first_name: 'Nora' });
  assert.deepEqual(half.at('response.missing_fields'), ['last_name']);
  // Sends the last name alone: the first name from the call before must have been kept for the
  // sign-up to complete.
  const complete = await device.call('PATCH', path, { last_name: 'Quist' });
  assert.equal(complete.at('response.status'), 'complete');
  assert.equal(complete.at('client.sessions.0.user.public_metadata.onboarding.completed'), false);

  const nora = await Person.signedIn(server.url, 'nora@example.test');
  assert.equal((await nora.call('GET users/me/profile')).at('data.name'), 'Nora Quist');
});

test('a sign-up needs a proven address', async () => {
  const device = new Device(server.url);
  // No code follows, so the attempt stays unverified and cannot be transferred.
  await device.call('POST', 'client/sign_ins', {
    identifier: 'eve@example.test',
    sign_up_if_missing: 'true',
  });
  const refused = await device.call('POST', 'client/sign_ups', { transfer: 'true', legal_accepted: 'true' });
  assert.equal(refused.status, 422);
});

test('a provider signs in only with the word its consent page gave', async () => {
  const device = new Device(server.url);
  const begun = await device.call('POST', 'client/sign_ins', {
    strategy: 'oauth_google',
    redirect_url: 'kestova://sso-callback',
  });
  const path = `client/sign_ins/${begun.at('response.id')}`;
  // Before the consent page is visited the attempt has no nonce, so no value can match. The call
  // still answers with the unfinished attempt instead of an error.
  const early = await device.call('GET', path, { rotating_token_nonce: 'guessed' });
  assert.equal(early.at('response.created_session_id'), null);

  const consentUrl = String(
    begun.at('response.first_factor_verification.external_verification_redirect_url'),
  );
  // The redirect leads to the app's own scheme, which `fetch` cannot follow, so its `Location` is
  // read by hand.
  const consent = await fetch(consentUrl, { redirect: 'manual' });
  const target = new URL(consent.headers.get('location') ?? '');
  assert.equal(target.host, 'sso-callback');
  const nonce = target.searchParams.get('rotating_token_nonce') ?? '';
  const signedIn = await device.call('GET', path, { rotating_token_nonce: nonce });
  assert.equal(signedIn.at('client.sessions.0.user.first_name'), 'Ada');
});

test('signing out and deleting the account end the session', async () => {
  const device = new Device(server.url);
  await device.enterCode('cleo@example.test');
  const out = await device.call('DELETE', 'client/sessions');
  assert.deepEqual(out.at('client.sessions'), []);

  // A device that has a session may not begin another sign-in, so this works only because the
  // sign-out emptied the list.
  await device.enterCode('cleo@example.test');
  const cleo = await Person.signedIn(server.url, 'cleo@example.test');
  assert.equal((await cleo.call('DELETE users/me')).status, 200);
  assert.equal((await cleo.call('GET users/me/profile')).status, 401);
  // The device never signed out this time; its session is dropped because the account behind it is
  // gone.
  assert.deepEqual((await device.call('GET', 'client')).at('response.sessions'), []);
  server.controls.reset();
});

test('a scripted rate limit speaks the language of the sign-in service', async () => {
  // The leading `*` covers any number of segments, the second one just the attempt's id. Without
  // `times` the rule is used once.
  server.controls.next({
    path: '*/sign_ins/*/prepare_first_factor',
    status: 429,
    headers: { 'Retry-After': '120' },
  });
  const device = new Device(server.url);
  const begun = await device.call('POST', 'client/sign_ins', { identifier: 'ada@example.test' });
  const limited = await device.call(
    'POST',
    `client/sign_ins/${begun.at('response.id')}/prepare_first_factor`,
  );
  assert.equal(limited.status, 429);
  assert.equal(limited.headers.get('retry-after'), '120');
  // The rule names no code, so this one comes from the service's own `refuse`, which derives it
  // from the status 429.
  assert.equal(limited.at('errors.0.code'), 'too_many_requests');
});
