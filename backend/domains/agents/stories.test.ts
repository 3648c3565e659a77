/*
 * Checks over HTTP which stories an agent's contents hold and in what order. The helper asks for
 * up to 50 at once and makes sure that a list came back.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');

async function storiesOf(agentId: string, query = '') {
  const contents = (await ada.call(`GET agents/${agentId}/contents?limit=50${query}`)).at('data.contents');
  assert.ok(Array.isArray(contents));
  return contents;
}

test('an agent’s contents come by role, newest first', async () => {
  for (const role of ['moment', 'canonical_work']) {
    const stories = await storiesOf('1001', `&contentRole=${role}`);
    // The times are compared as text, so a space and a "T" between date and hour must not make a
    // difference.
    const times = stories.map(({ publishedAt }) => publishedAt.replace(' ', 'T'));
    // Without a minimum, an empty list would pass the checks below.
    assert.ok(stories.length > 30);
    assert.ok(stories.every(({ contentRole }) => contentRole === role));
    assert.deepEqual(times, times.toSorted().toReversed());
  }
});

test('what is blocked, and the feed’s slot for rooms, are no stories', async () => {
  assert.ok((await storiesOf('1005')).every(({ description }) => description !== 'Testing. Is this on?'));
  assert.ok((await storiesOf('1001')).every(({ id }) => id !== '2745'));
});
