import { useEffect } from 'react';
import { successOr } from '@/core/api/loadState';
import { listUserPosts } from '@/core/api/posts';
import { useLoad } from '@/core/lists/useLoad';
import type { UserId } from '@/core/records/shared';
import { markRequest } from '@/core/stores/changeLog';
import { renewOverrides } from '@/core/stores/engagementOverridesStore';
import { useIsRemoved } from '@/core/stores/removalsStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** The first page of a person's posts, read again on every return to the screen and whenever it is pulled. */
export function useUserPosts(userId: UserId, isPulled = false) {
  const isRemoved = useIsRemoved();
  const { result, reload } = useLoad({
    key: userId,
    async load({ signal }) {
      const requestedAt = markRequest();
      const { data } = await listUserPosts(userId);
      if (!signal.aborted) renewOverrides(data, requestedAt);
      return data;
    },
  });
  useOnFocusReturn(() => void reload());
  useEffect(() => {
    if (isPulled) void reload();
  }, [isPulled, reload]);
  const posts = successOr(result, []).filter(({ id }) => !isRemoved(id));
  return { posts, isLoading: result.kind === 'loading' };
}
