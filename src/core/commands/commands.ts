import { useState, useSyncExternalStore } from 'react';
import { RunningKeys } from './runningKeys';

/** A press that follows another within this time is its repeat, whatever stands under the finger by then. */
export const DOUBLE_PRESS_MS = 400;

/** `ran` is false when the press did nothing, because the same was still under way. */
export type Outcome<R> = { ran: false } | { ran: true; value: R };

/** Commands that exclude each other, such as accepting and rejecting one order: one of them runs at a time. */
export interface Lane {
  readonly running: ReadonlySet<string>;
  /** What its commands go by. */
  readonly keys: RunningKeys;
}

export interface Command<A extends unknown[], R> {
  (...args: A): Promise<Outcome<R>>;
  /** The keys under way, for spinners and disabled buttons. A command without keys has one entry or none. */
  readonly running: ReadonlySet<string>;
}

export interface CommandOptions<A extends unknown[]> {
  /** What a press concerns, such as the row: presses for different keys run side by side. */
  key?: (...args: A) => string;
  lane?: Lane;
}

function useRunningKeys(): Lane {
  const [keys] = useState(() => new RunningKeys());
  return { keys, running: useSyncExternalStore(keys.subscribe, keys.current, keys.current) };
}

export const useLane: () => Lane = useRunningKeys;

/**
 * A press that runs once: a second one for the same key, before the first has ended, does nothing and says
 * so. A failure of `run` reaches whoever pressed.
 */
export function useCommand<A extends unknown[], R>(
  run: (...args: A) => Promise<R>,
  { key, lane }: CommandOptions<A> = {},
): Command<A, R> {
  const { keys, running } = useRunningKeys();
  return toCommand((...args) => runAlone(key ? key(...args) : '', keys, lane, () => run(...args)), running);
}

/**
 * A function of its own for each state: the React compiler keeps the function that a component makes, and views
 * that compare what they were given would never learn of a change to it.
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
 * Runs what several places may ask for at the same time, such as a reload at start: whoever asks meanwhile
 * gets the same promise. The key names all that the answer depends on, the signed-in user included.
 */
export function once<R>(key: string, run: () => Promise<R>): Promise<R> {
  // A key belongs to one kind of request, so what it holds is of that kind.
  const running = underWay.get(key) as Promise<R> | undefined;
  if (running) return running;

  const started = run().finally(() => underWay.delete(key));
  underWay.set(key, started);
  return started;
}
