import type { Outcome } from './commands';

/** One press on a like, a follow or a bookmark. `V` is all that changes with it, such as the flag and its count. */
interface TogglePress<V> {
  /** What is toggled, such as the content's id. */
  key: string;
  /** The value on the screen: the server's, unless a request is running. */
  shown: V;
  wish: V;
  /** Sends the request. Resolves to the server's new value. */
  send(wish: V): Promise<V>;
  show(value: V): void;
  /** False once another user has signed in; the response is then ignored. */
  isCurrent(): boolean;
}

/**
 * Creates an optimistic toggle. It shows every press at once, but sends one request per key at a time: a
 * press during a request resolves to `{ ran: false }`, and if the last wish then differs from the response,
 * the first press sends another request. A failure rolls back to the last confirmed value and rejects the
 * first press.
 *
 * Create one for each store or list that holds the state.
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
        // Without a new press the response stands, even if it differs from the wish.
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
