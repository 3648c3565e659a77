import { isRefusal } from '@/core/api/request/errors';
import type { Id } from '@/core/records/shared';

const BATCH_MS = 500;
const MAX_ATTEMPTS = 4;

/** Tells the server which rows were seen: in batches, one request at a time, and no id more often than needed. */
export class ReadMarks {
  readonly #send: (ids: Id[], signal: AbortSignal) => Promise<unknown>;
  /** How often each id has been sent. An id is queued once; only a failure brings it back. */
  readonly #attempts = new Map<Id, number>();
  #queued: Id[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;
  #request: AbortController | null = null;

  constructor(send: (ids: Id[], signal: AbortSignal) => Promise<unknown>) {
    this.#send = send;
  }

  add(ids: readonly Id[]): void {
    for (const id of ids) {
      if (this.#attempts.has(id)) continue;
      this.#attempts.set(id, 0);
      this.#queued.push(id);
    }
    this.#schedule();
  }

  /** Sends what is queued without waiting for more; behind a request under way it goes with the next batch. */
  flush(): void {
    this.#clearTimer();
    if (!this.#request && this.#queued.length > 0) void this.#sendBatch(this.#queued.splice(0));
  }

  /** Forgets everything; what hasn't been sent stays unread. */
  reset(): void {
    this.#clearTimer();
    this.#request?.abort();
    this.#request = null;
    this.#queued = [];
    this.#attempts.clear();
  }

  async #sendBatch(ids: Id[]): Promise<void> {
    const request = new AbortController();
    this.#request = request;
    for (const id of ids) this.#attempts.set(id, this.#attemptsOf(id) + 1);
    const mayRetry = await this.#send(ids, request.signal).then(
      () => false,
      (error: unknown) => !isRefusal(error),
    );
    if (request.signal.aborted) return;
    this.#request = null;
    if (mayRetry) this.#queued.push(...ids.filter((id) => this.#attemptsOf(id) < MAX_ATTEMPTS));
    this.#schedule();
  }

  #attemptsOf(id: Id): number {
    return this.#attempts.get(id) ?? 0;
  }

  #schedule(): void {
    if (this.#queued.length > 0) this.#timer ??= setTimeout(() => this.flush(), BATCH_MS);
  }

  #clearTimer(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
  }
}
