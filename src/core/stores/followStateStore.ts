import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { createChangeLog } from './changeLog';

interface SeenAgent {
  agentId: Id;
  followedByMe?: boolean | null;
}

interface FollowStateStore {
  /** For an agent without an entry, the loaded record decides, else it isn't followed. */
  followingByAgentId: Readonly<Record<Id, boolean>>;
  /** Goes up with every follow or unfollow on this phone, and again with the server's response. */
  changeCount: number;
  seedAgents(agents: readonly SeenAgent[]): void;
  setFollowing(agentId: Id, following: boolean): void;
  reset(): void;
}

export const followChanges = createChangeLog();

/** Which agents the user follows, the same on every row and page. */
export const useFollowStateStore = create<FollowStateStore>()((set) => ({
  followingByAgentId: {},
  changeCount: 0,

  seedAgents: (agents) =>
    set(({ followingByAgentId }) => ({
      followingByAgentId: {
        ...followingByAgentId,
        ...Object.fromEntries(agents.map(({ agentId, followedByMe }) => [agentId, followedByMe === true])),
      },
    })),

  setFollowing: (agentId, following) => {
    followChanges.note(agentId);
    set(({ followingByAgentId, changeCount }) => ({
      followingByAgentId: { ...followingByAgentId, [agentId]: following },
      changeCount: changeCount + 1,
    }));
  },

  reset() {
    followChanges.clear();
    set({ followingByAgentId: {} });
  },
}));

/** Stores the follow states from a loaded page, except those that have changed since `requestedAt`. */
export const seedFollowState = (agents: readonly SeenAgent[], requestedAt: number): void =>
  useFollowStateStore
    .getState()
    .seedAgents(agents.filter(({ agentId }) => !followChanges.isOutdated(agentId, requestedAt)));
