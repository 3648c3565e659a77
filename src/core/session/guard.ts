import { shallow } from 'zustand/shallow';
import { isRecord } from '@/core/format/untyped';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { currentSessionEpoch } from './identity';

/**
 * Answers are slow, and the stores of the user move on meanwhile: somebody else signs in, a task is claimed,
 * a newer load comes first. The guard lets an answer into a store only while it still tells the truth there.
 */
export interface StoreWrite<Answer> {
  /** The store that `write` changes. */
  into: AnyStore;
  write: (answer: Answer) => void;
  /**
   * For saves. What the answer tells of this store:
   * - `whole` (default): the state that the save has made, over which only a later save to this store goes;
   * - `part`: one entry that nobody else has changed, such as the claimed task;
   * - `aside`: a look at what the save didn't change, no better than a load.
   */
  as?: 'whole' | 'part' | 'aside';
}

interface AnyStore {
  getState(): object;
}

/**
 * Asks the server for what is to stand in the stores, and writes it there. An answer that a save or a newer load
 * has overtaken is dropped; the request then runs once more, so that no store stays empty.
 */
export async function guardedLoad<Answer>(
  request: () => Promise<Answer>,
  ...writes: Omit<StoreWrite<Answer>, 'as'>[]
): Promise<Answer> {
  const asLook = writes.map((write) => ({ ...write, as: 'aside' as const }));
  const first = await run(request, asLook);
  return first.isOvertaken ? (await run(request, asLook)).answer : first.answer;
}

/** Changes something on the server, and writes what the answer tells. The request is never repeated. */
export async function guardedSave<Answer>(
  request: () => Promise<Answer>,
  ...writes: StoreWrite<Answer>[]
): Promise<Answer> {
  return (await run(request, writes)).answer;
}

/** What has gone into a store, in moments of one clock that counts requests and answers. */
interface Ledger {
  /** When the last save changed it. */
  savedAt: number;
  /** When the requests began whose answers went in last. */
  saveBegan: number;
  loadBegan: number;
}

let clock = 0;
const ledgers = new Map<AnyStore, Ledger>();

function ledgerOf(store: AnyStore): Ledger {
  const ledger = ledgers.get(store) ?? { savedAt: 0, saveBegan: 0, loadBegan: 0 };
  ledgers.set(store, ledger);
  return ledger;
}

/** These stores hand the onboarding flag on, so an old answer to one of them could bring onboarding back. */
const storesBehind = (into: AnyStore): AnyStore[] =>
  into === useUserProfileStore || into === useActivationTaskResultStore ? [into, useOnboardingStore] : [into];

async function run<Answer>(
  request: () => Promise<Answer>,
  writes: readonly StoreWrite<Answer>[],
): Promise<{ answer: Answer; isOvertaken: boolean }> {
  const epoch = currentSessionEpoch();
  const began = ++clock;
  const answer = await request();
  if (epoch !== currentSessionEpoch()) return { answer, isOvertaken: false };

  const isOld = ({ into, as = 'whole' }: StoreWrite<Answer>) => {
    const { saveBegan, loadBegan } = ledgerOf(into);
    if (as !== 'aside') return as === 'whole' && saveBegan > began;
    // Loads agree on the flag that they hand on, so only those of the store itself overtake each other.
    return loadBegan > began || storesBehind(into).some((store) => ledgerOf(store).savedAt > began);
  };
  // Decided for all stores first: one write of this answer mustn't look like somebody else's to the next.
  const current = writes.filter((write) => !isOld(write));
  const toStore = ledgerOf(useOnboardingStore).savedAt > began ? withCurrentOnboardingFlag(answer) : answer;
  for (const write of current) apply(write, toStore, began);
  return { answer, isOvertaken: current.length < writes.length };
}

/** A save is never repeated, so its answer goes in also when onboarding has ended meanwhile, all but the flag. */
function withCurrentOnboardingFlag<Answer>(answer: Answer): Answer {
  if (!isRecord(answer) || !('onboardingCompleted' in answer)) return answer;
  return { ...answer, onboardingCompleted: useOnboardingStore.getState().onboardingCompleted === true };
}

function apply<Answer>(
  { into, write, as = 'whole' }: StoreWrite<Answer>,
  answer: Answer,
  began: number,
): void {
  const stores = storesBehind(into);
  const former = stores.map((store) => store.getState());
  write(answer);
  stores.forEach((store, index) => {
    const ledger = ledgerOf(store);
    if (as === 'aside') ledger.loadBegan = Math.max(ledger.loadBegan, began);
    if (as === 'whole' && store === into) ledger.saveBegan = Math.max(ledger.saveBegan, began);
    // A save that found nothing to change, such as a balance without a profile, overtakes no load.
    if (as !== 'aside' && !shallow(store.getState(), former[index])) ledger.savedAt = ++clock;
  });
}
