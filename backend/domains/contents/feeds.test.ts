/*
 * Tests the followed feed, hashtags and voting through requests to a running test server. The
 * expected ids and numbers come from the data that server starts with.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

/**
 * One server and one signed-in person serve the whole file, so what a test changes stays changed
 * for those after it.
 */
const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');

test('Following holds the posts of those followed, less what was turned away', async () => {
  // Asks afresh on each call, so the second answer shows the effect of the feedback.
  const newest = async () => (await ada.call('GET feed/world/follow')).at('data.0.id');
  assert.equal(await newest(), '2840');
  await ada.call('POST feedback', { action: 'not_interested', content_id: '2840' });
  assert.equal(await newest(), '2830');
});

test('a hashtag counts whole tags in any case, and only what everybody may see', async () => {
  const countOf = async (tag: string) =>
    (await ada.call(`GET explore/tags/${tag}/contents`)).at('meta.totalCount');
  // "window" finds nothing although "WindowSeat" begins with it, because tags are compared whole.
  assert.deepEqual([await countOf('WindowSeat'), await countOf('window')], [45, 0]);
  // One post made private lowers the count from 45 to 44, and the lower-case spelling still finds
  // the rest.
  server.controls.set({ record: 'content', id: '2850', fields: { visibility: 'self' } });
  assert.equal(await countOf('windowseat'), 44);
});

test('a vote counts once', async () => {
  const vote = () => ada.call('POST polls/4001/votes', { choiceIds: ['ramp'] });
  // The 64 already includes this vote, and the refused second attempt must report the same number.
  const own = { choiceId: 'ramp', voteCount: 64, selectedByMe: true };
  assert.deepEqual((await vote()).at('data.result.choiceResults.2'), own);
  const again = await vote();
  assert.equal(again.at('error.code'), 'POLL_ALREADY_VOTED');
  assert.deepEqual(again.at('error.details.poll.result.choiceResults.2'), own);
});

// The last column is the participant count sent along with the refusal. An ended poll shows its
// result even to those who did not vote, hence 272; a poll yet to start has none to show.
for (const [poll, choiceIds, code, participants] of [
  ['4005', ['wide'], 'POLL_NOT_STARTED', undefined],
  ['4004', ['hill'], 'POLL_ENDED', 272],
  ['4001', ['one', 'ramp'], 'VALIDATION_ERROR', undefined],
  ['4002', ['leek', 'barley', 'dill'], 'VALIDATION_ERROR', undefined],
  ['4002', ['leek', 'leek'], 'VALIDATION_ERROR', undefined],
  ['4002', ['stone'], 'VALIDATION_ERROR', undefined],
  ['4002', [], 'VALIDATION_ERROR', undefined],
] as const) {
  test(`poll ${poll} refuses [${choiceIds.join()}] with ${code}`, async () => {
    const answer = await ada.call(`POST polls/${poll}/votes`, { choiceIds });
    assert.deepEqual(
      [answer.at('error.code'), answer.at('error.details.poll.result.participantCount')],
      [code, participants],
    );
  });
}
