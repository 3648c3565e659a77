import {
  isApiException,
  isConnectionFailure,
  toApiException,
  type ApiException,
} from '@/core/api/request/errors';
import i18n from '@/i18n/i18n';
import {
  joinPage,
  withoutRepeats,
  type Change,
  type Choice,
  type Gate,
  type Held,
  type LoadMode,
  type PagedListOptions,
} from './pagedList';
import type { ListPage } from './pages';

export interface ListState<T, X> {
  /** Null until the list is first opened. */
  key: string | null;
  choiceKey: string | undefined;
  held: Held<T, X>;
  /** The previous choice's data, until the new one has loaded. Not in `held`, where pages would join it. */
  kept: Held<T, X> | null;
  /** True once a response has loaded. Rows from live events may show before that. */
  isLoaded: boolean;
  running: LoadMode | null;
  /** The error of the latest load. */
  failure: ApiException | null;
}

export const emptyState = {
  key: null,
  choiceKey: undefined,
  held: { items: [], extra: null, next: null },
  kept: null,
  isLoaded: false,
  running: null,
  failure: null,
} satisfies ListState<never, never>;

/** The state for this key and choice: unchanged if they are the same, else reset. */
export function stateFor<T, X>(state: ListState<T, X>, key: string, choice?: Choice): ListState<T, X> {
  if (key !== state.key) return { ...emptyState, key, choiceKey: choice?.key };
  if (choice?.key === state.choiceKey) return state;
  const shown = state.isLoaded ? state.held : state.kept;
  return { ...emptyState, key, choiceKey: choice?.key, kept: choice ? shown : null };
}

interface Run<T, X> {
  mode: LoadMode;
  session: unknown;
  abort: AbortController;
  /** Changes made during the request. The response may lack them, so they are applied to it again. */
  changes: Change<T, X>[];
  ended: Promise<void>;
}

/** So long rows may stay as they are for somebody who comes back to choose from them. */
const ROWS_LAST_MS = 60 * 60_000;

/** What a server may answer to a cursor that it no longer knows. */
const CURSOR_REFUSALS = [400, 404, 410, 422];

/** Reload and load-more calls queued behind the running request. */
type Waiting = Partial<Record<'silent' | 'more', Promise<void>>>;

const openLists = new Set<{ retryIfOffline(): void }>();

/**
 * For when the phone is online again: starts the lists anew that have nothing to show for want of a connection, and
 * reloads those whose last silent reload has failed for it, as on a return to the app in the morning.
 */
export const retryOfflineLists = (): void => openLists.forEach((list) => list.retryIfOffline());

/**
 * Loads a list, one request at a time. `retry`, `refresh` and a new key cancel the running load and the
 * queued ones. A silent reload waits for a next page, and a next page for a silent reload, unless that reads all
 * rows that are shown: then the next page interrupts it, and it begins again afterwards.
 */
export class PagedListLoader<T, X> {
  #options: PagedListOptions<T, X>;
  readonly #session: () => unknown;
  #state: ListState<T, X> = emptyState;
  readonly #listeners = new Set<() => void>();
  #gate: Gate = 'wait';
  #run: Run<T, X> | null = null;
  #latestMode: LoadMode = 'initial';
  /** When the rows were last read from their start. */
  #readAt = 0;
  #waiting: Waiting = {};

  /** `session` identifies the signed-in user. It changes at once, the key only with the next render. */
  constructor(options: PagedListOptions<T, X>, session: () => unknown) {
    this.#options = options;
    this.#session = session;
  }

  readonly state = (): ListState<T, X> => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  use(options: PagedListOptions<T, X>): void {
    this.#options = options;
  }

  open(key: string, gate: Gate): void {
    const { choice, restartsIfEmptyOrFailed } = this.#options;
    this.#set(stateFor(gate === 'wait' || gate === 'empty' ? emptyState : this.#state, key, choice));
    this.#gate = gate;
    openLists.add(this);
    if (gate !== 'load') return;
    const { isLoaded, failure, held } = this.#state;
    const restarts = !isLoaded || (restartsIfEmptyOrFailed && (failure !== null || held.items.length === 0));
    void (restarts ? this.retry() : this.reload());
  }

  close(): void {
    openLists.delete(this);
    this.#void();
    this.#gate = 'wait';
    this.#set({ running: null });
  }

  readonly retry = async (): Promise<void> => {
    if (this.#gate !== 'load') return;
    this.#void();
    const { key, choiceKey, kept } = this.#state;
    this.#set({ ...emptyState, key, choiceKey, kept });
    await this.#begin('initial').ended;
  };

  retryIfOffline(): void {
    const { isLoaded, failure } = this.#state;
    if (!isConnectionFailure(failure)) return;
    if (!isLoaded) void this.retry();
    else if (this.#latestMode === 'silent') void this.reload();
  }

  readonly refresh = async (): Promise<void> => {
    if (this.#gate !== 'load') return;
    this.#void();
    await this.#begin('refresh').ended;
  };

  readonly reload = async (): Promise<void> => {
    if (this.#gate !== 'load') return;
    if (this.#run) return this.#inTurn(this.#run, 'silent', this.reload);
    const waiting = this.#waiting;
    const run = this.#begin('silent');
    await run.ended;
    const isInterruptedByNextPage = run.abort.signal.aborted && waiting === this.#waiting;
    if (isInterruptedByNextPage) await this.reload();
  };

  readonly reloadIfOld = async (): Promise<void> => {
    const isOld = Date.now() - this.#readAt > ROWS_LAST_MS;
    if (isOld || this.#countVisible(this.#state.held) === 0) await this.reload();
  };

  readonly loadMore = async (): Promise<void> => {
    const run = this.#run;
    const { isLoaded, held } = this.#state;
    const hasNext = this.#gate === 'load' && isLoaded && held.next !== null;
    // Deep in a list, a silent reload reads many pages. It goes on for a list without visible rows, which asks for
    // the next page by itself: one that fails would otherwise be asked for after every new start, for ever.
    const isInterruptible =
      run?.mode === 'silent' && this.#options.silentDepth === 'shown' && this.#countVisible(held) > 0;
    if (hasNext && (!run || isInterruptible)) {
      run?.abort.abort();
      await this.#begin('more').ended;
    } else if (run?.mode === 'silent') await this.#inTurn(run, 'more', this.loadMore);
    else if (run?.mode === 'more') await run.ended;
  };

  /** Ignores a change meant for a previous key or choice: its rows are no longer in the list. */
  update(key: string, change: Change<T, X>, choiceKey?: string): void {
    const { held, kept } = this.#state;
    if (key !== this.#state.key || choiceKey !== this.#state.choiceKey) return;
    this.#run?.changes.push(change);
    const changed = (before: Held<T, X>) => withoutRepeats(change(before), this.#options.idOf);
    this.#set({ held: changed(held), kept: kept && changed(kept) });
  }

  #set(change: Partial<ListState<T, X>>): void {
    this.#state = { ...this.#state, ...change };
    for (const listener of [...this.#listeners]) listener();
  }

  #void(): void {
    this.#run?.abort.abort();
    this.#run = null;
    this.#waiting = {};
  }

  /** Queues a load until `run` has ended. Several calls with the same mode share one load. */
  #inTurn(run: Run<T, X>, mode: keyof Waiting, ask: () => Promise<void>): Promise<void> {
    const waiting = this.#waiting;
    return (waiting[mode] ??= run.ended.then(() => {
      // The list has started over meanwhile, and that load brings the new data too.
      if (waiting !== this.#waiting) return this.#run?.ended;
      delete waiting[mode];
      return ask();
    }));
  }

  #begin(mode: LoadMode): Run<T, X> {
    const run: Run<T, X> = {
      mode,
      session: this.#session(),
      abort: new AbortController(),
      changes: [],
      ended: Promise.resolve(),
    };
    this.#run = run;
    this.#latestMode = mode;
    this.#set({ running: mode, failure: null });
    run.ended = this.#fetch(run).then(
      () => this.#finish(run, null),
      (error: unknown) => this.#finish(run, toApiException(error, i18n.t('common:states.error'))),
    );
    return run;
  }

  /** False for a response that arrives after a sign-out. The new key that follows reloads the list. */
  #isCurrent(run: Run<T, X>): boolean {
    return run === this.#run && run.session === this.#session();
  }

  #finish(run: Run<T, X>, failure: ApiException | null): void {
    if (run !== this.#run) return;
    const isCurrent = this.#isCurrent(run);
    this.#run = null;
    if (!isCurrent) {
      this.#set({ running: null });
      return;
    }
    const kept = this.#options.choice?.keeps === 'extra' ? this.#state.kept : null;
    this.#set({ running: null, failure, kept });
    if (failure) this.#options.onFailure?.(failure, run.mode);
    else if (run.mode !== 'more') this.#readAt = Date.now();
  }

  /** Fetches as many pages as the load needs. The old rows stay until there are new ones to show. */
  async #fetch(run: Run<T, X>, start = this.#startOf(run.mode)): Promise<void> {
    const { mode, abort } = run;
    const before = this.#state.held;
    const wantedRows = mode === 'silent' && this.#options.silentDepth === 'shown' ? before.items.length : 0;
    const visibleBefore = mode === 'more' ? this.#countVisible(before) : 0;

    let cursor = start;
    let held: Held<T, X> | null = null;
    let rows = 0;
    const sent = new Set<string | null>();
    do {
      sent.add(cursor);
      let answer: ListPage<T, X>;
      try {
        answer = await unlessAborted(this.#options.load({ cursor, mode, signal: abort.signal }), abort);
      } catch (error) {
        const isCursorRefused = isApiException(error) && CURSOR_REFUSALS.includes(error.statusCode);
        const startsOver = isCursorRefused && start !== null && this.#options.refreshFrom === 'next';
        if (!startsOver || !this.#isCurrent(run)) throw error;
        return this.#fetch(run, null);
      }
      if (!this.#isCurrent(run)) return;

      // A repeated cursor counts as the end, or this loop might never stop.
      const page = { ...answer, next: sent.has(answer.next) ? null : answer.next };
      const enters = held ? 'more' : mode;
      this.#options.onPage?.(page, enters);
      held = this.#join(held ?? this.#state.held, page, enters, run.changes);
      rows += page.items.length;

      const visible = this.#countVisible(held);
      const isLast = held.next === null;
      if (mode === 'refresh' && start !== null && visible === 0 && (isLast || page.items.length === 0)) {
        return this.#fetch(run, null);
      }
      const isDeepEnough = rows >= wantedRows;
      const goesOn = !isDeepEnough || (this.#options.loadsOn?.(held) ?? visible <= visibleBefore);
      cursor = goesOn ? held.next : null;
      if (cursor === null) this.#set({ held, kept: null, isLoaded: true });
      else if (isDeepEnough && visible > 0) this.#set({ held });
    } while (cursor !== null);
    // End the run in the same tick: a view may call `loadMore` as soon as the rows render, and only once.
    this.#finish(run, null);
  }

  #startOf(mode: LoadMode): string | null {
    const isNextPage = mode === 'more' || (mode === 'refresh' && this.#options.refreshFrom === 'next');
    return isNextPage ? this.#state.held.next : null;
  }

  #join(held: Held<T, X>, page: ListPage<T, X>, mode: LoadMode, changes: Change<T, X>[]) {
    const merge = this.#options.merge ?? joinPage;
    const joined = changes.reduce((changed, change) => change(changed), merge(held, page, mode));
    return withoutRepeats(joined, this.#options.idOf);
  }

  #countVisible({ items }: Held<T, X>): number {
    const { isVisible } = this.#options;
    return isVisible ? items.filter(isVisible).length : items.length;
  }
}

/** Rejects as soon as the load is aborted, even if the request itself can't be cancelled. */
function unlessAborted<R>(answer: Promise<R>, { signal }: AbortController): Promise<R> {
  return new Promise((resolve, reject) => {
    signal.addEventListener('abort', () => reject(new Error('The load was voided')));
    answer.then(resolve, reject);
  });
}
