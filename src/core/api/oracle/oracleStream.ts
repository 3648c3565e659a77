import type { OracleStreamEvent } from '@/core/records/stream';
import { overTheNetwork } from '../request/apiFetch';
import { ApiException, ErrorCode, responseFailure } from '../request/errors';
import { buildApiHeaders } from '../request/headers';
import { resolveApiBase } from '../request/services';

export interface OracleStreamOptions {
  signal?: AbortSignal;
  /** Called for each event, in order. */
  onEvent(event: OracleStreamEvent): void;
}

const PATH = '/api/v1/users/me/oracle/conversation/events';

/**
 * Opens the event stream of the Oracle conversation. Resolves when the server ends it or the caller aborts;
 * reconnecting is up to the caller.
 */
export async function streamOracleConversationEvents(options: OracleStreamOptions): Promise<void> {
  const { signal } = options;
  const headers = await buildApiHeaders({ headers: { Accept: 'text/event-stream' } });
  let response: Response;
  try {
    const request = fetch(resolveApiBase(PATH) + PATH, { method: 'POST', headers, body: '{}', signal });
    response = await overTheNetwork(request, signal);
  } catch (error) {
    if (signal?.aborted) return;
    throw error;
  }
  if (!response.ok) throw await responseFailure(response);
  await readSseStream(response, options);
}

const BLANK_LINE = /\r?\n\r?\n/;

/** Splits a streamed response into events and passes on those that the app knows. */
export async function readSseStream(
  response: Pick<Response, 'body'>,
  { signal, onEvent }: OracleStreamOptions,
): Promise<void> {
  const reader = response.body?.getReader();
  if (!reader) {
    throw new ApiException(0, ErrorCode.INTERNAL_ERROR, 'Streaming response body is unavailable');
  }
  const cancel = () => void reader.cancel().catch(() => {});
  if (signal?.aborted) return cancel();
  signal?.addEventListener('abort', cancel, { once: true });

  const decoder = new TextDecoder();
  let unfinished = '';
  try {
    for (;;) {
      const { done, value } = await reader.read();
      // An abort also ends the read, without an error. What has arrived until then is dropped.
      if (signal?.aborted) return;
      const blocks = (unfinished + decoder.decode(value, { stream: !done })).split(BLANK_LINE);
      unfinished = done ? '' : (blocks.pop() ?? '');
      for (const block of blocks) {
        const event = parseSseBlock(block);
        if (event && isKnown(event)) onEvent(event);
      }
      if (done || signal?.aborted) return;
    }
  } catch (error) {
    if (signal?.aborted) return;
    cancel();
    throw error;
  } finally {
    signal?.removeEventListener('abort', cancel);
  }
}

interface SseEvent {
  event: string;
  data: unknown;
}

/** Parses one event; undefined if it has no data line. */
export function parseSseBlock(block: string): SseEvent | undefined {
  let event = 'message';
  const data: string[] = [];
  for (const line of block.split(/\r?\n/)) {
    if (line.startsWith('event:')) event = line.slice('event:'.length).trim();
    if (line.startsWith('data:')) data.push(line.slice('data:'.length).trim());
  }
  if (data.length === 0) return undefined;
  const text = data.join('\n');
  try {
    return { event, data: JSON.parse(text) };
  } catch {
    return { event, data: text };
  }
}

const knownEvents: readonly string[] = [
  'conversation_message',
  'turn_started',
  'heartbeat',
  'done',
  'error',
] satisfies OracleStreamEvent['event'][];

const isKnown = (event: SseEvent): event is OracleStreamEvent => knownEvents.includes(event.event);
