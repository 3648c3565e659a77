/*
 * Runs the buffer and its saved queue against a mocked post, to check batching, retries, the cap
 * on unsent events and the separation of users. A posted batch is read as its content ids joined
 * together, such as '123'. The setup signs in ada and starts a buffer that posts at three events.
 */
import { postTelemetryEvents } from '@/core/api/content';
import { wait } from '@/core/commands/wait';
import { signOut } from '@/core/session/signOut';
import { signInAs } from '@/core/session/testSession';
import { EventBuffer } from './EventBuffer';
import { savedQueue } from './savedQueue';

jest.mock('@/core/api/content');
jest.mock('@/core/analytics/analytics');
jest.mock('expo-crypto', () => ({ randomUUID: () => String(Math.random()) }));

const post = jest.mocked(postTelemetryEvents);
const batches = () =>
  post.mock.calls.map(([{ events }]) => events.map(({ contentId }) => contentId).join(''));

let buffer: EventBuffer;
const click = (...ids: string[]) => ids.forEach((id) => buffer.trackClick(id, 'hashtag'));

/** Has the next post wait; the function refuses it. */
function holdPost(): () => Promise<void> {
  let refuse = (_: Error) => {};
  // The executor runs at once, so `refuse` is already the real rejection when the function below
  // is handed out.
  post.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  return async () => {
    refuse(new Error('Offline'));
    await wait();
  };
}

beforeEach(async () => {
  jest.spyOn(console, 'info').mockImplementation();
  post.mockReset().mockResolvedValue({ accepted: 0, total: 0 });
  signInAs('ada');
  buffer = new EventBuffer({ maxBufferSize: 3 });
  await buffer.start();
});
afterEach(() => buffer.stop());

test('a full buffer is posted; after a refusal it waits for the next flush, which sends it in batches', async () => {
  const refuse = holdPost();
  // The third click posts 1, 2 and 3; the rest only queue up, because a flush is already under
  // way.
  click('1', '2', '3', '4', '5', '6');
  await refuse();
  // Seven events now wait, well over the limit of three, yet a click posts nothing after a
  // failure.
  click('7');
  expect(batches()).toEqual(['123']);
  // The seven events that are due go out as three, three and one.
  await buffer.flush();
  expect(batches()).toEqual(['123', '123', '456', '7']);
  expect(await savedQueue.take()).toEqual([]);
});

test('of the events that are refused again and again only the newest thousand are kept', async () => {
  post.mockRejectedValueOnce(new Error('Refused'));
  // The loop never yields, so all 1200 events are tracked before the refusal is handled. The
  // refused three then return to the front, and keeping the last 1000 drops ids 1 to 200.
  for (let id = 1; id <= 1200; id += 1) click(String(id));
  await wait();
  await buffer.flush();
  const sent = post.mock.calls.slice(1).flatMap(([{ events }]) => events);
  expect([sent.length, sent[0]?.contentId]).toEqual([1000, '201']);
});

test('a sign-out sends what is queued first', async () => {
  click('1');
  await signOut();
  expect(batches()).toEqual(['1']);
});

test('nothing goes out under the next user, not even a batch that fails late', async () => {
  const refuse = holdPost();
  // Three events are in the held batch and '4' is in the queue. The change of user empties both,
  // so the late refusal has nothing to put back.
  click('1', '2', '3', '4');
  signInAs('ben');
  await refuse();
  click('5');
  await buffer.flush();
  expect(batches()).toEqual(['123', '5']);
});

test.each([
  ['ada', '12'],
  ['ben', '2'],
])("after a restart %s sends %s of Ada's saved event and a new one", async (user, expected) => {
  // The old buffer still queues and saves once stopped, but no longer hears of a sign-in.
  // Otherwise ben's would clear the saved events before the new buffer reads them.
  await buffer.stop();
  click('1');
  await buffer.persistBuffer();
  signInAs(user);

  buffer = new EventBuffer();
  const started = buffer.start();
  // Tracked while the saved events are still being read: it must end up behind the restored one,
  // which gives '12' for ada.
  click('2');
  await started;
  await buffer.flush();
  expect(batches()).toEqual([expected]);
});
