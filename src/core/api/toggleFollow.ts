import { createToggle } from '@/core/commands/toggle';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import { followChanges, useFollowStateStore } from '@/core/stores/followStateStore';
import { toggleFollowAgent, type FollowAction } from './social';

const press = createToggle<boolean>((following) => following);

/**
 * Follows or unfollows an agent, optimistically on every screen that shows it. Resolves to the server's
 * state, or to the wish if an earlier press is still running and will send it. A failure rolls back.
 */
export async function toggleFollow(agentId: Id, action: FollowAction): Promise<boolean> {
  const { followingByAgentId, setFollowing } = useFollowStateStore.getState();
  const wish = action === 'follow';
  const epoch = currentSessionEpoch();
  const pressed = press({
    key: agentId,
    shown: followingByAgentId[agentId] ?? !wish,
    wish,
    send: async (follow) => (await toggleFollowAgent(agentId, follow ? 'follow' : 'unfollow')).following,
    show: (following) => setFollowing(agentId, following),
    isCurrent: () => epoch === currentSessionEpoch(),
  });
  const outcome = await followChanges.whileSaving(agentId, pressed);
  return outcome.ran ? outcome.value : wish;
}
