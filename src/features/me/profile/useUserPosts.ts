import { useIsFocused } from 'expo-router';
import { successOr } from '@/core/api/loadState';
import { listUserPosts } from '@/core/api/posts';
import { useLoad } from '@/core/lists/useLoad';
import type { UserId } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { markRequest } from '@/core/stores/changeLog';
import { renewOverrides } from '@/core/stores/engagementOverridesStore';
import { useIsBlocked } from '@/features/feed/shared/feedback/feedVisibilityStore';

/** The first page of a person's posts, read again whenever the screen comes into view. */
export function useUserPosts(userId: UserId) {
  const isOwn = useAuthIdentity().identity === userId;
  const isBlocked = useIsBlocked();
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
  // Blocks belong to the phone, so an earlier user's may name a post of this one.
  const posts = successOr(result, []).filter(({ id }) => isOwn || !isBlocked(id));
  return { posts, isLoading: result.kind === 'loading' };
}
