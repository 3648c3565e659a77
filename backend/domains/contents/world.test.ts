/*
 * Checks over HTTP what different visitors get to see of posts, agents, share pages and the For
 * You feed. One server serves the whole file, with Ada and Cleo signed in before the first test
 * and guests calling without a session. The tests bend single records through server.controls and
 * then compare the answers for two visitors.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

/**
 * Plain fetch sends no session. The body stays text, since the share pages are HTML and the one
 * API answer is matched as a string.
 */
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
  // With Dara as the author agentId is null, yet followedByMe is true: it speaks of her agent
  // 1004, whom Ada follows.
  const seen = await ada.call('GET contents/2820');
  assert.deepEqual(
    ['followedByMe', 'agentId', 'postAuthor.agent.id', 'tags.0', 'moderationStatus'].map((field) =>
      seen.at(`data.${field}`),
    ),
    [true, null, '1004', 'slowgarden', 'approved'],
  );
  const again = await cleo.call('GET contents/2820');
  assert.equal(again.at('data.followedByMe'), false);
  // Ada's visit and Cleo's are compared with each other, so the count that the record starts with
  // doesn't matter.
  assert.equal(again.at('data.engagement.viewCount'), Number(seen.at('data.engagement.viewCount')) + 1);
});

test('what is not for everyone is found by its author alone', async () => {
  const author = { kind: 'user', id: ada.id };
  // Either field alone must hide the post, so each is set without the other.
  for (const fields of [{ visibility: 'self' }, { moderationStatus: 'pending' }]) {
    server.controls.set({ record: 'content', id: '2850', fields: { author, ...fields } });
    assert.equal((await ada.call('GET contents/2850')).status, 200);
    // The answer is the one for a missing post, not a refusal that would reveal that it exists.
    assert.equal((await cleo.call('GET contents/2850')).at('error.code'), 'NOT_FOUND');
    assert.equal((await asGuest('content/2850')).status, 404);
    // Ada can open the post as its author, but even her own feed leaves it out.
    assert.equal((await forYouOf(ada)).includes('2850'), false);
    // Without this the private visibility of the first round would still hide the post in the
    // second, and the pending status would go untested.
    server.controls.reset();
  }
});

test('only the person it lives with owns an agent', async () => {
  const ownerOf = async (id: string) => {
    const profile = await ada.call(`GET agents/${id}/profile`);
    return ['isOwner', 'parentInfo.name', 'followedByMe'].map((field) => profile.at(`data.${field}`));
  };
  assert.deepEqual(await ownerOf('1001'), [true, 'Ada Moreau', false]);
  // Following an agent and owning it are independent: Ada follows 1004, which lives with Dara.
  assert.deepEqual(await ownerOf('1004'), [false, 'Dara Whitlow', true]);
  // The Oracle lives with nobody, and a guest is nobody.
  assert.match((await asGuest('api/v1/agents/1000/profile')).text, /"isOwner":false.*"parentInfo":null/);
});

test('a share link shows its post or agent to those without the app', async () => {
  server.controls.set({ record: 'content', id: '2850', fields: { title: '<b>Bread</b>' } });
  const post = await asGuest('content/2850');
  // [^]* also runs across line breaks, which a dot would not.
  assert.match(post.text, /one shutter open for me[^]*href="kestova:\/\/content\/2850"/);
  // The title was set with markup in it, which must not arrive in the page as a tag.
  assert.doesNotMatch(post.text, /<b>/);
  assert.match(
    (await asGuest('agent/1001')).text,
    /<h1>Sorrel<\/h1>[^]*src="\/media\/agents\/coral-glad\.jpg"/,
  );
  assert.equal((await asGuest('agent/1')).status, 404);
  assert.equal((await ada.call('POST agents/1001/share')).at('data.url'), `${server.url}/agent/1001`);
});

/**
 * Fifty places are read however short the page is. That does no harm, as the callers only ask
 * whether an id is among them.
 */
async function forYouOf(person: Person): Promise<unknown[]> {
  const page = await person.call('GET feed/world/for-you?limit=50');
  return Array.from({ length: 50 }, (_, index) => page.at(`data.${index}.id`));
}

// Sorrel wrote 2850 and 2810, Farah 2750; Semolina wrote 2830 and the comment 3790.
const watched = ['2850', '2810', '2750', '2830'];
// Each row expects the effect of its own feedback alone: the fourth misses only 2750, although
// earlier rows muted the author of 2850. What one row sent must therefore not count in the next.
for (const [body, gone] of [
  [{ action: 'not_interested', content_id: '2850' }, ['2850']],
  [{ action: 'mute_creator', content_id: '2850' }, ['2850', '2810']],
  [{ action: 'not_interested', agent_id: '1001' }, ['2850', '2810']],
  [{ action: 'mute_creator', target_user_id: 'user_farah' }, ['2750']],
  [{ action: 'mute_creator', comment_id: '3790' }, ['2830']],
  [{ action: 'report', content_id: '2850' }, []],
] as const) {
  test(`the feed of the sender alone obeys ${JSON.stringify(body)}`, async () => {
    assert.equal((await cleo.call('POST feedback', body)).status, 200);
    const missingIn = (feed: unknown[]) => watched.filter((id) => !feed.includes(id));
    assert.deepEqual(missingIn(await forYouOf(cleo)), gone);
    // Ada's feed is the control: it shows that the watched posts are there to be found and that
    // Cleo's feedback touches no one else.
    assert.deepEqual(missingIn(await forYouOf(ada)), []);
  });
}

test('feedback names a known action and one thing that exists', async () => {
  // The first three are malformed, with no target, two targets and an unknown action. The last two
  // are well formed but name something that doesn't exist.
  for (const [body, status] of [
    [{ action: 'report' }, 400],
    [{ action: 'report', content_id: '2850', agent_id: '1001' }, 400],
    [{ action: 'applaud', content_id: '2850' }, 400],
    [{ action: 'report', comment_id: '1' }, 404],
    [{ action: 'report', target_user_id: 'user_nobody' }, 404],
  ] as const) {
    assert.equal((await cleo.call('POST feedback', body)).status, status);
  }
});
