/*
 * Follows posts from publishing through moderation to deletion, as seen by their author Ada and by
 * another reader, Cleo. Both talk to one shared server, so posts and unread counts carry over
 * between tests; the tests therefore compare counts with a value read at their start.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isRecord } from '../../http/json.ts';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

/**
 * The defaults make a valid public post, so each test names only the fields that matter to it.
 */
const publish = (fields: object) =>
  ada.call('POST users/me/posts', {
    text: 'The kettle and I have made up.',
    visibility: 'public',
    media: [],
    mentions: [],
    ...fields,
  });
/**
 * Moves the server's clock instead of waiting; this is enough for a pending post to be approved.
 */
const moderate = () => server.controls.clock({ advanceSeconds: 3 });
const unreadOfCleo = async () =>
  Number(
    (await cleo.call('GET messages/unread-summary')).at('data.messageInboxUnreadSummary.commentsMentions'),
  );
const mentions = [{ entityType: 'user', id: 'user_cleo' }];

test('others find a post, and hear of their mention, once it is approved', async () => {
  const unread = await unreadOfCleo();
  // Cleo is mentioned twice in the same post, yet her unread count may rise by just one.
  const id = (await publish({ mentions: [...mentions, ...mentions] })).at('data.id');
  assert.equal((await ada.call(`GET contents/${id}`)).at('data.moderationStatus'), 'pending');
  assert.equal((await cleo.call(`GET contents/${id}`)).status, 404);
  assert.equal(await unreadOfCleo(), unread);
  moderate();
  assert.equal((await cleo.call('GET feed/world/for-you')).at('data.0.id'), id);
  assert.equal(await unreadOfCleo(), unread + 1);
});

test('a private post tells nobody of its words', async () => {
  const unread = await unreadOfCleo();
  // Moderated like any other post, so the unchanged count is due to its visibility and not to a
  // pending approval.
  await publish({ mentions, visibility: 'self' });
  moderate();
  assert.equal(await unreadOfCleo(), unread);
});

test('what is no post is refused', async () => {
  // Each entry spoils one field of an otherwise valid post, such as 501 characters of text.
  const refused = [
    { text: '  ' },
    { text: 'x'.repeat(501) },
    { visibility: 'friends' },
    { mentions: 'user_cleo' },
    { media: [null] },
    { media: [{ kind: 'image', url: 'https://elsewhere.example/media/photo.jpg' }] },
  ];
  for (const fields of refused) assert.equal((await publish(fields)).status, 400, JSON.stringify(fields));
});

test('only its author hides or deletes a post, and its comments go with it', async () => {
  assert.equal((await cleo.call('PATCH users/me/posts/2760/visibility', { visibility: 'self' })).status, 403);
  assert.equal((await cleo.call('DELETE users/me/posts/2760')).status, 403);
  // Cleo writes this comment herself, so the 404 at the end means that it is gone; a comment of
  // someone else's would be refused with 403.
  const comment = await cleo.call('POST comments', { contentId: '2760', momentId: null, body: 'Mine too.' });
  await ada.call('DELETE users/me/posts/2760');
  assert.equal((await ada.call('GET contents/2760')).status, 404);
  assert.equal((await cleo.call(`DELETE comments/${comment.at('data.id')}`)).status, 404);
});

test('an author lists all their posts, others only the approved public ones', async () => {
  const idsFor = async (reader: Person, id: string) => {
    const first = await reader.call(`GET users/${id}/posts`);
    const cursor = first.at('meta.nextCursor');
    // Follows the cursor once at most, so the lists compared here hold up to two pages.
    const pages = cursor ? [first, await reader.call(`GET users/${id}/posts?cursor=${cursor}`)] : [first];
    const posts = pages.flatMap((page) => page.at('data'));
    return posts.filter(isRecord).map((post) => post.id);
  };
  const [own, seen] = [await idsFor(ada, 'me'), await idsFor(cleo, 'user_ada')];
  // Makes sure that the author's list is long enough for the comparison to mean something.
  assert.ok(own.length > 20);
  // What Ada sees and Cleo does not must be exactly these three posts, in this order.
  assert.deepEqual(
    own.filter((id) => !seen.includes(id)),
    ['2495', '2485', '2475'],
  );
  assert.equal((await cleo.call('GET users/user_nobody/posts')).status, 404);
});
