/**
 * Responses may arrive in any order, and the last one would win in its store. This settles that race: no
 * response lands under the next user, and no stale one undoes a newer change.
 *
 * - A response that arrives after a change of user is not stored.
 * - A load is stale if a save has changed the store since the load began, or if a load that began later is
 *   already stored. It is sent once more.
 * - A save is stale if a save that began later is already stored. It is dropped, and never sent again.
 */
import { shallow } from 'zustand/shallow';
import { isRecord } from '@/core/format/untyped';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { currentSessionEpoch } from './identity';

/** Writes a response to one store. */
export interface StoreWrite<Answer> {
  /** The store that `write` changes. */
  into: AnyStore;
  write: (answer: Answer) => void;
  /**
   * For saves: what the response contains for this store.
   *
   * - `whole` (default): the saved state. Dropped only if a save that began later is already stored.
   * - `part`: one entry that no other request changes, such as the claimed task. Never dropped.
   * - `aside`: state that the save didn't change. Dropped when it is stale, like a load.
   */
  as?: 'whole' | 'part' | 'aside';
}

interface AnyStore {
  getState(): object;
}

/**
 * Loads data into the stores. If the response is stale for one of them, that store is skipped and the request
 * is sent once more, so that no store stays empty.
 */
export async function guardedLoad<Answer>(
  request: () => Promise<Answer>,
  ...writes: Omit<StoreWrite<Answer>, 'as'>[]
): Promise<Answer> {
  const asLook = writes.map((write) => ({ ...write, as: 'aside' as const }));
  const first = await run(request, asLook);
  return first.isOvertaken ? (await run(request, asLook)).answer : first.answer;
}

/** Sends a change and writes the response to the stores. Never retries. */
export async function guardedSave<Answer>(
  request: () => Promise<Answer>,
  ...writes: StoreWrite<Answer>[]
): Promise<Answer> {
  return (await run(request, writes)).answer;
}

/** When a store was last written, by a logical clock that ticks with every request and every stored save. */
interface Ledger {
  /** When a save last changed the store. */
  savedAt: number;
  /** When the newest save and the newest load in the store began. */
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

/** These stores also write the onboarding flag, so a stale response could bring onboarding back. */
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
    // Only newer loads of the same store count: the onboarding flag is the same in every load.
    return loadBegan > began || storesBehind(into).some((store) => ledgerOf(store).savedAt > began);
  };
  // Check every store before the first write, which would make the response look stale for the others.
  const current = writes.filter((write) => !isOld(write));
  const toStore = ledgerOf(useOnboardingStore).savedAt > began ? withCurrentOnboardingFlag(answer) : answer;
  for (const write of current) apply(write, toStore, began);
  return { answer, isOvertaken: current.length < writes.length };
}

/** A save is never retried: if onboarding has ended since, its response is stored with the current flag. */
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
    // A save that changed nothing, such as a balance before the profile has loaded, makes no load stale.
    if (as !== 'aside' && !shallow(store.getState(), former[index])) ledger.savedAt = ++clock;
  });
}
