import { act, renderHook } from '@testing-library/react-native';
import type { ChatMessage, ChatVoiceData, SendMessageResult } from '@/core/records/chat';
import type { Page } from '@/core/records/shared';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { idsOf, testMessage } from '../conversation/testMessages';
import { useConversation, type MessageChannel } from './useConversation';

jest.mock('expo-crypto', () => ({ randomUUID: () => String(Math.random()) }));

/** A request that the test answers when it likes. */
function heldBack<Answer, Args extends unknown[] = []>() {
  const waiting: { resolve(answer: Answer): void; reject(error: Error): void }[] = [];
  return {
    ask: jest.fn<Promise<Answer>, Args>(
      () => new Promise((resolve, reject) => void waiting.push({ resolve, reject })),
    ),
    answer: (answer: Answer) => act(async () => waiting.shift()?.resolve(answer)),
    fail: () => act(async () => waiting.shift()?.reject(new Error('Lost.'))),
  };
}

const stored = (id: string) => testMessage(id, 0, { createdAt: new Date().toISOString() });
const pageOf = (...data: ChatMessage[]) => ({ data, meta: { cursor: null, hasMore: false } });
const VOICE: ChatVoiceData = { sourceUrl: 'https://a', durationSeconds: 1, waveform: null, storageRef: null };

let lastAgent = 0;

/** Each chat is with another agent unless one is named: what was left unsent stays with its agent. */
async function open(agentId = String((lastAgent += 1))) {
  const pages = heldBack<Page<ChatMessage>>();
  const posts = heldBack<Partial<SendMessageResult>, Parameters<MessageChannel['post']>>();
  const uploads = heldBack<ChatVoiceData>();
  const remove = jest.fn(async () => {});
  const { result, unmount } = await renderHook(() =>
    useConversation({ agentId, loadPage: pages.ask, channel: { post: posts.ask, remove } }),
  );
  const chat = () => result.current.viewModel;
  const say = () =>
    act(async () => {
      chat().setInputText('yes');
      chat().sendText();
    });
  const draft = { clientSessionId: 's', localUri: 'file:a', durationSeconds: 1, sizeBytes: 9, waveform: [] };
  const speak = () => act(async () => chat().sendVoiceDraft({ ...draft, finalize: uploads.ask }));
  const deleteFirst = () => act(async () => chat().deleteMessage?.(chat().messages[0] ?? stored('none')));
  return { pages, posts, uploads, remove, chat, say, speak, deleteFirst, unmount };
}

test('a message shows once, whether its page or its answer comes first', async () => {
  const { pages, posts, chat, say } = await open();
  await say();
  await pages.answer(pageOf(stored('7')));
  expect(idsOf(chat().messages)).toBe('7');
  await posts.answer({ conversationMessage: stored('7') });
  expect(idsOf(chat().messages)).toBe('7');

  await act(async () => void chat().reload());
  await say();
  await posts.answer({ messageId: '8' });
  await pages.answer(pageOf(stored('8'), ...chat().messages.slice(0, 1)));
  expect(idsOf(chat().messages)).toBe('7 8');
});

test('a message that fails after its chat was left is told of, and waits there for its retry', async () => {
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const left = await open('sorrel');
  await left.say();
  await left.unmount();
  await left.posts.fail();
  expect(told.mock.calls).toEqual([['Failed to send message.']]);

  const { pages, posts, chat } = await open('sorrel');
  await pages.answer(pageOf());
  expect(chat().messages).toMatchObject([{ body: 'yes' }]);
  await act(async () => chat().failedMessageIds.forEach((id) => chat().retryMessage(id)));
  await posts.answer({ messageId: '7' });
  expect(posts.ask.mock.calls).toEqual(left.posts.ask.mock.calls);
  expect(idsOf(chat().messages)).toBe('7');
  expect(told).toHaveBeenCalledTimes(1);
});

test('on the next visit an earlier "yes" is not taken for the one that failed', async () => {
  const first = stored('7');
  const left = await open('quill');
  await left.pages.answer(pageOf(first));
  await left.say();
  await left.posts.fail();
  await left.unmount();

  const { pages, chat } = await open('quill');
  await pages.answer(pageOf(first));
  expect(chat().messages.map(({ id }) => chat().failedMessageIds.has(id))).toEqual([false, true]);
});

test('a message that has arrived without its answer does not come back as failed', async () => {
  const left = await open('wren');
  await left.say();
  await left.posts.fail();
  await left.pages.answer(pageOf(stored('7')));
  await left.unmount();

  const { chat } = await open('wren');
  expect(chat()).toMatchObject({ messages: [], sendError: null });
});

test('a retry keeps its request id and its upload, and runs once', async () => {
  const { posts, uploads, chat, speak } = await open();
  await speak();
  await uploads.answer(VOICE);
  await posts.fail();
  const [id = ''] = chat().failedMessageIds;
  expect(chat().sendError).toBe('Lost.');

  await act(async () => [id, id].forEach(chat().retryMessage));
  await posts.answer({ messageId: '7' });
  expect(uploads.ask).toHaveBeenCalledTimes(1);
  expect(posts.ask.mock.calls).toEqual([posts.ask.mock.calls[0], posts.ask.mock.calls[0]]);
  expect(chat()).toMatchObject({
    messages: [{ id: '7', data: VOICE }],
    sendError: null,
    failedMessageIds: new Set(),
  });
});

test('a message that is deleted under way is not posted, or is deleted once it is stored', async () => {
  const { posts, uploads, remove, chat, say, speak, deleteFirst } = await open();
  await speak();
  await deleteFirst();
  await uploads.answer(VOICE);
  expect(posts.ask).not.toHaveBeenCalled();

  await say();
  await deleteFirst();
  await posts.answer({ conversationMessage: stored('7') });
  expect(remove.mock.calls).toEqual([['7']]);

  await say();
  await deleteFirst();
  await posts.fail();
  expect(chat()).toMatchObject({ messages: [], sendError: null });
});

test('a menu that was opened on a message under way deletes it after it is stored', async () => {
  const { posts, remove, chat, say } = await open();
  await say();
  const [pressed = stored('none')] = chat().messages;
  await posts.answer({ conversationMessage: stored('7') });
  await act(async () => chat().deleteMessage?.(pressed));
  expect(remove.mock.calls).toEqual([['7']]);
  expect(chat().messages).toEqual([]);
});

test('a message that is deleted under way comes back if the server keeps it', async () => {
  const { posts, remove, chat, say, deleteFirst } = await open();
  remove.mockRejectedValueOnce(new Error('Stuck.'));
  await say();
  await deleteFirst();
  await posts.answer({ conversationMessage: stored('7') });
  expect(chat()).toMatchObject({ messages: [{ id: '7' }], sendError: 'Stuck.' });
});

test('a page that was loading does not bring a deleted message back', async () => {
  const { pages, chat, deleteFirst } = await open();
  await pages.answer(pageOf(stored('7')));
  await act(async () => void chat().reload());
  await deleteFirst();
  await pages.answer(pageOf(stored('7')));
  expect(chat().messages).toEqual([]);
});
