import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { markHomeAgentConversationRead } from '@/core/api/home';
import { ApiException, explainedFailure } from '@/core/api/request/errors';
import { pickMaterial, type PickedMaterialFile } from '@/core/api/upload/material';
import type { ChatMessage, ChatVoiceData, SendMessageResult } from '@/core/records/chat';
import type { Page } from '@/core/records/shared';
import { signInAs } from '@/core/session/testSession';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { appState } from '@/platform/app/appState';
import { microphone } from '@/platform/media/recording/microphone';
import { idsOf, testMessage } from '../conversation/testMessages';
import { useConversation, type MessageChannel } from './useConversation';

jest.mock('expo-crypto', () => ({ randomUUID: () => String(Math.random()) }));
jest.mock('@/core/api/home', () => ({ markHomeAgentConversationRead: jest.fn() }));
jest.mock('@/core/api/upload/material', () => ({
  ...jest.requireActual('@/core/api/upload/material'),
  pickMaterial: jest.fn(),
  uploadPickedMaterial: () => new Promise(() => {}),
}));

/** A mock request, whose responses the test controls. */
function heldBack<Answer, Args extends unknown[] = []>() {
  const waiting: { resolve(answer: Answer): void; reject(error: Error): void }[] = [];
  return {
    ask: jest.fn<Promise<Answer>, Args>(
      () => new Promise((resolve, reject) => void waiting.push({ resolve, reject })),
    ),
    answer: (answer: Answer) => act(async () => waiting.shift()?.resolve(answer)),
    answerLast: (answer: Answer) => act(async () => waiting.pop()?.resolve(answer)),
    fail: (error: Error = explainedFailure('Lost.')) => act(async () => waiting.shift()?.reject(error)),
  };
}

const stored = (id: string, secondsAgo = 0) =>
  testMessage(id, 0, { createdAt: new Date(Date.now() - secondsAgo * 1000).toISOString() });
const REFUSAL = new ApiException(429, 'DM_RATE_LIMITED', 'Slowly.');
const pageOf = (...data: ChatMessage[]) => ({ data, meta: { cursor: null, hasMore: false } });
const VOICE: ChatVoiceData = { sourceUrl: 'https://a', durationSeconds: 1, waveform: null, storageRef: null };

let lastAgent = 0;

/** Opens a chat with a new agent unless one is named, because unsent messages are kept for each agent. */
async function open(agentId = String((lastAgent += 1))) {
  const pages = heldBack<Page<ChatMessage>>();
  const posts = heldBack<Partial<SendMessageResult>, Parameters<MessageChannel['post']>>();
  const uploads = heldBack<ChatVoiceData>();
  const remove = jest.fn(async () => {});
  const onStored = jest.fn();
  const loadNewest = jest.fn(async (): Promise<ChatMessage[]> => []);
  const refusal = jest.fn<string | null, [readonly ChatMessage[]]>(() => null);
  const { result, unmount } = await renderHook(() =>
    useConversation({
      agentId,
      agentName: 'Sorrel',
      loadPage: pages.ask,
      channel: { post: posts.ask, loadNewest, remove, refusal, onStored },
    }),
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
  const retry = () => act(async () => chat().failedMessageIds.forEach((id) => chat().retryMessage(id)));
  /** The ids of the messages, with "sending" or "red" for unsent ones. */
  const told = () =>
    chat()
      .messages.map(({ id }) =>
        chat().failedMessageIds.has(id) ? 'red' : id.startsWith('msg-') ? 'sending' : id,
      )
      .join(' ');
  const read = () => act(async () => void result.current.markRead(stored('1')));
  const pick = () => act(async () => void result.current.pickAndSendMaterial('file'));
  return {
    pick,
    hear: (message: ChatMessage) => act(async () => result.current.receive(message)),
    read,
    pages,
    posts,
    uploads,
    loadNewest,
    refusal,
    onStored,
    remove,
    chat,
    told,
    say,
    speak,
    retry,
    deleteFirst,
    unmount,
  };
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

test('what was said during a restart of the servers shows, although the first try to read it fails', async () => {
  jest.useFakeTimers();
  const { pages, told, chat } = await open();
  await pages.answer(pageOf(stored('7')));
  await act(async () => void chat().reload());
  await pages.fail(new ApiException(502, 'INTERNAL_ERROR', 'Bad gateway'));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await pages.answer(pageOf(stored('8'), stored('7')));
  jest.useRealTimers();
  expect(told()).toBe('7 8');
});

test('a message that fails after its chat was left is told of, and waits there for its retry', async () => {
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const left = await open('sorrel');
  await left.say();
  await left.unmount();
  await left.posts.fail();
  expect(told.mock.calls).toEqual([["Your message to Sorrel couldn't be sent."]]);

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
  const first = stored('7', 60);
  const left = await open('quill');
  await left.pages.answer(pageOf(first));
  await left.say();
  await left.posts.fail();
  await left.unmount();

  const { pages, told } = await open('quill');
  await pages.answer(pageOf(first));
  expect(told()).toBe('7 red');
});

test('nor is a "yes" of a moment ago, while the page that shows it is still loading', async () => {
  const first = stored('7', 1);
  const left = await open('finch');
  await left.say();
  await left.posts.answer({ conversationMessage: first });
  await left.unmount();

  const { pages, posts, say, told } = await open('finch');
  await say();
  await posts.fail();
  await pages.answer(pageOf(first));
  expect(told()).toBe('7 red');
});

test('a refused message stays, whether the page with an earlier "yes" comes before or after the refusal', async () => {
  for (const isPageFirst of [true, false]) {
    const { pages, posts, say, told } = await open();
    await say();
    if (isPageFirst) await pages.answer(pageOf(stored('7', 60)));
    await posts.fail(REFUSAL);
    if (!isPageFirst) await pages.answer(pageOf(stored('7', 60)));
    expect(told()).toBe('7 red');
  }
});

test('why nothing could be sent is told for as long as it holds', async () => {
  const { pages, refusal, chat, say } = await open();
  refusal.mockImplementation((messages) => (messages.length === 0 ? 'Wait for the reply.' : null));
  await say();
  expect(chat()).toMatchObject({ messages: [], inputText: 'yes', sendError: 'Wait for the reply.' });
  await pages.answer(pageOf(stored('7')));
  expect(chat().sendError).toBeNull();
});

test('a message whose answer is lost is looked for before anything is called a failure', async () => {
  const late = jest.fn();
  await renderHook(() => useOnLateWrite(late));
  const { posts, loadNewest, onStored, told, chat, say, unmount } = await open('linnet');
  loadNewest.mockResolvedValue([stored('7')]);
  await say();
  await posts.fail();
  expect([told(), chat().sendError]).toEqual(['7', null]);
  expect(onStored).toHaveBeenCalledTimes(1);

  loadNewest.mockResolvedValue([stored('7'), stored('8')]);
  await say();
  await unmount();
  await posts.fail();
  expect(late.mock.calls).toEqual([[null]]);
  const { pages, told: toldLater } = await open('linnet');
  await pages.answer(pageOf(stored('8'), stored('7', 1)));
  expect(toldLater()).toBe('7 8');
});

test('once a page shows that a message has arrived, nothing calls it failed any more', async () => {
  const left = await open('wren');
  await left.say();
  await left.posts.fail();
  expect([left.told(), left.chat().sendError]).toEqual(['red', 'Lost.']);
  await left.pages.answer(pageOf(stored('7')));
  expect([left.told(), left.chat().sendError]).toEqual(['7', null]);
  await left.unmount();

  const { chat } = await open('wren');
  expect(chat()).toMatchObject({ messages: [], sendError: null });
});

test('two open chats with one agent show the same, and what one leaves behind is retried in the other', async () => {
  const home = await open('sorrel-2');
  await home.pages.answer(pageOf());
  const pushed = await open('sorrel-2');
  await pushed.say();
  expect([home.told(), pushed.told()]).toEqual(['sending', 'sending']);
  await pushed.unmount();
  await pushed.posts.fail();
  expect([home.told(), home.chat().inputText]).toEqual(['red', '']);

  await home.retry();
  const again = await open('sorrel-2');
  await home.posts.answer({ conversationMessage: stored('7') });
  expect([home.told(), again.told()]).toEqual(['7', '7']);
  expect(home.posts.ask.mock.calls).toEqual(pushed.posts.ask.mock.calls);
});

test('a deleted message whose answer was lost goes from the server too, as soon as it is found there', async () => {
  const { pages, posts, loadNewest, onStored, remove, chat, told, say, deleteFirst } = await open();
  await pages.answer(pageOf());
  await say();
  await posts.fail();
  loadNewest.mockResolvedValueOnce([stored('7')]);
  await deleteFirst();
  expect([told(), remove.mock.calls]).toEqual(['', [['7']]]);
  // Otherwise a hello that is gone would still wait for its reply.
  expect(onStored).not.toHaveBeenCalled();

  remove.mockRejectedValueOnce(new ApiException(404, 'NOT_FOUND', 'Gone.'));
  await say();
  await posts.fail();
  loadNewest.mockRejectedValueOnce(new Error('Offline.'));
  await deleteFirst();
  expect([told(), chat().sendError]).toEqual(['', null]);
  await say();
  await posts.answer({ conversationMessage: stored('9') });
  expect(told()).toBe('9');
  expect(remove).toHaveBeenCalledTimes(1);
});

test.each(['after it has failed', 'under way'])(
  'a message deleted %s is never posted again, and spares the same words from another device',
  async (moment) => {
    const { pages, posts, remove, chat, told, say, deleteFirst } = await open();
    await pages.answer(pageOf());
    await say();
    if (moment === 'under way') await deleteFirst();
    await posts.fail();
    if (moment !== 'under way') await deleteFirst();
    await act(async () => void chat().reload());
    await pages.answer(pageOf(stored('7')));
    expect([told(), remove.mock.calls, posts.ask.mock.calls.length]).toEqual(['7', [], 1]);
  },
);

test.each(['after it has failed', 'under way'])(
  'a message deleted %s, while the server cannot be asked, goes with the next page that shows it',
  async (moment) => {
    const { posts, loadNewest, told, say, deleteFirst, unmount } = await open(moment);
    loadNewest.mockRejectedValue(new Error('Offline.'));
    await say();
    if (moment === 'under way') await deleteFirst();
    await posts.fail();
    if (moment !== 'under way') await deleteFirst();
    expect(told()).toBe('');
    await unmount();

    const later = await open(moment);
    await later.pages.answer(pageOf(stored('7')));
    expect([later.told(), later.remove.mock.calls]).toEqual(['', [['7']]]);
  },
);

test('a message that was never stored turns red, although the same words said after it are there', async () => {
  const { posts, loadNewest, told, say } = await open();
  loadNewest.mockResolvedValue([stored('7')]);
  await say();
  await say();
  await posts.fail();
  expect(told()).toBe('red sending');
  await posts.answer({ conversationMessage: stored('7') });
  expect(told()).toBe('red 7');
});

test('of two that read the same and failed, none is lost when the wrong one was found on a page', async () => {
  const { pages, posts, told, say, retry } = await open();
  await say();
  await posts.fail();
  await say();
  await posts.fail();
  const second = stored('7', 1);
  await pages.answer(pageOf(second));
  expect(told()).toBe('7 red');
  await retry();
  await posts.answer({ conversationMessage: second });
  expect(told()).toBe('7 red');
  await retry();
  await posts.answer({ conversationMessage: stored('8') });
  expect(told()).toBe('7 8');
  expect(new Set(posts.ask.mock.calls.map(([, requestId]) => requestId)).size).toBe(3);
});

test('nothing goes out in the name of somebody who signs in during an upload', async () => {
  signInAs('ada');
  const { posts, uploads, speak } = await open();
  await speak();
  await act(async () => signInAs('cleo'));
  await uploads.answer(VOICE);
  expect(posts.ask).not.toHaveBeenCalled();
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

test('a message that a page shows before its answer comes is deleted for good', async () => {
  const { pages, posts, remove, told, say, deleteFirst } = await open();
  await say();
  await pages.answer(pageOf(stored('7')));
  await deleteFirst();
  expect(told()).toBe('');
  await posts.answer({ conversationMessage: stored('7') });
  expect([told(), remove.mock.calls]).toEqual(['', [['7']]]);
});

test('a message that is being deleted is not taken for another that fails meanwhile', async () => {
  const { posts, loadNewest, remove, told, say, deleteFirst } = await open();
  const removal = heldBack<void>();
  remove.mockImplementationOnce(removal.ask);
  loadNewest.mockResolvedValue([stored('7')]);
  await say();
  await deleteFirst();
  await say();
  await posts.answer({ conversationMessage: stored('7') });
  await posts.fail();
  await removal.answer();
  expect(told()).toBe('red');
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

test('half a message waits for the next visit, also if the system ends the app, until it is sent', async () => {
  signInAs('ada');
  const listeners = new Set<Parameters<typeof appState.subscribe>[0]>();
  jest.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  });
  const turn = (phase: 'active' | 'background') =>
    act(async () => [...listeners].forEach((listener) => listener(phase)));
  const shown = ({ chat }: Awaited<ReturnType<typeof open>>) => [
    chat().inputText,
    chat().quotedMessage?.id ?? null,
  ];

  const ended = await open('willow');
  await act(async () => ended.chat().setInputText('Could you'));
  await act(async () => ended.chat().setQuotedMessage(stored('7')));
  await turn('background');
  const next = await open('willow');
  expect(shown(next)).toEqual(['Could you', '7']);
  await next.unmount();

  const third = await open('willow');
  expect(shown(third)).toEqual(['Could you', '7']);
  await turn('background');
  await turn('active');
  await act(async () => third.chat().sendText());
  await third.unmount();
  expect(shown(await open('willow'))).toEqual(['', null]);

  const other = await open('alder');
  await act(async () => other.chat().setInputText('A secret'));
  signInAs('ben');
  await other.unmount();
  signInAs('ada');
  expect(shown(await open('alder'))).toEqual(['', null]);
});

test('a message that is deleted under way comes back if the server keeps it', async () => {
  const { posts, remove, chat, say, deleteFirst } = await open();
  remove.mockRejectedValueOnce(explainedFailure('Stuck.'));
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

test('an answer is read aloud once, while its chat is in front', async () => {
  const announce = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions);
  const said = (id: string, fields: object) =>
    testMessage(id, Number(id), { direction: 'to_parent', ...fields });
  const { pages, hear } = await open();
  await pages.answer(pageOf(said('1', { body: 'Yesterday.' })));
  await hear(said('1', { body: 'Yesterday.' }));
  await hear(testMessage('2', 2));
  await hear(said('3', { body: 'Good morning.' }));
  await hear(said('3', { body: 'Good morning.' }));
  await hear(said('4', { messageType: 'token_transfer', body: null }));
  const recording = jest.spyOn(microphone, 'isRecording').mockReturnValue(true);
  await hear(said('5', { body: 'Go on.' }));
  recording.mockRestore();
  jest.spyOn(appState, 'current').mockReturnValue('background');
  await hear(said('6', { body: 'Are you there?' }));
  expect(announce.mock.calls.map(([text]) => text)).toEqual(['Good morning.', 'New notification']);
});

test.each([
  ['', 'The plan', ''],
  [' in two parts', '', 'The plan in two parts'],
])(
  'with "The plan%s" a file that took a while to copy has the caption "%s"',
  async (added, caption, left) => {
    const file: PickedMaterialFile = {
      id: '1',
      uri: 'file:a',
      fileName: 'a.pdf',
      mimeType: 'application/pdf',
      sizeBytes: 9,
      kind: 'file',
    };
    const copies = heldBack<PickedMaterialFile | null>();
    jest.mocked(pickMaterial).mockImplementation(copies.ask);
    const { chat, pick } = await open();
    await act(async () => chat().setInputText('The plan'));
    await pick();
    await act(async () => chat().setInputText(`The plan${added}`));
    await act(async () => chat().setQuotedMessage(stored('7')));
    await copies.answer(file);
    expect([chat().messages[0]?.body, chat().inputText]).toEqual([caption, left]);
    expect(chat().quotedMessage !== null).toBe(left !== '');
  },
);

test('a chat that closes while a file is copied does not keep the caption that goes with it', async () => {
  signInAs('ada');
  jest.mocked(pickMaterial).mockReturnValue(new Promise(() => {}));
  const left = await open('juniper');
  await act(async () => left.chat().setInputText('The plan'));
  await left.pick();
  await left.unmount();
  expect((await open('juniper')).chat().inputText).toBe('');
});

test('a file that can’t be fetched after its chat was left is told of', async () => {
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const files = heldBack<PickedMaterialFile | null>();
  jest.mocked(pickMaterial).mockImplementation(files.ask);
  const left = await open('hazel');
  await left.pick();
  await left.unmount();
  const { chat } = await open('hazel');
  expect(chat().isPicking).toBe(true);
  await files.fail();
  expect(chat().isPicking).toBe(false);
  expect(told.mock.calls).toEqual([["Your message to Sorrel couldn't be sent."]]);
});

test('a late answer from one chat does not bring back what was read in the next', async () => {
  const marks = heldBack<unknown>();
  jest.mocked(markHomeAgentConversationRead as jest.Mock).mockImplementation(marks.ask);
  const [first, next] = [await open(), await open()];
  await first.read();
  await next.read();
  await marks.answerLast({ unreadSummary: { total: 3 } });
  await marks.answer({ unreadSummary: { total: 5 } });
  expect(useInboxUnreadSummaryStore.getState().summary?.total).toBe(3);
});
