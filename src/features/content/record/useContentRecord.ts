import { fetchContentDetail } from '@/core/api/content';
import { ErrorCode, isApiException } from '@/core/api/errors';
import { getData, succeeded } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import type { ContentDetail } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { followTargetOf } from './contentRules';

/** Null when the content isn't there for this user. Hands what it learns on to every card that shows the content. */
async function loadContent(contentId: Id, signal: AbortSignal): Promise<ContentDetail | null> {
  const followsBefore = useFollowStateStore.getState().followingByAgentId;
  const content = await fetchContentDetail(contentId).catch((error: unknown) => {
    if (isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) return null;
    throw error;
  });
  if (!content || signal.aborted) return content;

  useEngagementOverridesStore.getState().setSnapshot(content.id, content);
  const agentId = followTargetOf(content);
  const { followingByAgentId, setFollowing } = useFollowStateStore.getState();
  // A press on Follow, or its answer, that came while this load ran is newer than the record.
  if (agentId && followingByAgentId === followsBefore) setFollowing(agentId, content.followedByMe);
  return content;
}

/** The record under the detail page and the full-screen viewer. A reload that fails keeps it. */
export function useContentRecord(contentId: Id) {
  const { result, refresh, reload, update } = useLoad({
    key: contentId,
    load: async ({ signal }) => (contentId ? loadContent(contentId, signal) : null),
  });
  return {
    content: getData(result),
    isLoading: result.kind === 'loading',
    isRefreshing: succeeded(result) && result.refreshing === true,
    /** The server has said so; a load that merely failed is something else. */
    isGone: succeeded(result) && result.data === null,
    refresh,
    reload,
    update: (change: (content: ContentDetail) => ContentDetail) => update((held) => held && change(held)),
  };
}
