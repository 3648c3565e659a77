import { fetchContentDetail } from '@/core/api/content';
import { getData, succeeded } from '@/core/api/loadState';
import { ErrorCode, isApiException } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import type { ContentDetail } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { markRequest } from '@/core/stores/changeLog';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { seedFollowState } from '@/core/stores/followStateStore';
import { followTargetOf } from './contentRules';

/** Null when the content isn't there for this user. Hands what it learns on to every card that shows the content. */
async function loadContent(contentId: Id, signal: AbortSignal): Promise<ContentDetail | null> {
  const requestedAt = markRequest();
  const content = await fetchContentDetail(contentId).catch((error: unknown) => {
    if (isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) return null;
    throw error;
  });
  if (!content || signal.aborted) return content;

  useEngagementOverridesStore.getState().setSnapshot(content.id, content, requestedAt);
  const agentId = followTargetOf(content);
  if (agentId) seedFollowState([{ agentId, followedByMe: content.followedByMe }], requestedAt);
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
