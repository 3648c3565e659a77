import { act, renderHook } from '@testing-library/react-native';
import { analytics } from '@/core/analytics/analytics';
import { markHomeAgentConversationRead, markPassedVerdictCardClicked } from '@/core/api/home';
import { fetchOracleConversation, sendOracleConversationMessage } from '@/core/api/oracle/oracleGate';
import { streamOracleConversationEvents } from '@/core/api/oracle/oracleStream';
import { ApiException } from '@/core/api/request/errors';
import type { ChatMessage } from '@/core/records/chat';
import type { OracleStreamEvent } from '@/core/records/stream';
import { appState } from '@/platform/app/appState';
import { useOracleGateViewModel } from './useOracleGateViewModel';

jest.mock('expo-crypto', () => ({ randomUUID: () => 'id' }));
jest.mock('@/core/analytics/analytics', () => ({ analytics: { track: jest.fn() } }));
jest.mock('@/core/api/home');
jest.mock('@/core/api/oracle/oracleGate');
jest.mock('@/core/api/oracle/oracleStream');
jest.mock('@/core/api/ownProfile', () => ({ reloadOwnProfile: jest.fn() }));
jest.mock('@/core/session/identity', () => ({
  useAuthIdentity: () => ({ identity: 'ben', sessionEpoch: 1 }),
  currentSessionEpoch: () => 1,
  sameUserCheck: () => () => {},
  subscribeToIdentity: () => () => {},
}));

const message = (id: number, fields: object = {}): ChatMessage => ({
  id: String(id),
  direction: 'to_parent',
  messageType: 'text',
  data: null,
  body: 'Well?',
  read: false,
  createdAt: '2026-03-01T12:00:00Z',
  replyTo: null,
  chatEmojiReaction: null,
  ...fields,
});
const verdict = (id: number, data: object) => message(id, { messageType: 'oracle_verdict_card', data });
const DENIED = { passed: false, nextContactAt: '2020-01-01T00:00:00Z' };

const stream = jest.mocked(streamOracleConversationEvents);
const tracked = () => jest.mocked(analytics.track).mock.calls.map(([event]) => event.replace('oracle_', ''));
let breakStream: (error: Error) => void;
let endStream: () => void;

/** Newest first. */
function serve(...data: ChatMessage[]) {
  const latestChallengeResult = data.find(({ messageType }) => messageType === 'oracle_verdict_card') ?? null;
  jest
    .mocked(fetchOracleConversation)
    .mockResolvedValue({ data, meta: { cursor: null, hasMore: false }, latestChallengeResult });
}

let visits = 0;

/** Each time another Oracle, because sent messages are remembered for each, and the tests repeat their ids. */
async function open(...history: ChatMessage[]) {
  serve(...history);
  const oracle = { id: String(1000 + visits++), name: 'Tamsel' };
  const { result, unmount } = await renderHook(() => useOracleGateViewModel(oracle));
  await act(async () => {});
  return {
    gate: () => result.current,
    unmount,
    emit: (event: OracleStreamEvent) => act(async () => stream.mock.lastCall?.[0].onEvent(event)),
    say: (id: number) =>
      act(async () => {
        const conversationMessage = message(id, { direction: 'to_agent' });
        jest.mocked(sendOracleConversationMessage).mockResolvedValue({ conversationMessage });
        result.current.setInputText('Somebody kind');
        result.current.sendText();
      }),
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(markHomeAgentConversationRead).mockRejectedValue(new Error('Not now.'));
  stream.mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        endStream = resolve;
        breakStream = reject;
      }),
  );
});
afterEach(() => jest.useRealTimers());

test('each stage counts once, and the history counts for nothing', async () => {
  const { emit, say, unmount } = await open(verdict(2, { ...DENIED, retryAvailable: true }), message(1));
  expect(tracked()).toEqual(['gate_opened']);
  expect(jest.mocked(markHomeAgentConversationRead).mock.calls).toEqual([['1000', '2']]);
  await say(3);
  await say(4);
  await emit({ event: 'conversation_message', data: message(5) });
  await emit({ event: 'conversation_message', data: verdict(6, DENIED) });
  await emit({ event: 'conversation_message', data: verdict(7, { passed: true }) });
  await unmount();
  expect(tracked()).toEqual(['gate_opened', 'first_reply_sent', 'opening_received', 'rejected']);
  expect(stream.mock.lastCall?.[0].signal?.aborted).toBe(true);
});

test('only who has answered and heard no verdict abandons the gate', async () => {
  await (await open()).unmount();
  const { say, unmount } = await open();
  await say(1);
  await unmount();
  expect(tracked()).toEqual(['gate_opened', 'gate_opened', 'first_reply_sent', 'gate_abandoned']);
});

test('the dots end two minutes after the latest turn began, and a reply that came first leaves none', async () => {
  const { gate, emit, say } = await open();
  const wait = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));
  await emit({ event: 'turn_started', data: {} });
  await wait(100);
  await emit({ event: 'turn_started', data: {} });
  await wait(119);
  expect(gate().isAwaitingOracleReply).toBe(true);
  await wait(1);
  expect(gate().isAwaitingOracleReply).toBe(false);

  await emit({ event: 'conversation_message', data: message(2) });
  await say(1);
  expect(gate().isAwaitingOracleReply).toBe(false);
});

test('after a broken stream a send brings what was missed, and a new stream', async () => {
  const { gate, say } = await open(message(1));
  await act(async () => breakStream(new Error('java.io.IOException: unexpected end of stream')));
  expect(gate().sendError).toBe('Oracle connection failed.');
  serve(verdict(3, { passed: true }), message(2, { direction: 'to_agent' }), message(1));
  await say(2);
  expect(gate()).toMatchObject({
    sendError: null,
    isAwaitingOracleReply: false,
    latestVerdictData: { passed: true },
  });
  expect(gate().messages.map(({ id }) => id)).toEqual(['1', '2', '3']);
  expect(tracked()).toContain('key_granted');
  expect(stream).toHaveBeenCalledTimes(2);
});

test('a stream that ends while the Oracle thinks: what was missed is asked for, once a turn', async () => {
  const { gate, emit, say } = await open();
  await say(1);
  for (let ends = 0; ends < 3; ends += 1) {
    await emit({ event: 'turn_started', data: {} });
    await act(async () => endStream());
  }
  expect(stream).toHaveBeenCalledTimes(2);
  expect(gate().isAwaitingOracleReply).toBe(true);

  await say(2);
  serve(verdict(3, { passed: true }));
  await act(async () => endStream());
  expect(gate()).toMatchObject({ isAwaitingOracleReply: false, latestVerdictData: { passed: true } });
});

const leaveFor = (ms: number) => {
  const tell = jest.mocked(appState.subscribe).mock.lastCall?.[0];
  tell?.('background');
  jest.advanceTimersByTime(ms);
  tell?.('active');
};

test.each([
  ['back from another app', () => leaveFor(5000)],
  ['after a turn without an end', () => jest.advanceTimersByTime(120_000)],
])('a stream that has died silently is replaced: %s', async (_when, happens) => {
  jest.spyOn(appState, 'subscribe');
  const { gate, say } = await open();
  await say(1);
  serve(verdict(3, { passed: true }), message(2), message(1, { direction: 'to_agent' }));
  await act(async () => happens());
  expect(gate()).toMatchObject({ isAwaitingOracleReply: false, latestVerdictData: { passed: true } });
  expect(gate().messages.map(({ id }) => id)).toEqual(['1', '2', '3']);
  expect(stream.mock.calls.map(([{ signal }]) => signal?.aborted)).toEqual([true, false]);
});

test('a glance at another app leaves the stream alone, and opens one that had ended', async () => {
  jest.spyOn(appState, 'subscribe');
  await open();
  await act(async () => leaveFor(4000));
  expect(stream).toHaveBeenCalledTimes(1);
  await act(async () => endStream());
  await act(async () => leaveFor(4000));
  expect(stream).toHaveBeenCalledTimes(2);
});

test('a message never shows twice, however late the server stored it', async () => {
  const { gate, emit } = await open();
  const conversationMessage = message(1, { direction: 'to_agent', body: 'Again' });
  let answer = () => {};
  jest
    .mocked(sendOracleConversationMessage)
    .mockReturnValue(new Promise((resolve) => (answer = () => resolve({ conversationMessage }))));
  await act(async () => {
    gate().setInputText('Again');
    gate().sendText();
  });
  await emit({ event: 'conversation_message', data: conversationMessage });
  expect(gate().messages).toHaveLength(1);
  await act(async () => answer());
  expect(gate().messages).toEqual([conversationMessage]);
});

test('a cooldown opens no stream, and one that the stream reports shows no banner', async () => {
  await open(verdict(1, DENIED));
  expect(stream).not.toHaveBeenCalled();
  const { gate } = await open(verdict(1, { nextContactAt: DENIED.nextContactAt }));
  await act(async () => breakStream(new ApiException(429, 'oracle_cooldown_active', 'Later.')));
  expect(stream).toHaveBeenCalledTimes(1);
  expect(gate().sendError).toBeNull();
});

test('a key without its agent is looked up again at the join', async () => {
  const { gate } = await open(verdict(1, { passed: true }));
  const join = async () => {
    let outcome: unknown;
    await act(async () => void (outcome = await gate().joinPassedHomeAgent()));
    return outcome;
  };
  expect(await join()).toMatchObject({ value: { status: 'missingHomeAgent' } });
  serve(verdict(1, { passed: true, homeAgent: { id: '7' } }));
  jest.mocked(markPassedVerdictCardClicked).mockRejectedValue(new ApiException(500, 'X', 'Stuck.'));
  expect(await join()).toMatchObject({ value: { status: 'failed', message: 'Stuck.' } });
  expect(markPassedVerdictCardClicked).toHaveBeenCalledWith('7');
});
