/*
 * Holds the open event-stream responses of listeners and writes events to them. Opening one sends
 * the headers, starts its heartbeat and adds it to a shared set, from which callers pick the
 * streams of one user to send to. Closing only ends or destroys the response; the response's own
 * close event then stops the timer and removes the stream.
 */
import type { ServerResponse } from 'node:http';
import type { UserId } from '../src/core/records/shared.ts';
import type { OracleStreamEvent } from '../src/core/records/stream.ts';
import { toJson } from './http/json.ts';

const HEARTBEAT_MS = 15_000;

class OracleStream {
  readonly user: UserId;
  readonly #origin: string;
  readonly #response: ServerResponse;

  constructor(user: UserId, origin: string, response: ServerResponse) {
    this.user = user;
    this.#origin = origin;
    this.#response = response;
  }

  /**
   * The blank line at the end completes the event for the receiver. The origin goes along to
   * toJson because each listener may have reached the server under another one.
   */
  send({ event, data }: OracleStreamEvent): void {
    this.write(`event: ${event}\ndata: ${toJson(data, this.#origin)}\n\n`);
  }

  write(block: string): void {
    // Ended streams stay in the list until their connection is closed.
    if (!this.#response.writableEnded) this.#response.write(block);
  }

  close(how: 'end' | 'break'): void {
    if (how === 'end') this.#response.end();
    else this.#response.destroy();
  }
}

/** The event streams on which people listen to the Oracle. */
export class OracleStreams {
  readonly #open = new Set<OracleStream>();

  open(user: UserId, origin: string, response: ServerResponse): void {
    // The listener may have left while its request waited.
    if (response.destroyed) return;
    const headers = {
      'Content-Type': 'text/event-stream; charset=utf-8',
      'Cache-Control': 'no-cache, no-transform',
    };
    // Flushed at once, so the listener knows that the stream is open before the first event.
    response.writeHead(200, headers).flushHeaders();
    const stream = new OracleStream(user, origin, response);
    const heartbeat = setInterval(() => stream.send({ event: 'heartbeat', data: {} }), HEARTBEAT_MS);
    this.#open.add(stream);
    response.on('close', () => {
      clearInterval(heartbeat);
      this.#open.delete(stream);
    });
  }

  of(user: UserId): OracleStream[] {
    return [...this.#open].filter((stream) => stream.user === user);
  }

  closeAll(): void {
    for (const stream of this.#open) stream.close('end');
  }
}
