/*
 * Tests comments, likes, bookmarks, shares and mention suggestions through HTTP calls to a running
 * server. One server and two signed-in people serve all tests. The expected numbers start from the
 * same records each time, not from what an earlier test wrote: the deletion test comes back to 45
 * comments and no replies under 3430, although the test before it writes 22 there. A change to the
 * seeded records therefore shifts many of these numbers.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person, type Answer } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

/**
 * Collects one field from all rows of an answer, and fails at once if the answer holds no list, as
 * an error response would.
 */
function column(answer: Answer, field: string): unknown[] {
  const rows = answer.at('data');
  assert.ok(Array.isArray(rows));
  return rows.map((row) => row[field]);
}

/**
 * Posts a valid comment on content 2690 unless told otherwise. The given fields are spread last,
 * so a test can override any default, even with null.
 */
const post = (person: Person, fields: object) =>
  person.call('POST comments', { contentId: '2690', momentId: null, body: 'Goodnight.', ...fields });

/**
 * Answers a comment directly, with the same id as parent and as answered comment, and returns the
 * id of the new reply for further nesting.
 */
const reply = async (person: Person, parentCommentId: unknown) =>
  (await post(person, { parentCommentId, replyToCommentId: parentCommentId })).at('data.id');

test('pages bring every comment once, the pinned one first, also when one arrives between them', async () => {
  const first = await ada.call('GET contents/2690/comments?limit=20');
  assert.deepEqual([first.at('meta.totalCount'), first.at('data.0.isPinned')], [45, true]);
  // Written between the two page requests, to show that a new comment doesn't upset a cursor that
  // was handed out before.
  await post(cleo, {});
  const second = await ada.call(`GET contents/2690/comments?limit=20&cursor=${first.at('meta.cursor')}`);
  // With no further cursor, the two pages list 37 different comments in all. The total of 46 is
  // higher and already includes the new post.
  assert.equal(new Set([...column(first, 'id'), ...column(second, 'id')]).size, 37);
  assert.deepEqual([second.at('meta.cursor'), second.at('meta.totalCount')], [null, 46]);
});

test('first pages lead to a focused reply, however old its thread and late its place', async () => {
  // Puts 21 replies before the one in focus, which must still be on the first page of replies.
  for (let count = 0; count < 21; count += 1) await reply(cleo, '3430');
  const id = await reply(cleo, '3430');
  const roots = await ada.call(`GET contents/2690/comments?focusCommentId=${id}`);
  assert.deepEqual(roots.at('meta.focus'), {
    status: 'focused',
    isReply: true,
    rootCommentId: '3430',
    focusedCommentId: id,
  });
  assert.ok(column(roots, 'id').includes('3430'));
  const replies = await ada.call(`GET contents/2690/comments?parentCommentId=3430&focusCommentId=${id}`);
  assert.ok(column(replies, 'id').includes(id));
  // The same reply under another content is reported as not found in the focus, instead of being
  // looked up across contents.
  const elsewhere = await ada.call(`GET contents/2850/comments?focusCommentId=${id}`);
  assert.equal(elsewhere.at('meta.focus.status'), 'not_found');
});

test('only its author deletes a comment, and the replies under it go along', async () => {
  // Names a parent but no answered comment, and gives the mention only an id and a type. The
  // server is expected to fill in the parent's author and the mentioned name.
  const posted = await post(ada, { parentCommentId: '3430', mentions: [{ id: '1005', type: 'agent' }] });
  assert.deepEqual(
    [posted.at('data.mentions.0.name'), posted.at('data.replyToAuthorId')],
    ['Halfpenny', '1005'],
  );
  const id = posted.at('data.id');
  // Builds a chain of three: the first comment, a reply to it and a reply to that reply. Deleting
  // the first must remove all three, which brings the count back to 45.
  await reply(ada, await reply(cleo, id));
  assert.equal((await cleo.call(`DELETE comments/${id}`)).status, 403);
  assert.deepEqual((await ada.call(`DELETE comments/${id}`)).at('data'), {
    engagement: { commentCount: 45, mentionCount: 1 },
    parentComment: { id: '3430', replyCount: 0 },
  });
  // A deleted comment can't be a parent any more.
  assert.equal((await post(cleo, { parentCommentId: id })).at('error.code'), 'NOT_FOUND');
});

test('a comment has words and one target that takes comments', async () => {
  server.controls.set({ record: 'content', id: '2760', fields: { moderationStatus: 'pending' } });
  // Each row changes the valid default post. A null contentId leaves no target and an added
  // momentId makes two, so both are refused with 400. An unknown target or a parent that doesn't
  // fit gives 404, and the content set to pending above gives 403.
  for (const [fields, status] of [
    [{ body: ' \n' }, 400],
    [{ body: 'a'.repeat(2001) }, 400],
    [{ contentId: null }, 400],
    [{ momentId: '100199997' }, 400],
    [{ contentId: '100199997' }, 404],
    [{ parentCommentId: '3790' }, 404],
    [{ contentId: '2760' }, 403],
  ] as const) {
    // The fields serve as the failure message, so that a failing row can be told from the others.
    assert.equal((await post(ada, fields)).status, status, JSON.stringify(fields));
  }
  await post(ada, { contentId: null, momentId: '100199997' });
  const onMoment = await cleo.call('GET moments/100199997/comments');
  // The newest comes first, so the comment just posted stands before the one that was there.
  assert.deepEqual(column(onMoment, 'authorId'), [ada.id, '1004']);
});

test('a repeated like counts once, and a post moves the tasks only the first time', async () => {
  const like = async (contentId: string, action: string) =>
    (await ada.call('POST likes', { contentId, action })).at('data.likeCount');
  // The calls run one after another, as each count depends on the one before: a repeated like
  // stays at 49 and a repeated unlike at 48.
  const counts = [];
  for (const action of ['like', 'like', 'unlike', 'unlike', 'like']) counts.push(await like('2850', action));
  assert.deepEqual(counts, [49, 49, 48, 48, 49]);
  const status = async () => {
    const tasks = await ada.call('GET users/me/tasks');
    // Both columns keep the order of the rows, so the index of the type also finds its status.
    return column(tasks, 'status')[column(tasks, 'type').indexOf('daily_react_to_posts')];
  };
  // Five calls on one post have not finished the task; a like on a second post does.
  assert.equal(await status(), 'todo');
  await like('2840', 'like');
  assert.equal(await status(), 'completed');

  await ada.call('PUT comments/3790/like', { action: 'like' });
  // The second identical like still answers with 7.
  assert.deepEqual((await ada.call('PUT comments/3790/like', { action: 'like' })).at('data'), {
    liked: true,
    likeCount: 7,
  });
  // Another viewer sees the comment as not liked, because likes are looked up per person.
  assert.equal((await cleo.call('GET contents/2850/comments')).at('data.0.likedByMe'), false);
});

test('bookmarks flip and shares count', async () => {
  const bookmark = async () =>
    (await ada.call('POST bookmarks', { contentId: '2850' })).at('data.bookmarked');
  // The call takes no direction and only flips, so three calls end with the bookmark set.
  assert.deepEqual([await bookmark(), await bookmark(), await bookmark()], [true, false, true]);
  assert.equal((await ada.call('POST contents/2850/share')).at('data.url'), `${server.url}/content/2850`);
  const seen = await ada.call('GET contents/2850');
  // The three flips add one bookmark in the end, not two, and the single share is counted as well.
  assert.deepEqual([seen.at('data.engagement.bookmarkCount'), seen.at('data.engagement.shareCount')], [8, 4]);
});

test('suggestions begin with those who take part, match without accents and leave out the asker', async () => {
  const names = async (query: string) => column(await ada.call(`GET mentions/suggestions?${query}`), 'name');
  // The limit cuts the list to three names, and their order is part of what is tested.
  assert.deepEqual(await names('limit=3&targetType=content&targetId=2850'), [
    'Sorrel',
    'Semolina',
    'Dara Whitlow',
  ]);
  // The query differs from the name both in case and in accent.
  assert.deepEqual(await names('q=INES'), ['Inés']);
  assert.deepEqual(await names('q=moreau'), []);
});
