/*
 * Drives `streamOracleConversationEvents` through a stubbed global `fetch` and checks which events
 * reach the caller, and how an abort, a refusal and a lost connection end the call. `serve` queues
 * one response for the next `fetch`; `eventsOf` cuts a text into byte chunks, serves them and
 * collects what `onEvent` receives. A queued response is used up by one call, so each test has to
 * queue its own before it opens the stream.
 */
import type { OracleStreamEvent } from '@/core/records/stream';
import { streamOracleConversationEvents } from './oracleStream';

jest.mock('../request/headers', () => ({ buildApiHeaders: async () => ({}) }));

const fetchMock = jest.spyOn(globalThis, 'fetch');

/** A response streamed in these chunks; with `open` it doesn't end. */
function serve(chunks: readonly Uint8Array[], { open = false } = {}) {
  // The stream calls this only if it is cancelled while still open, so it proves something only
  // together with `open`.
  const cancel = jest.fn();
  const body = new ReadableStream<Uint8Array<ArrayBuffer>>({
    start(controller) {
      for (const chunk of chunks) controller.enqueue(new Uint8Array(chunk));
      if (!open) controller.close();
    },
    cancel,
  });
  // An own `body` property hides the getter of `Response`, so the reader gets exactly these
  // chunks.
  fetchMock.mockResolvedValueOnce(Object.defineProperty(new Response(), 'body', { value: body }));
  return cancel;
}

async function eventsOf(text: string, chunkSize: number): Promise<OracleStreamEvent[]> {
  const bytes = new TextEncoder().encode(text);
  const chunks: Uint8Array[] = [];
  // Cuts bytes, not characters: at size 1 the two bytes of "ä" arrive in separate reads, and so do
  // the halves of a line break.
  for (let at = 0; at < bytes.length; at += chunkSize) chunks.push(bytes.slice(at, at + chunkSize));
  serve(chunks);
  const events: OracleStreamEvent[] = [];
  await streamOracleConversationEvents({ onEvent: (event) => events.push(event) });
  return events;
}

const conversation = [
  ': welcome\n\n',
  'event: turn_started\r\ndata: {}\r\n\r\n',
  'event:error\ndata:Käme später 🐚\n\n',
  'event: error\ndata: two\ndata: lines\nid: 7\n\n',
  'event: done\n\n', // no data line, no event
  'data: {"unnamed":true}\n\n',
  'event: invented\ndata: {}\n\n',
  'event: done\ndata: {}', // the server ends without a blank line
].join('');

test.each([1, 2, 3, 7, 10_000])(
  'reads the events whole when they come in pieces of %i bytes',
  async (size) => {
    expect(await eventsOf(conversation, size)).toEqual([
      { event: 'turn_started', data: {} },
      { event: 'error', data: 'Käme später 🐚' },
      { event: 'error', data: 'two\nlines' },
      { event: 'done', data: {} },
    ]);
  },
);

test('an abort ends the stream quietly and lets the connection go', async () => {
  const abort = new AbortController();
  const block = 'event: done\ndata: {}';
  // The second block has no blank line after it, so it is still held back when the abort comes and
  // must be dropped, not delivered as at a normal end.
  const cancel = serve([new TextEncoder().encode(`${block}\n\n${block}`)], { open: true });
  // The timer puts the abort off until the next read is waiting; cancelling the reader is what
  // ends that read.
  const onEvent = jest.fn(() => setTimeout(() => abort.abort()));
  await streamOracleConversationEvents({ signal: abort.signal, onEvent });
  expect(onEvent).toHaveBeenCalledTimes(1);
  expect(cancel).toHaveBeenCalledTimes(1);
});

test('a refusal carries the code by which the caller knows a cooldown', async () => {
  const body = '{"error":{"code":"oracle_cooldown_active","message":"Come back later."}}';
  fetchMock.mockResolvedValueOnce(new Response(body, { status: 429 }));
  await expect(streamOracleConversationEvents({ onEvent: jest.fn() })).rejects.toMatchObject({
    statusCode: 429,
    errorCode: 'oracle_cooldown_active',
    msg: 'Come back later.',
  });
});

test('a failed attempt leaves nothing behind for the next one', async () => {
  fetchMock.mockRejectedValueOnce(new TypeError('no network'));
  await expect(streamOracleConversationEvents({ onEvent: jest.fn() })).rejects.toMatchObject({
    statusCode: 0,
    msg: 'Network request failed: no network',
  });
  expect(await eventsOf('event: done\ndata: {}\n\n', 100)).toHaveLength(1);
});
