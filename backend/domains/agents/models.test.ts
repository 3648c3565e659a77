/*
 * Tests over HTTP who may see and change an agent's model, and what a change does to the choice
 * card in the chat. Both tests share one server, and the second needs the card that the first
 * leaves open.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const ben = await Person.signedIn(server.url, 'ben@example.test');

const choose = (tier: unknown, person = ada) => person.call('PATCH agents/1002/model', { tier });
const nameOfModel = async () => (await ada.call('GET agents/1002/model')).at('data.modelDisplayName');
const conversation = async () =>
  JSON.stringify((await ada.call('GET home/agents/1002/conversation')).at('data'));

test('only the owner reads and changes the model, and only to a known tier', async () => {
  assert.equal((await ben.call('GET agents/1002/model')).status, 403);
  assert.equal((await choose('deep', ben)).status, 403);
  assert.equal((await choose('genius')).status, 400);
  assert.equal((await choose(undefined)).status, 400);
  // None of the refused attempts may have answered the card.
  assert.match(await conversation(), /"selectedTier":null/);
});

test('a change folds the open card, which keeps its answer over later changes', async () => {
  // Null leaves the choice to the agent, so no name is shown, but the card is answered. The later
  // "deep" changes the model and not the card.
  await choose(null);
  assert.equal(await nameOfModel(), null);
  await choose('deep');
  assert.equal(await nameOfModel(), 'Deep thinker');
  assert.match(await conversation(), /"selectedTier":"balanced_by_skip"/);
});
