import { getBountyTask, updateBountyDraft } from '@/core/api/bounty';
import { inTime } from '@/core/commands/inTime';
import type { BountyDraftRequest, BountyTask } from '@/core/records/bounty';
import { sameUserCheck } from '@/core/session/identity';
import { createKeptValues } from '@/core/session/keptState';
import { isCompletePair } from '../sections/sectionRules';
import {
  fieldsFromTask,
  mergeFields,
  toDraftRequest,
  unsavableTexts,
  withFields,
  type BountyEditorFields,
} from './draftRules';

const AUTOSAVE_DELAY_MS = 800;
/** On a phone a request may stay without an end; nobody waits for such a one for good. */
export const ANSWER_WAIT_MS = 10_000;
/** For so long after a save, a read may still tell what the server held before it. */
const READ_LAG_MS = 10_000;
const FIRST_RETRY_MS = 5000;

export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error';

interface SaverState {
  fields: BountyEditorFields;
  saveStatus: SaveStatus;
  /** Nothing may change meanwhile: what is published is what the form shows. */
  isPublishing: boolean;
}

const writes = new Set<Promise<unknown>>();

/** A save or a publication may outlive its editor: whoever reads drafts next waits for it. */
function trackDraftWrite<R>(write: Promise<R>): Promise<R> {
  const ended = inTime(write, ANSWER_WAIT_MS).catch(() => undefined);
  writes.add(ended);
  void ended.then(() => writes.delete(ended));
  return write;
}

export const draftWritesEnded = (): Promise<unknown> => Promise.all(writes);

const savers = createKeptValues<DraftSaver>();

export const findSaver = (draftId: string): DraftSaver | undefined => savers.keptFor(draftId).get();

/** Gives the draft's one saver, which begins with what was read. */
export function saverFor(draft: BountyTask): DraftSaver {
  const saver = findSaver(draft.id) ?? new DraftSaver(draft);
  savers.keptFor(draft.id).set(saver);
  return saver;
}

/**
 * Holds the fields of one draft and writes them to the server, one save at a time and the latest fields next:
 * of two saves side by side the older might arrive last, and its reward be the one that is paid. So all editors of a
 * draft share its saver, and what couldn't be saved waits there for the next one.
 */
export class DraftSaver {
  readonly draftId: string;
  #state: SaverState;
  readonly #listeners = new Set<() => void>();
  readonly #checkUser = sameUserCheck();
  /** All that the server holds if the last save has arrived: what a save leaves out stays there as it was. */
  #sent: BountyDraftRequest;
  /** What the server held before the last saves. */
  #older: BountyDraftRequest[] = [];
  /** When the last save ended; infinite while nobody knows whether it has arrived. */
  #savedAt = 0;
  /** The next save reads first: it sends the whole form, and would undo what another phone has changed. */
  #mustRead = false;
  /** The server may lack something: a change that wasn't sent yet, or one whose save failed. */
  #isPending = false;
  #isClosed = false;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #retryMs = FIRST_RETRY_MS;
  #lastRequest: Promise<unknown> = Promise.resolve();

  constructor(draft: BountyTask) {
    const fields = fieldsFromTask(draft);
    this.draftId = draft.id;
    this.#sent = toDraftRequest(fields);
    this.#state = { fields, saveStatus: 'idle', isPublishing: false };
  }

  readonly state = () => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  get isClosed(): boolean {
    return this.#isClosed;
  }

  /** Whether an editor that is opened now has to go on from here, and not from what the server holds. */
  get isAhead(): boolean {
    const { fields, saveStatus, isPublishing } = this.#state;
    const isSettled = !this.#isPending && saveStatus !== 'saving' && !isPublishing;
    return !isSettled || this.unsavable().length > 0 || !fields.faq.every(isCompletePair);
  }

  /**
   * Reads the draft, shows what another phone has changed, and resolves to the draft as it is now; null if it is none any
   * more. If this fails, the next save does it first.
   */
  readAgain(): Promise<BountyTask | null> {
    this.#mustRead = true;
    return this.#inTurn(() => this.#read());
  }

  /** The texts in whose place the server holds others, although everything was saved. */
  unsavable = () => unsavableTexts(this.#state.fields, this.#sent);

  change(patch: Partial<BountyEditorFields>): void {
    if (this.#state.isPublishing) return;
    this.#set({ fields: { ...this.#state.fields, ...patch } });
    this.#isPending = true;
    this.#retryMs = FIRST_RETRY_MS;
    this.#saveIn(AUTOSAVE_DELAY_MS);
  }

  /** Resolves once the server has all that the form shows; rejects if a save fails. */
  flush(): Promise<void> {
    clearTimeout(this.#timer);
    const saved = this.#inTurn(() => this.#save()).then(() =>
      this.#isPending && !this.#isClosed ? this.flush() : undefined,
    );
    return trackDraftWrite(saved);
  }

  /**
   * Saves also what seems saved, as the server may have carried out an older save late. What another phone has changed
   * is in the form by then.
   */
  saveWhole(): Promise<void> {
    this.#mustRead = true;
    this.#isPending = true;
    return this.flush();
  }

  /** Runs `send`, which resolves to the published task's id. */
  async publish(send: () => Promise<string>): Promise<string> {
    this.#set({ isPublishing: true });
    try {
      const taskId = await trackDraftWrite(send());
      this.close();
      return taskId;
    } catch (error) {
      this.#set({ isPublishing: false });
      throw error;
    }
  }

  /** The draft was published or deleted: nothing is written from now on. */
  close(): void {
    this.#isClosed = true;
    savers.keptFor(this.draftId).set(undefined);
  }

  #saveIn(delayMs: number): void {
    clearTimeout(this.#timer);
    // A failure shows in `saveStatus`.
    this.#timer = setTimeout(
      () => void trackDraftWrite(this.#inTurn(() => this.#save())).catch(() => undefined),
      delayMs,
    );
  }

  #inTurn<R>(request: () => Promise<R>): Promise<R> {
    const answer = this.#lastRequest.then(request);
    this.#lastRequest = answer.catch(() => undefined);
    return answer;
  }

  /** What a read may still tell although no other phone has changed anything. */
  #stillTold = () => (Date.now() - this.#savedAt < READ_LAG_MS ? this.#older : []);

  async #read(): Promise<BountyTask | null> {
    const older = this.#stillTold();
    const task = await inTime(getBountyTask({ path: { taskId: this.draftId } }), ANSWER_WAIT_MS);
    this.#mustRead = false;
    if (this.#isClosed || task.status !== 'draft') return null;
    const { fields, sent } = mergeFields(this.#state.fields, fieldsFromTask(task), this.#sent, older);
    this.#sent = sent;
    this.#set({ fields });
    return withFields(task, fields);
  }

  async #save(): Promise<void> {
    if (!this.#isPending || this.#isClosed) return;
    this.#checkUser();
    this.#set({ saveStatus: 'saving' });
    try {
      if (this.#mustRead) await this.#read();
      this.#checkUser();
      this.#isPending = false;
      const request = toDraftRequest(this.#state.fields);
      this.#older = [...this.#stillTold(), this.#sent];
      this.#savedAt = Infinity;
      this.#sent = { ...this.#sent, ...request };
      await updateBountyDraft(this.draftId, request);
      this.#savedAt = Date.now();
      this.#set({ saveStatus: 'saved' });
    } catch (error) {
      if (this.#isClosed) return;
      this.#isPending = true;
      this.#mustRead = true;
      this.#saveIn(this.#retryMs);
      this.#retryMs *= 2;
      this.#set({ saveStatus: 'error' });
      throw error;
    }
  }

  #set(change: Partial<SaverState>): void {
    this.#state = { ...this.#state, ...change };
    for (const listener of [...this.#listeners]) listener();
  }
}
