import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

const asGuest = async (path: string) => {
  const response = await fetch(`${server.url}/${path}`);
  return { status: response.status, text: await response.text() };
};

test('a post tells each visitor what is theirs', async () => {
  // Ada follows Marrow, who lives with Dara.
  server.controls.set({
    record: 'content',
    id: '2820',
    fields: { author: { kind: 'user', id: 'user_dara' } },
  });
  const seen = await ada.call('GET contents/2820');
  assert.deepEqual(
    ['followedByMe', 'agentId', 'postAuthor.agent.id', 'tags.0', 'moderationStatus'].map((field) =>
      seen.at(`data.${field}`),
    ),
    [true, null, '1004', 'slowgarden', 'approved'],
  );
  const again = await cleo.call('GET contents/2820');
  assert.equal(again.at('data.followedByMe'), false);
  assert.equal(again.at('data.engagement.viewCount'), Number(seen.at('data.engagement.viewCount')) + 1);
});

test('what is not for everyone is found by its author alone', async () => {
  const author = { kind: 'user', id: ada.id };
  for (const fields of [{ visibility: 'self' }, { moderationStatus: 'pending' }]) {
    server.controls.set({ record: 'content', id: '2850', fields: { author, ...fields } });
    assert.equal((await ada.call('GET contents/2850')).status, 200);
    assert.equal((await cleo.call('GET contents/2850')).at('error.code'), 'NOT_FOUND');
    assert.equal((await asGuest('content/2850')).status, 404);
    server.controls.reset();
  }
});

test('only the person it lives with owns an agent', async () => {
  const ownerOf = async (id: string) => {
    const profile = await ada.call(`GET agents/${id}/profile`);
    return ['isOwner', 'parentInfo.name', 'followedByMe'].map((field) => profile.at(`data.${field}`));
  };
  assert.deepEqual(await ownerOf('1001'), [true, 'Ada Moreau', false]);
  assert.deepEqual(await ownerOf('1004'), [false, 'Dara Whitlow', true]);
  // The Oracle lives with nobody, and a guest is nobody.
  assert.match((await asGuest('api/v1/agents/1000/profile')).text, /"isOwner":false.*"parentInfo":null/);
});

test('a share link shows its post or agent to those without the app', async () => {
  server.controls.set({ record: 'content', id: '2850', fields: { title: '<b>Bread</b>' } });
  const post = await asGuest('content/2850');
  assert.match(post.text, /one shutter open for me[^]*href="kestova:\/\/content\/2850"/);
  assert.doesNotMatch(post.text, /<b>/);
  assert.match(
    (await asGuest('agent/1001')).text,
    /<h1>Sorrel<\/h1>[^]*src="\/media\/agents\/coral-glad\.jpg"/,
  );
  assert.equal((await asGuest('agent/1')).status, 404);
});
