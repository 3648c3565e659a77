import { io, type Socket } from 'socket.io-client';

/** An event that the app sends, with what it carries. */
export type Packet = readonly [event: string, payload: unknown];

export interface SocketKeeperOptions {
  /** Read at every attempt: the server may have been changed meanwhile. */
  url: () => string;
  /** Read at every attempt; null when there is none just now. */
  token: () => Promise<string | null>;
  /** Sent at every connection. */
  join?: Packet;
  /** Sent when the app itself ends the connection. Without one the server takes the disconnect as the leave. */
  leave?: Packet;
  onEvent: Parameters<Socket['onAny']>[0];
  /** `again` is false only when the very first attempt connects; after any other, events may have been missed. */
  onConnected: (again: boolean) => void;
  onDisconnected: () => void;
  retryDelay?: (failures: number) => number;
  stableAfterMs?: number;
}

/** Token, connection and handshake together; on a phone any of them may hang. */
const ATTEMPT_TIMEOUT_MS = 20_000;
const LONGEST_DELAY_MS = 30_000;
/** A connection that ends sooner counts as a failure, or a server that accepts and drops would get no rest. */
const STABLE_AFTER_MS = 10_000;

/** From 1 to 30 s, and spread: the clients of a restarted server don't all return in the same instant. */
export function retryDelayMs(failures: number, random = Math.random()): number {
  return Math.min(LONGEST_DELAY_MS, 2000 * 2 ** failures) * (0.5 + random / 2);
}

/**
 * Keeps one connection alive from its making until `close`. The client library's own reconnection stays off:
 * a refused handshake, such as one with an expired token, ends it for good, and a connection asked for during
 * its pauses is lost. Here every attempt begins anew, with a fresh token and a fresh socket.
 */
export class SocketKeeper {
  readonly #options: SocketKeeperOptions;
  #socket: Socket | null = null;
  /** The end of an attempt or of the pause after it, or the moment from which a connection counts as stable. */
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** Rises when an attempt begins or is given up: what an earlier one still brings is too late. */
  #attempt = 0;
  #failures = 0;
  #hasTried = false;

  constructor(options: SocketKeeperOptions) {
    this.#options = options;
    void this.#connect();
  }

  /** False when nothing was sent, because there is no connection now. */
  emit([event, payload]: Packet): boolean {
    if (!this.#socket?.connected) return false;
    this.#socket.emit(event, payload);
    return true;
  }

  /** Tries at once. What began before the phone slept may hang, so an attempt under way starts over. */
  wake(): void {
    if (this.#socket?.connected) return;
    this.#failures = 0;
    void this.#connect();
  }

  close(): void {
    if (this.#options.leave) this.emit(this.#options.leave);
    this.#giveUp();
  }

  async #connect(): Promise<void> {
    this.#giveUp();
    const attempt = this.#attempt;
    const again = this.#hasTried;
    this.#hasTried = true;
    this.#timer = setTimeout(this.#retryLater, ATTEMPT_TIMEOUT_MS);

    const token = await this.#options.token().catch(() => null);
    if (attempt !== this.#attempt) return;
    if (!token) {
      this.#retryLater();
      return;
    }
    const socket = io(this.#options.url(), {
      auth: { token },
      transports: ['websocket', 'polling'],
      tryAllTransports: true,
      reconnection: false,
      forceNew: true,
    });
    this.#socket = socket;
    socket.on('connect', () => this.#connected(socket, again));
    socket.on('connect_error', this.#retryLater);
    socket.on('disconnect', () => {
      this.#retryLater();
      this.#options.onDisconnected();
    });
    socket.onAny((...packet) => {
      try {
        this.#options.onEvent(...packet);
      } catch (error) {
        // One event that a screen cannot read must not cost it those that follow.
        console.error(`[realtime] failed to handle ${packet[0]}`, error);
      }
    });
  }

  #connected(socket: Socket, again: boolean): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => (this.#failures = 0), this.#options.stableAfterMs ?? STABLE_AFTER_MS);
    // The server acknowledges a join that asks for it; nothing here waits for that.
    if (this.#options.join) socket.emit(...this.#options.join, () => {});
    this.#options.onConnected(again);
  }

  readonly #retryLater = (): void => {
    this.#giveUp();
    const delay = (this.#options.retryDelay ?? retryDelayMs)(this.#failures);
    this.#failures += 1;
    this.#timer = setTimeout(() => void this.#connect(), delay);
  };

  #giveUp(): void {
    this.#attempt += 1;
    clearTimeout(this.#timer);
    this.#socket?.removeAllListeners();
    this.#socket?.offAny();
    this.#socket?.disconnect();
    this.#socket = null;
  }
}
