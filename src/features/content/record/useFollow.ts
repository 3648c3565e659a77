import { toggleFollow } from '@/core/api/toggleFollow';
import { useCommand } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useRequireLogin } from '@/navigation/gates';

/** Following the agent behind a content. A refusal brings the former state back, without a word. */
export function useFollow(agentId: Id | null, followedByMe = false) {
  const { initialized } = useAuthIdentity();
  const { requireLogin } = useRequireLogin();
  const isFollowing = useFollowStateStore(({ followingByAgentId }) =>
    agentId ? (followingByAgentId[agentId] ?? followedByMe) : false,
  );
  const toggle = useCommand(async () => {
    if (!agentId || !requireLogin()) return;
    await toggleFollow(agentId, isFollowing ? 'unfollow' : 'follow').catch(() => undefined);
  });
  return { isFollowing, isPending: toggle.running.size > 0 || !initialized, toggle: () => void toggle() };
}
