import { useIsFocused } from 'expo-router';
import { successOr } from '@/core/api/loadState';
import { listUserPosts } from '@/core/api/posts';
import { useLoad } from '@/core/lists/useLoad';
import type { UserId } from '@/core/records/shared';
import { markRequest } from '@/core/stores/changeLog';
import { renewOverrides } from '@/core/stores/engagementOverridesStore';
import { useIsRemoved } from '@/core/stores/removalsStore';

/** The first page of a person's posts, read again whenever the screen comes into view. */
export function useUserPosts(userId: UserId) {
  const isRemoved = useIsRemoved();
  const { result } = useLoad({
    key: userId,
    gate: useIsFocused() ? 'load' : 'pause',
    async load({ signal }) {
      const requestedAt = markRequest();
      const { data } = await listUserPosts(userId);
      if (!signal.aborted) renewOverrides(data, requestedAt);
      return data;
    },
  });
  const posts = successOr(result, []).filter(({ id }) => !isRemoved(id));
  return { posts, isLoading: result.kind === 'loading' };
}
