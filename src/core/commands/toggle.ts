import type { Outcome } from './commands';

/** One press on a like, a follow or a bookmark. `V` is all that changes with it, such as the flag and its count. */
interface TogglePress<V> {
  /** What is switched, such as the content's id. */
  key: string;
  /** What stands on the screen: the confirmed state, unless a request is under way. */
  shown: V;
  wish: V;
  /** Asks the server; answers what holds there now. */
  send(wish: V): Promise<V>;
  show(value: V): void;
  /** False once another user is signed in: the answer then concerns nobody here. */
  isCurrent(): boolean;
}

/**
 * Makes a switch that shows every wish at once and still sends one request per key at a time. Presses that
 * come meanwhile do not `run` themselves: the running one asks again if the last wish differs from the
 * server's answer. A failure returns to what was last confirmed and reaches the press that ran.
 *
 * Made once for each store or list that holds the state.
 */
export function createToggle<V>(isOn: (value: V) => boolean) {
  const runs = new Map<string, { wish: V; isCurrent(): boolean }>();

  return async function press({
    key,
    shown,
    wish,
    send,
    show,
    isCurrent,
  }: TogglePress<V>): Promise<Outcome<V>> {
    show(wish);
    const running = runs.get(key);
    if (running?.isCurrent()) {
      running.wish = wish;
      return { ran: false };
    }

    const run = { wish, isCurrent };
    runs.set(key, run);
    let confirmed = shown;
    try {
      let sent: V;
      do {
        sent = run.wish;
        confirmed = await send(sent);
        if (!isCurrent()) return { ran: false };
        // Without a new press a server that says no has the last word.
      } while (run.wish !== sent && isOn(run.wish) !== isOn(confirmed));
      show(confirmed);
      return { ran: true, value: confirmed };
    } catch (error) {
      if (!isCurrent()) return { ran: false };
      show(confirmed);
      throw error;
    } finally {
      if (runs.get(key) === run) runs.delete(key);
    }
  };
}
