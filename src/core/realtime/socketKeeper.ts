import { io, type Socket } from 'socket.io-client';

/** An event that the app sends, with its payload. */
export type Packet = readonly [event: string, payload: unknown];

export interface SocketKeeperOptions {
  /** Read at every attempt, because the debug settings may have changed. */
  url: () => string;
  /** Read at every attempt; null if there is no token now. */
  token: () => Promise<string | null>;
  /** Sent after every connect. */
  join?: Packet;
  /** Sent before the app closes the connection. Without it, the server takes the disconnect as leaving. */
  leave?: Packet;
  onEvent: Parameters<Socket['onAny']>[0];
  /** `again` is false only if the very first attempt connects. Otherwise events may have been missed. */
  onConnected: (again: boolean) => void;
  onDisconnected: () => void;
  retryDelay?: (failures: number) => number;
  stableAfterMs?: number;
}

/** Token, connection and handshake together; on a phone any of them may hang. */
const ATTEMPT_TIMEOUT_MS = 20_000;
const LONGEST_DELAY_MS = 30_000;
/** A connection that ends sooner counts as a failure, so the delay grows if a server accepts and drops. */
const STABLE_AFTER_MS = 10_000;
/** While the phone sleeps longer, a connection may die without a sign. The server's next ping would tell only later. */
export const TRUSTED_FOR_MS = 5000;

/** Exponential backoff from 1 to 30 s, with jitter: clients of a restarted server must not return at once. */
export function retryDelayMs(failures: number, random = Math.random()): number {
  return Math.min(LONGEST_DELAY_MS, 2000 * 2 ** failures) * (0.5 + random / 2);
}

/**
 * Keeps one connection alive until `close`. The client library's own reconnection is off: it gives up for
 * good after a refused handshake, such as one with an expired token, and loses a `connect` called during its
 * delays. Here every attempt starts anew, with a fresh token and socket.
 */
export class SocketKeeper {
  readonly #options: SocketKeeperOptions;
  #socket: Socket | null = null;
  /** Times out an attempt, delays the next one, or marks a connection as stable. */
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** Goes up when an attempt starts or is given up, so that late results of an earlier one are ignored. */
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

  /** Reconnects at once. An attempt under way starts over, since it may hang after the phone has slept. */
  wake(awayMs = 0): void {
    if (this.#socket?.connected) {
      if (awayMs < TRUSTED_FOR_MS) return;
      this.#options.onDisconnected();
    }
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
        // An event that a screen can't handle must not stop the ones after it.
        console.error(`[realtime] failed to handle ${packet[0]}`, error);
      }
    });
  }

  #connected(socket: Socket, again: boolean): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => (this.#failures = 0), this.#options.stableAfterMs ?? STABLE_AFTER_MS);
    // The callback asks the server to acknowledge the join; nothing waits for that.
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
