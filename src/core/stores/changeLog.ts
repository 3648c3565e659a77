import type { Id } from '@/core/records/shared';

let clock = 0;

/** Call just before a request, and pass the result to the store together with the response. */
export const markRequest = (): number => ++clock;

/** Records local changes to the entries of a store, so that a load that began earlier can't undo them. */
export function createChangeLog() {
  const changedAt = new Map<Id, number>();
  const saves = new Set<{ id: Id }>();
  let clearedAt = 0;

  return {
    note: (id: Id): void => void changedAt.set(id, ++clock),

    /** While the save runs, every load counts as outdated for this entry. */
    async whileSaving<R>(id: Id, save: Promise<R>): Promise<R> {
      const entry = { id };
      saves.add(entry);
      return save.finally(() => saves.delete(entry));
    },

    isOutdated: (id: Id, requestedAt: number): boolean =>
      Math.max(clearedAt, changedAt.get(id) ?? 0) > requestedAt || [...saves].some((save) => save.id === id),

    /** For a change of user: every request still under way counts as outdated. */
    clear(): void {
      changedAt.clear();
      saves.clear();
      clearedAt = ++clock;
    },
  };
}
