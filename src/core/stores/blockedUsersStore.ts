import { create } from 'zustand';
import type { UserId } from '@/core/records/shared';

interface BlockedUsersStore {
  userIds: readonly UserId[];
  block(userId: UserId): void;
  reset(): void;
}

/** The people whom the user has just blocked, for posts that are loaded already. Later pages come without theirs. */
export const useBlockedUsersStore = create<BlockedUsersStore>()((set) => ({
  userIds: [],
  block: (userId) => set(({ userIds }) => ({ userIds: [...userIds, userId] })),
  reset: () => set({ userIds: [] }),
}));
