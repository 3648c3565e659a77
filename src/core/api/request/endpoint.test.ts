/*
 * Calls real endpoint functions from several modules and checks the request each one sends and
 * what it makes of thin or empty answers. Only `fetch`, the token and the id generator are
 * replaced, so paths, queries, bodies and headers come out of the real request code. A test queues
 * a response with `answer`, makes the call, then reads the latest request back through `sent`.
 */
import { fetchArtifactDetail } from '../artifacts';
import { createBountyDraft, getBountyTask, listBountyTasks } from '../bounty';
import {
  fetchAgentRoomHeartbeatLogs,
  fetchContentDetail,
  listHashtagContents,
  searchPeople,
} from '../content';
import { fetchLatestAgent, sendMessage } from '../home';
import { markMessageInboxRead, unregisterNotificationDevice } from '../notification';
import { deleteUserPost, listUserPosts } from '../posts';
import { fetchAgentFollowers, getMentionSuggestions, postComment, shareContent, toggleLike } from '../social';

jest.mock('@/core/session/token', () => ({ getAuthTokenAsync: async () => null }));
jest.mock('expo-crypto', () => ({ randomUUID: () => globalThis.crypto.randomUUID() }));

const fetchMock = jest.spyOn(globalThis, 'fetch');
/**
 * Builds a new `Response` for every call, since a body can be read only once. `undefined` stands
 * for a 204 without a body, unlike `{}`, which is sent as JSON.
 */
const answer = (body: unknown) =>
  fetchMock.mockResolvedValueOnce(
    body === undefined ? new Response(null, { status: 204 }) : new Response(JSON.stringify(body)),
  );

/** The last request: method and path below `/api/v1/`, JSON body, headers. */
function sent() {
  const [url, options] = fetchMock.mock.lastCall ?? [];
  const body: unknown = typeof options?.body === 'string' ? JSON.parse(options.body) : undefined;
  return {
    request: `${options?.method} ${String(url).split('/api/v1/')[1]}`,
    body,
    headers: new Headers(options?.headers),
  };
}

// Forgets the recorded calls, so that `not.toHaveBeenCalled` speaks of the current case alone. A
// queued response that no call has used is not removed by this and would go to a later test.
beforeEach(() => fetchMock.mockClear());

describe('paths', () => {
  test('an id stays one segment', async () => {
    answer(undefined);
    await unregisterNotificationDevice('a/b?c:d');
    expect(sent().request).toBe('DELETE devices/a%2Fb%3Fc%3Ad');
  });

  // `segment` throws while the path is being built, so no request goes out and no answer needs to
  // be queued. With an empty id the path would otherwise end at `users/me/posts/`.
  test.each(['', '.', '..'])('the id "%s" is refused before it leads elsewhere', async (postId) => {
    await expect(deleteUserPost(postId)).rejects.toMatchObject({ statusCode: 0, errorCode: 'NOT_FOUND' });
    expect(fetchMock).not.toHaveBeenCalled();
  });
});

describe('answers', () => {
  // The three bodies are a 204, an envelope without `data` and one with null; `needed` treats them
  // alike, although each request succeeded.
  test.each([undefined, {}, { data: null }])('%j has no record to load', async (body) => {
    answer(body);
    await expect(fetchContentDetail('1')).rejects.toMatchObject({
      name: 'ApiException',
      msg: 'Something went wrong',
    });
  });

  test('a record without the member that counts is none either', async () => {
    answer({ data: {} });
    await expect(getBountyTask({ path: { taskId: '1' } })).rejects.toMatchObject({ name: 'ApiException' });
  });

  // Each of the three calls uses up one response, hence the repeated `answer`.
  test.each([undefined, {}, { data: null }])('%j is null where there may be nothing', async (body) => {
    answer(body);
    expect(await fetchLatestAgent()).toBeNull();
    answer(body);
    expect(await fetchArtifactDetail('1')).toBeNull();
    answer(body);
    expect(await searchPeople('a')).toEqual([]);
  });

  test('an action has succeeded without one', async () => {
    answer(undefined);
    expect(await toggleLike('1', 'like')).toBeUndefined();
  });
});

describe('pages', () => {
  test('hashtag and post pages fill in what is missing', async () => {
    answer({ data: null });
    expect(await listHashtagContents('cake')).toEqual({
      data: [],
      meta: { nextCursor: null, hasMore: false, totalCount: null },
    });
    answer({ data: [] });
    expect(await listUserPosts('me')).toEqual({ data: [], nextCursor: null, hasMore: false });
  });

  test('so do tasks, wherever they come from', async () => {
    const bare = { id: '1', brief: null };
    // A null `brief` and absent members are both replaced. The list, the single task and the new
    // draft must agree on this, so all three are compared with the same record.
    const filledIn = { id: '1', brief: '', rewardPerSlot: 0, claimedCount: 0, tags: [], faq: [] };
    answer({ data: { tasks: [bare] } });
    expect((await listBountyTasks({ query: { section: 'mine' } })).tasks).toEqual([filledIn]);
    answer({ data: { task: bare } });
    expect(await getBountyTask({ path: { taskId: '1' } })).toEqual(filledIn);
    answer({ data: { task: bare } });
    expect(await createBountyDraft()).toEqual(filledIn);
  });

  // `hasMore` decides, not the cursor: "c2" is dropped when `hasMore` is false, so a caller can go
  // on for as long as `nextCursor` isn't null.
  test.each([
    [{ cursor: 'c2', hasMore: true }, 'c2'],
    [{ cursor: 'c2', hasMore: false }, null],
    [undefined, null],
  ])('a follow list with %j goes on at %s', async (meta, nextCursor) => {
    answer({ data: [{ userId: 'u1' }], meta });
    expect(await fetchAgentFollowers('1')).toEqual({ items: [{ userId: 'u1' }], nextCursor });
  });

  // Limits are clamped to 1 to 50, so 0 becomes 1 and 500 becomes 50. A missing limit or NaN falls
  // back to 20. The null `before` leaves no trace in the query.
  test.each([
    [undefined, 20],
    [0, 1],
    [500, 50],
    [NaN, 20],
  ])('the limit %s of a log page is sent as %i', async (limit, sentLimit) => {
    answer({ logs: [] });
    await fetchAgentRoomHeartbeatLogs('1', { before: null, limit });
    expect(sent().request).toBe(`GET rooms/1/heartbeat-logs?limit=${sentLimit}`);
  });

  test('filters are sent in their order, lists as one value', async () => {
    answer({ data: { tasks: [] } });
    // The tags are passed first but sent after the section, so the order in the URL doesn't depend
    // on how the caller wrote the object. The comma between the two tags is encoded as %2C.
    await listBountyTasks({ query: { filterTagKeys: ['song', 'art'], section: 'bounties', cursor: null } });
    expect(sent().request).toBe('GET bounty/tasks?section=bounties&filterTagKeys=song%2Cart');
  });
});

describe('bodies', () => {
  // A comment always names both targets, with null for the one that isn't meant.
  const target = { contentId: null, momentId: null };
  // The calls are wrapped in functions because the table is built before any test runs, when no
  // answer is queued yet. A reply sends its one comment id, "7", under two names, and the empty
  // `agentId` is left out, while a message's null `data` is kept.
  test.each([
    ['a comment', () => postComment({ contentId: '1' }, 'Hi'), { ...target, contentId: '1', body: 'Hi' }],
    [
      'a reply',
      () => postComment({ momentId: '2' }, 'Hi', '7', []),
      { ...target, momentId: '2', body: 'Hi', parentCommentId: '7', replyToCommentId: '7', mentions: [] },
    ],
    ['a share', () => shareContent('1'), { platform: 'generic', surface: 'detail' }],
    [
      'read notifications',
      () => markMessageInboxRead({ messageIds: ['1'], agentId: '' }),
      { messageIds: ['1'] },
    ],
    [
      'a message without a file',
      () => sendMessage('1', { messageType: 'text', body: 'Hi', data: null }),
      { messageType: 'text', body: 'Hi', data: null },
    ],
  ])('%s', async (_, call, body) => {
    answer({ data: {} });
    await call();
    expect(sent().body).toEqual(body);
  });

  // Without an id the `targetType` is dropped as well, instead of being sent alone.
  test('a target of mentions needs its id', async () => {
    answer({ data: [] });
    await getMentionSuggestions({ q: 'ann', limit: 8, targetType: 'content' });
    expect(sent().request).toBe('GET mentions/suggestions?q=ann&limit=8');
  });
});

test('a message keeps its request id when it is sent again; other requests get their own', async () => {
  // Returns both id headers of one send; they must be equal whether the caller gave the id or not.
  const idsOf = async (clientRequestId?: string) => {
    answer({ data: { messageId: '9' } });
    await sendMessage('1', { messageType: 'text', body: 'Hi', clientRequestId });
    const { headers } = sent();
    return [headers.get('X-Request-Id'), headers.get('X-Client-Request-Id')];
  };
  expect(await idsOf('again')).toEqual(['again', 'again']);
  // Two sends without an id have the same content, so only a newly made id can tell them apart.
  const [first, sameFirst] = await idsOf();
  const [second] = await idsOf();
  expect(first).toBe(sameFirst);
  expect(first).not.toBe(second);
});
