import { setTimeout as wait } from 'node:timers/promises';
import type { Time } from '../../src/core/records/shared.ts';

/** A timer that is to wait longer rings at once. */
const LONGEST_WAIT_MS = 2 ** 31 - 1;

interface Job {
  dueAt: number;
  run: () => void;
}

/** The data's time: runs like real time and can be moved. What is due by then happens at once. */
export class DataClock {
  #aheadMs = 0;
  #jobs: Job[] = [];
  #alarm = new AbortController();

  now(): number {
    return Date.now() + this.#aheadMs;
  }

  move(to: Time | { advanceSeconds: number }): void {
    const now = typeof to === 'string' ? Date.parse(to) : this.now() + to.advanceSeconds * 1000;
    if (!Number.isFinite(now)) throw new Error('The clock takes a time, or the seconds to go ahead.');
    this.#aheadMs = now - Date.now();
    this.#runDue();
  }

  /** Runs something later, unless the world starts over before. */
  after(delayMs: number, run: () => void): void {
    this.#jobs.push({ dueAt: this.now() + delayMs, run });
    this.#setAlarm();
  }

  reset(): void {
    this.#aheadMs = 0;
    this.#jobs = [];
    this.#setAlarm();
  }

  #runDue(): void {
    const now = this.now();
    const due = this.#jobs.filter(({ dueAt }) => dueAt <= now).sort((a, b) => a.dueAt - b.dueAt);
    this.#jobs = this.#jobs.filter(({ dueAt }) => dueAt > now);
    for (const { run } of due) {
      try {
        run();
      } catch (error) {
        // Whom it concerned may be gone by now; the server and everything else that is due go on.
        console.error('Something that was due failed:', error);
      }
    }
    this.#setAlarm();
  }

  #setAlarm(): void {
    this.#alarm.abort();
    if (this.#jobs.length === 0) return;
    this.#alarm = new AbortController();
    const waitMs = Math.min(...this.#jobs.map(({ dueAt }) => dueAt)) - this.now();
    // A job that nobody waits for must not keep the process alive.
    wait(Math.min(waitMs, LONGEST_WAIT_MS), undefined, { ref: false, signal: this.#alarm.signal }).then(
      () => this.#runDue(),
      () => {}, // set anew
    );
  }
}
