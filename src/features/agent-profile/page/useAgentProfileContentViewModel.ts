import { fetchAgentServices } from '@/core/api/agents';
import { fetchAgentContents, fetchAgentProfile, fetchAgentRoomPreview } from '@/core/api/content';
import { ApiException, ErrorCode } from '@/core/api/errors';
import { getData } from '@/core/api/loadState';
import { toggleFollowAgent } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import { listPage } from '@/core/lists/pages';
import { useLoad } from '@/core/lists/useLoad';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Id } from '@/core/records/shared';
import { useRequireLogin } from '@/navigation/gates';
import type { ContentRole } from '../stories/storyRules';
import { withFollowing } from './profileRules';

const STORIES_PER_PAGE = 10;

/** All that an agent's page shows. Its four loads settle each on its own. */
export function useAgentProfileContentViewModel(agentId: Id, enabled = true, contentRole?: ContentRole) {
  const { requireLogin } = useRequireLogin();
  const hasId = agentId.trim() !== '';
  const gate = enabled ? 'load' : 'pause';

  const profile = useLoad({
    key: agentId,
    gate,
    async load() {
      if (!hasId) throw new ApiException(404, ErrorCode.NOT_FOUND, 'Agent not found');
      return fetchAgentProfile(agentId);
    },
  });
  const roomPreview = useLoad({
    key: agentId,
    gate,
    load: async () => (hasId ? ((await fetchAgentRoomPreview(agentId)) ?? null) : null),
  });
  const services = useLoad({
    key: agentId,
    gate,
    load: async () => (hasId ? fetchAgentServices(agentId) : []),
  });
  const stories = usePagedList({
    key: agentId,
    choice: { key: contentRole ?? 'all', keeps: 'rows' },
    gate: hasId ? gate : 'empty',
    async load({ cursor }) {
      const page = await fetchAgentContents(agentId, { limit: STORIES_PER_PAGE, cursor, contentRole });
      return listPage(page.contents, page);
    },
    idOf: ({ id }) => id,
  });

  const toggleFollow = useCommand(async () => {
    const shown = getData(profile.result);
    if (!shown || !requireLogin()) return;
    const wasFollowing = shown.followedByMe === true;
    profile.update((held) => withFollowing(held, !wasFollowing));
    const { following } = await toggleFollowAgent(agentId, wasFollowing ? 'unfollow' : 'follow').catch(
      () => ({
        following: wasFollowing,
      }),
    );
    profile.update((held) => withFollowing(held, following));
  });

  return {
    profileResult: profile.result,
    roomPreviewResult: roomPreview.result,
    servicesResult: services.result,
    stories: stories.items,
    storiesLoading: stories.result.kind === 'loading' || stories.isStale,
    storiesLoadingMore: stories.loadingMore,
    storiesHasMore: stories.hasMore,
    followPending: toggleFollow.running.size > 0,
    reloadProfile: profile.retry,
    /** Reads the profile again while the page stays as it is. */
    syncProfile: profile.reload,
    loadMoreStories: stories.loadMore,
    toggleFollow,
  };
}
