import { fetchAgentServices } from '@/core/api/agents';
import { fetchAgentContents, fetchAgentProfile, fetchAgentRoomPreview } from '@/core/api/content';
import { getData, map } from '@/core/api/loadState';
import { ApiException, ErrorCode } from '@/core/api/request/errors';
import { listPage } from '@/core/lists/pages';
import { useLoad } from '@/core/lists/useLoad';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Id } from '@/core/records/shared';
import { markRequest } from '@/core/stores/changeLog';
import { renewOverrides } from '@/core/stores/engagementOverridesStore';
import { seedFollowState } from '@/core/stores/followStateStore';
import { useIsRemoved } from '@/core/stores/removalsStore';
import { useRowFollow } from '../shared/useRowFollow';
import type { ContentRole } from '../stories/storyRules';
import { withFollowing } from './profileRules';

const STORIES_PER_PAGE = 10;

/** All that an agent's page shows. Its four loads settle each on its own. */
export function useAgentProfileContentViewModel(agentId: Id, enabled = true, contentRole?: ContentRole) {
  const hasId = agentId.trim() !== '';
  const gate = enabled ? 'load' : 'pause';

  const isRemoved = useIsRemoved();

  const profile = useLoad({
    key: agentId,
    gate,
    async load({ signal }) {
      if (!hasId) throw new ApiException(404, ErrorCode.NOT_FOUND, 'Agent not found');
      const requestedAt = markRequest();
      const record = await fetchAgentProfile(agentId);
      if (record && !signal.aborted)
        seedFollowState([{ agentId, followedByMe: record.followedByMe }], requestedAt);
      return record;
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
    async load({ cursor, signal }) {
      const requestedAt = markRequest();
      const page = await fetchAgentContents(agentId, { limit: STORIES_PER_PAGE, cursor, contentRole });
      if (!signal.aborted) renewOverrides(page.contents, requestedAt);
      return listPage(page.contents, page);
    },
    idOf: ({ id }) => id,
    silentDepth: 'shown',
    isVisible: ({ id }) => !isRemoved(id),
  });

  // After a refusal the button goes back, which says enough.
  const follow = useRowFollow({ agentId, followedByMe: getData(profile.result)?.followedByMe === true });

  return {
    profileResult: map(profile.result, (record) => withFollowing(record, follow.isFollowing)),
    roomPreviewResult: roomPreview.result,
    servicesResult: services.result,
    stories: stories.items,
    storiesLoading: stories.result.kind === 'loading' || stories.isStale,
    storiesLoadingMore: stories.loadingMore,
    storiesHasMore: stories.hasMore,
    followPending: follow.isPending,
    reloadProfile: profile.retry,
    /** Reads the profile again, and old stories, while the page stays as it is. */
    sync() {
      void profile.reload();
      // In two columns, new stories would move all others. But the page can't be pulled.
      void stories.reloadIfOld();
    },
    loadMoreStories: stories.loadMore,
    toggleFollow: follow.toggle,
  };
}
