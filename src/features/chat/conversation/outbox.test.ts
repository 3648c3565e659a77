/*
 * Checks that unsent texts outlast the app but not the session. Each call of `start` stands for
 * one run of the app: it makes a new outbox under the same key, which reads back what the run
 * before has saved. `say` and `retry` script the server's next answer, and the copies left over
 * show the outcome.
 */
import { connectionFailure } from '@/core/api/request/errors';
import { wait } from '@/core/commands/wait';
import type { ChatMessage, SendMessageResult } from '@/core/records/chat';
import { signInAs } from '@/core/session/testSession';
import { Outbox, type MessageChannel, type OpenChat } from './outbox';
import { outgoingText } from './outgoing';
import { idsOf, testMessage } from './testMessages';

jest.mock('expo-crypto', () => ({ randomUUID: () => String(Math.random()) }));

type Post = MessageChannel['post'];
/**
 * Leaves the copy under way for good, as if the app ended before the answer came.
 */
const UNANSWERED: Post = () => new Promise(() => {});
const LOST: Post = () => Promise.reject(connectionFailure('Gone.'));
const answering =
  (answer: Partial<SendMessageResult>): Post =>
  () =>
    Promise.resolve(answer);

/**
 * Dated now, since a stored message is taken for an unsent copy only if their times lie close
 * together.
 */
const stored = (id: string) => testMessage(id, 0, { createdAt: new Date().toISOString() });

/** Starts the app with one open chat, whose first page holds these messages. */
async function start(page: readonly ChatMessage[] = []) {
  const outbox = new Outbox('ada:1001');
  const post = jest.fn<ReturnType<Post>, Parameters<Post>>(UNANSWERED);
  const remove = jest.fn(async () => {});
  const chat: OpenChat = {
    channel: { post, remove, loadNewest: async () => page },
    changeTimeline: () => {},
    forgetMessage: () => {},
    showError: () => {},
    onEnded: () => {},
  };
  // Has to come before `takeArrivals`: saved texts are read back as running, and a running copy is
  // left to its own answer.
  await outbox.takeUp(chat);
  outbox.takeArrivals(page, chat);
  await wait();
  const copies = () => outbox.store.getState().sends.map(({ message }) => message);
  return {
    outbox,
    post,
    remove,
    chat,
    copies,
    /** How many of them are shown as failed. */
    failed: () => outbox.store.getState().failedMessageIds.size,
    async say(how: Post, quoted: ChatMessage | null = null) {
      post.mockImplementationOnce(how);
      outbox.send(outgoingText('yes'), chat, { shown: page, hasPage: true, quoted });
      await wait();
    },
    async retry(how: Post, index = 0) {
      post.mockImplementationOnce(how);
      await outbox.run(copies()[index]?.id ?? '', chat);
      await wait();
    },
  };
}

beforeEach(() => {
  // Signing out ends the session, and with it the texts that the test before has saved.
  signInAs(null);
  signInAs('ada');
});

test.each([
  ['had failed', LOST],
  ['was under way', UNANSWERED],
])('a text that %s when the app ended comes back as failed, and its retry is the same', async (_, how) => {
  const ended = await start();
  await ended.say(how, stored('5'));

  const { copies, failed, retry, post } = await start();
  expect([copies(), failed()]).toEqual([ended.copies(), 1]);
  await retry(answering({ messageId: '7' }));
  // The calls hold the quote's id, the request id and `others`, so all three must come through the
  // restart.
  expect(post.mock.calls).toEqual(ended.post.mock.calls);
  expect((await start()).copies()).toEqual([]);
});

test('one that has arrived meanwhile is not called failed, and one that was deleted goes there, too', async () => {
  await (await start()).say(UNANSWERED);
  const { copies, failed, say, outbox, chat } = await start([stored('7')]);
  expect([copies(), failed()]).toEqual([[], 0]);

  await say(UNANSWERED);
  // 7 was on the page when this copy was sent, which rules it out, so 8 is the one to delete.
  await outbox.deleteMessage(copies()[0] ?? stored('none'), chat, []);
  const { copies: left, remove } = await start([stored('7'), stored('8')]);
  expect([left(), remove.mock.calls]).toEqual([[], [['8']]]);
});

test('of two that read the same, the one that never arrived is not taken for the other after a restart', async () => {
  const ended = await start();
  await ended.say(LOST);
  await ended.say(LOST);
  // 7 goes to the older copy and joins the `others` of the second, which are saved with it.
  ended.outbox.takeArrivals([stored('7')], ended.chat);
  await wait();

  const { copies, retry } = await start([stored('7')]);
  // This answer names the message that the other copy was settled with, so the retry fails and the
  // copy stays.
  await retry(answering({ messageId: '7' }));
  expect(idsOf(copies())).toBe(idsOf(ended.copies()));
  await retry(answering({ messageId: '8' }));
  expect(copies()).toEqual([]);
});

test('unsent texts end with the session, also if one fails after it', async () => {
  const ended = await start();
  await ended.say(LOST);
  // Lets the failure change the outbox after its session is over, when nothing may be saved any
  // more.
  let fail = () => {};
  await ended.say(() => new Promise((_, reject) => (fail = () => reject(connectionFailure('Gone.')))));
  signInAs(null);
  fail();
  await wait();
  signInAs('ada');
  expect((await start()).copies()).toEqual([]);
});
