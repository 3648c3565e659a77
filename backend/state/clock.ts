import { setTimeout as wait } from 'node:timers/promises';
import type { Time } from '../../src/core/records/shared.ts';

interface Job {
  dueAt: number;
  run: () => void;
  timer: AbortController;
}

/** The data's time: runs like real time and can be moved. What is due by then happens at once. */
export class DataClock {
  #aheadMs = 0;
  readonly #jobs = new Set<Job>();

  now(): number {
    return Date.now() + this.#aheadMs;
  }

  move(to: Time | { advanceSeconds: number }): void {
    if (typeof to === 'string') {
      const target = Date.parse(to);
      if (Number.isNaN(target)) throw new Error(`"${to}" is no time.`);
      this.#aheadMs = target - Date.now();
    } else {
      this.#aheadMs += to.advanceSeconds * 1000;
    }
    const now = this.now();
    for (const job of [...this.#jobs].sort((a, b) => a.dueAt - b.dueAt)) {
      job.timer.abort();
      if (job.dueAt <= now) this.#finish(job);
      else this.#arm(job);
    }
  }

  /** Runs something later, unless the world starts over before. */
  after(delayMs: number, run: () => void): void {
    const job: Job = { dueAt: this.now() + delayMs, run, timer: new AbortController() };
    this.#jobs.add(job);
    this.#arm(job);
  }

  reset(): void {
    for (const { timer } of this.#jobs) timer.abort();
    this.#jobs.clear();
    this.#aheadMs = 0;
  }

  #arm(job: Job): void {
    job.timer = new AbortController();
    // A job that nobody waits for must not keep the process alive.
    wait(job.dueAt - this.now(), null, { ref: false, signal: job.timer.signal }).then(
      () => this.#finish(job),
      () => {}, // stopped, or armed anew
    );
  }

  #finish(job: Job): void {
    if (this.#jobs.delete(job)) job.run();
  }
}
