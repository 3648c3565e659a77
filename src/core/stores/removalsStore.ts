import { create } from 'zustand';
import type { Id, UserId } from '@/core/records/shared';

interface Removals {
  contentIds: readonly Id[];
  agentIds: readonly Id[];
  userIds: readonly UserId[];
}

interface RemovalsStore extends Removals {
  add(kind: keyof Removals, id: string): void;
  reset(): void;
}

const NONE: Removals = { contentIds: [], agentIds: [], userIds: [] };

/** What this user has blocked or deleted since the start of the app, for lists that still hold it. */
export const useRemovalsStore = create<RemovalsStore>()((set) => ({
  ...NONE,
  add: (kind, id) => set((held) => ({ [kind]: [...held[kind], id] })),
  reset: () => set(NONE),
}));

/** For grids and search results. Feeds also leave out what was hidden earlier on this phone. */
export function useIsRemoved(): (contentId: Id, agentId?: Id) => boolean {
  const { contentIds, agentIds } = useRemovalsStore();
  return (contentId, agentId) =>
    contentIds.includes(contentId) || (agentId !== undefined && agentIds.includes(agentId));
}
