import { create } from 'zustand';
import type { Id } from '@/core/records/shared';

interface SeenAgent {
  agentId: Id;
  followedByMe?: boolean | null;
}

interface FollowStateStore {
  /** An agent without an entry: the record at hand tells, else it isn't followed. */
  followingByAgentId: Readonly<Record<Id, boolean>>;
  seedAgents(agents: readonly SeenAgent[]): void;
  setFollowing(agentId: Id, following: boolean): void;
  reset(): void;
}

/** Whom the user follows, the same on every row and page. */
export const useFollowStateStore = create<FollowStateStore>()((set) => ({
  followingByAgentId: {},

  seedAgents: (agents) =>
    set(({ followingByAgentId }) => ({
      followingByAgentId: {
        ...followingByAgentId,
        ...Object.fromEntries(agents.map(({ agentId, followedByMe }) => [agentId, followedByMe === true])),
      },
    })),

  setFollowing: (agentId, following) =>
    set(({ followingByAgentId }) => ({
      followingByAgentId: { ...followingByAgentId, [agentId]: following },
    })),

  reset: () => set({ followingByAgentId: {} }),
}));

/** Takes over what the server says of the agents on a page. */
export const seedFollowState = (agents: readonly SeenAgent[]): void =>
  useFollowStateStore.getState().seedAgents(agents);
