import { updateBountyDraft } from '@/core/api/bounty';
import { inTime } from '@/core/commands/inTime';
import { toDraftRequest, type BountyEditorFields } from './draftRules';

const AUTOSAVE_DELAY_MS = 800;
/** On a phone a request may stay without an end; nobody waits for such a one for good. */
export const ANSWER_WAIT_MS = 10_000;

export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error';

const writes = new Set<Promise<unknown>>();

/** A save or a publication may outlive its editor: whoever reads drafts next waits for it. */
export function trackDraftWrite<R>(write: Promise<R>): Promise<R> {
  const ended = inTime(write, ANSWER_WAIT_MS).catch(() => undefined);
  writes.add(ended);
  void ended.then(() => writes.delete(ended));
  return write;
}

export const draftWritesEnded = (): Promise<unknown> => Promise.all(writes);

/**
 * Holds the fields of one draft and writes them to the server, one save at a time and the latest fields next:
 * of two saves side by side the older might arrive last, and its reward be the one that is paid.
 */
export class DraftSaver {
  readonly draftId: string;
  #state: { fields: BountyEditorFields; saveStatus: SaveStatus };
  readonly #listeners = new Set<() => void>();
  /** The server may lack something: a change that wasn't sent yet, or one whose save failed. */
  #isPending = false;
  #isClosed = false;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #lastSave: Promise<unknown> = Promise.resolve();

  constructor(draftId: string, fields: BountyEditorFields) {
    this.draftId = draftId;
    this.#state = { fields, saveStatus: 'idle' };
  }

  readonly state = () => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  change(patch: Partial<BountyEditorFields>): void {
    this.#set({ fields: { ...this.#state.fields, ...patch } });
    this.#isPending = true;
    clearTimeout(this.#timer);
    // A failure shows in `saveStatus`.
    this.#timer = setTimeout(
      () => void trackDraftWrite(this.#saveInTurn()).catch(() => undefined),
      AUTOSAVE_DELAY_MS,
    );
  }

  /** Resolves once the server has all that the form shows; rejects if a save fails. */
  flush(): Promise<void> {
    clearTimeout(this.#timer);
    const saved = this.#saveInTurn().then(() =>
      this.#isPending && !this.#isClosed ? this.flush() : undefined,
    );
    return trackDraftWrite(saved);
  }

  /** Saves also what seems saved: what is published must be what this form shows, whoever else has the draft open. */
  saveWhole(): Promise<void> {
    this.#isPending = true;
    return this.flush();
  }

  /** The task is no draft any more: nothing is written from now on. */
  close(): void {
    this.#isClosed = true;
  }

  #saveInTurn(): Promise<void> {
    const save = this.#lastSave.then(() => this.#save());
    this.#lastSave = save.catch(() => undefined);
    return save;
  }

  async #save(): Promise<void> {
    if (!this.#isPending || this.#isClosed) return;
    this.#isPending = false;
    this.#set({ saveStatus: 'saving' });
    try {
      await updateBountyDraft(this.draftId, toDraftRequest(this.#state.fields));
      this.#set({ saveStatus: 'saved' });
    } catch (error) {
      this.#isPending = true;
      this.#set({ saveStatus: 'error' });
      throw error;
    }
  }

  #set(change: Partial<ReturnType<DraftSaver['state']>>): void {
    this.#state = { ...this.#state, ...change };
    for (const listener of [...this.#listeners]) listener();
  }
}
