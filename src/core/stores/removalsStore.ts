import { create } from 'zustand';
import type { Id, UserId } from '@/core/records/shared';

interface Removals {
  contentIds: readonly Id[];
  agentIds: readonly Id[];
  userIds: readonly UserId[];
  /** Own posts that only the user may see: feeds leave them out, the user's profile doesn't. */
  privatePostIds: readonly Id[];
}

interface RemovalsStore extends Removals {
  add(kind: keyof Removals, id: string): void;
  setPrivate(postId: Id, isPrivate: boolean): void;
  reset(): void;
}

const NONE: Removals = { contentIds: [], agentIds: [], userIds: [], privatePostIds: [] };

/** What this user has blocked, deleted or made private since the start of the app, for lists that still hold it. */
export const useRemovalsStore = create<RemovalsStore>()((set, get) => ({
  ...NONE,
  add: (kind, id) => set((held) => ({ [kind]: [...held[kind], id] })),
  setPrivate(postId, isPrivate) {
    const { privatePostIds: held } = get();
    if (held.includes(postId) === isPrivate) return;
    set({ privatePostIds: isPrivate ? [...held, postId] : held.filter((id) => id !== postId) });
  },
  reset: () => set(NONE),
}));

/** For grids and search results. Feeds also leave out what was hidden earlier on this phone. */
export function useIsRemoved(): (contentId: Id, agentId?: Id) => boolean {
  const { contentIds, agentIds } = useRemovalsStore();
  return (contentId, agentId) =>
    contentIds.includes(contentId) || (agentId !== undefined && agentIds.includes(agentId));
}
