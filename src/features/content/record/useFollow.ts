import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { useRowFollow } from '@/features/agent-profile/shared/useRowFollow';

/** Following the agent behind a content, if it has one. A refusal brings the former state back, without a word. */
export function useFollow(agentId: Id | null, followedByMe = false) {
  const { initialized } = useAuthIdentity();
  const { isFollowing, isPending, toggle } = useRowFollow({ agentId: agentId ?? '', followedByMe });
  return {
    isFollowing,
    isPending: isPending || !initialized,
    toggle() {
      if (agentId) void toggle();
    },
  };
}
