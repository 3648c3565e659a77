import type { ServerResponse } from 'node:http';
import type { UserId } from '../src/core/records/shared.ts';
import type { OracleStreamEvent } from '../src/core/records/stream.ts';
import { toJson } from './http/json.ts';

const HEARTBEAT_MS = 15_000;

/** One open event stream. Blocks sent before its response begins wait for it. */
export class OracleStream {
  readonly user: UserId;
  readonly #origin: string;
  readonly #onClose: (stream: OracleStream) => void;
  #waiting: string[] = [];
  #response: ServerResponse | null = null;

  constructor(user: UserId, origin: string, onClose: (stream: OracleStream) => void) {
    this.user = user;
    this.#origin = origin;
    this.#onClose = onClose;
  }

  begin(response: ServerResponse): void {
    if (response.destroyed) return this.discard();
    this.#response = response;
    response.writeHead(200, {
      'Content-Type': 'text/event-stream; charset=utf-8',
      'Cache-Control': 'no-cache, no-transform',
    });
    response.flushHeaders();
    const heartbeat = setInterval(() => this.send({ event: 'heartbeat', data: {} }), HEARTBEAT_MS);
    response.on('close', () => {
      clearInterval(heartbeat);
      this.#onClose(this);
    });
    for (const block of this.#waiting) response.write(block);
    this.#waiting = [];
  }

  /** The request was refused or given up: nothing will ever be read here. */
  discard(): void {
    this.#onClose(this);
  }

  send({ event, data }: OracleStreamEvent): void {
    this.write(`event: ${event}\ndata: ${toJson(data, this.#origin)}\n\n`);
  }

  write(block: string): void {
    if (this.#response) this.#response.write(block);
    else this.#waiting.push(block);
  }

  close(how: 'end' | 'break'): void {
    if (how === 'end') this.#response?.end();
    else this.#response?.destroy();
  }
}

/** The open Oracle streams of everyone. */
export class OracleStreams {
  readonly #open = new Set<OracleStream>();

  /** Made before the request is handled, so that what its handler sends already reaches the new stream. */
  prepare(user: UserId, origin: string): OracleStream {
    const stream = new OracleStream(user, origin, (closed) => this.#open.delete(closed));
    this.#open.add(stream);
    return stream;
  }

  of(user: UserId): OracleStream[] {
    return [...this.#open].filter((stream) => stream.user === user);
  }

  closeAll(): void {
    for (const stream of this.#open) stream.close('end');
  }
}
