import type { Id } from '@/core/records/shared';

let clock = 0;

/** To be taken just before a request, and handed to the store with its answer. */
export const markRequest = (): number => ++clock;

/** Remembers when the entries of a store were changed here, so that a slower load cannot take a change back. */
export function createChangeLog() {
  const changedAt = new Map<Id, number>();
  const saves = new Set<{ id: Id }>();
  let clearedAt = 0;

  return {
    note: (id: Id): void => void changedAt.set(id, ++clock),

    /** Until the save has ended, no load can tell what holds for the entry. */
    async whileSaving<R>(id: Id, save: Promise<R>): Promise<R> {
      const entry = { id };
      saves.add(entry);
      return save.finally(() => saves.delete(entry));
    },

    isOutdated: (id: Id, requestedAt: number): boolean =>
      Math.max(clearedAt, changedAt.get(id) ?? 0) > requestedAt || [...saves].some((save) => save.id === id),

    /** For the next user, to whom no answer that is still under way applies. */
    clear(): void {
      changedAt.clear();
      saves.clear();
      clearedAt = ++clock;
    },
  };
}
