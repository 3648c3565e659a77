import { useState, useSyncExternalStore } from 'react';
import { RunningKeys } from './runningKeys';

/** A second press within this time is a double press, even if something else is under the finger by then. */
export const DOUBLE_PRESS_MS = 400;
/** Who presses again and again until a page opens, and it slides in for half of it, has stopped by then. */
export const PRESS_SERIES_MS = 1000;

/** `ran` is false if the press was ignored because the command was still running. */
export type Outcome<R> = { ran: false } | { ran: true; value: R };

/** Commands that exclude each other, such as accepting and rejecting one order: only one runs at a time. */
export interface Lane {
  readonly running: ReadonlySet<string>;
  /** The running keys, readable before the next render. */
  readonly keys: RunningKeys;
}

export interface Command<A extends unknown[], R> {
  (...args: A): Promise<Outcome<R>>;
  /** The running keys, for spinners and disabled buttons. A command without `key` has at most one. */
  readonly running: ReadonlySet<string>;
}

export interface CommandOptions<A extends unknown[]> {
  /** What the press is about, such as the row's id. Presses with different keys may run at the same time. */
  key?: (...args: A) => string;
  lane?: Lane;
}

function useRunningKeys(): Lane {
  const [keys] = useState(() => new RunningKeys());
  return { keys, running: useSyncExternalStore(keys.subscribe, keys.current, keys.current) };
}

export const useLane: () => Lane = useRunningKeys;

/**
 * Ignores a press while an earlier one with the same key is still running. The returned promise tells whether
 * the press ran, and rejects if `run` does.
 */
export function useCommand<A extends unknown[], R>(
  run: (...args: A) => Promise<R>,
  { key, lane }: CommandOptions<A> = {},
): Command<A, R> {
  const { keys, running } = useRunningKeys();
  return toCommand((...args) => runAlone(key ? key(...args) : '', keys, lane, () => run(...args)), running);
}

/**
 * Returns a new function whenever `running` changes. The React compiler memoises `press`, so if `running`
 * were set on `press` itself, memoised views wouldn't re-render.
 */
function toCommand<A extends unknown[], R>(
  press: (...args: A) => Promise<Outcome<R>>,
  running: ReadonlySet<string>,
): Command<A, R> {
  return Object.assign((...args: A) => press(...args), { running });
}

async function runAlone<R>(
  key: string,
  own: RunningKeys,
  lane: Lane | undefined,
  run: () => Promise<R>,
): Promise<Outcome<R>> {
  const isTaken = lane ? lane.keys.current().size > 0 : own.current().has(key);
  if (isTaken) return { ran: false };

  own.add(key);
  lane?.keys.add(key);
  try {
    return { ran: true, value: await run() };
  } finally {
    own.delete(key);
    lane?.keys.delete(key);
  }
}

const underWay = new Map<string, Promise<unknown>>();

/**
 * Shares one run among concurrent callers, such as several views that reload at start. The key must name
 * everything that the result depends on, including the signed-in user.
 */
export function once<R>(key: string, run: () => Promise<R>): Promise<R> {
  // Safe, because each key is used for only one type of result.
  const running = underWay.get(key) as Promise<R> | undefined;
  if (running) return running;

  const started = run().finally(() => underWay.delete(key));
  underWay.set(key, started);
  return started;
}
