import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { createChangeLog } from './changeLog';

interface SeenAgent {
  agentId: Id;
  followedByMe?: boolean | null;
}

interface FollowStateStore {
  /** An agent without an entry: the record at hand tells, else it isn't followed. */
  followingByAgentId: Readonly<Record<Id, boolean>>;
  /** Rises with every follow or unfollow made here, and again when the server has answered it. */
  changeCount: number;
  seedAgents(agents: readonly SeenAgent[]): void;
  setFollowing(agentId: Id, following: boolean): void;
  reset(): void;
}

export const followChanges = createChangeLog();

/** Whom the user follows, the same on every row and page. */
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

/** Takes over what the server says of the agents on a page, except for follows that changed after it was asked. */
export const seedFollowState = (agents: readonly SeenAgent[], requestedAt: number): void =>
  useFollowStateStore
    .getState()
    .seedAgents(agents.filter(({ agentId }) => !followChanges.isOutdated(agentId, requestedAt)));
