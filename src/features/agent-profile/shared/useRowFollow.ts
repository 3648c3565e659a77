/*
 * Gives a row or page the follow state of one agent, a pending flag and the command that flips it.
 * The state is read from the shared store, so buttons for the same agent agree. A failed request
 * ends as a message for onError.
 */
import { failureText } from '@/core/api/request/errors';
import { toggleFollow } from '@/core/api/toggleFollow';
import { useCommand } from '@/core/commands/commands';
import type { FollowListAgentItem } from '@/core/records/agents';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';

/** The follow button of one row or page. */
export function useRowFollow(
  { agentId, followedByMe }: Pick<FollowListAgentItem, 'agentId' | 'followedByMe'>,
  onError?: (message: string) => void,
) {
  const { t } = useTranslation('common');
  const { requireLogin } = useRequireLogin();
  // The record counts only until the store has an entry. A stored false is kept by ??, so an
  // unfollowed agent stays unfollowed although the record still says true.
  const isFollowing = useFollowStateStore((store) => store.followingByAgentId[agentId] ?? followedByMe);

  const toggle = useCommand(
    async () => {
      if (!requireLogin()) return;
      await toggleFollow(agentId, isFollowing ? 'unfollow' : 'follow').catch((error: unknown) =>
        onError?.(failureText(error, t('states.error'))),
      );
    },
    // By the time the response arrives, a recycled row may show another agent.
    { key: () => agentId },
  );

  // Asked by agent id, so a row reused for another agent does not take over the pending state of
  // the former one.
  return { isFollowing, isPending: toggle.running.has(agentId), toggle };
}
