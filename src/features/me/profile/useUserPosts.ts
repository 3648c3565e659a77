import { useIsFocused } from 'expo-router';
import { successOr } from '@/core/api/loadState';
import { listUserPosts } from '@/core/api/posts';
import { useLoad } from '@/core/lists/useLoad';
import type { UserId } from '@/core/records/shared';

/** The first page of a person's posts, read again whenever the screen comes into view. */
export function useUserPosts(userId: UserId) {
  const { result } = useLoad({
    key: userId,
    gate: useIsFocused() ? 'load' : 'pause',
    load: async () => (await listUserPosts(userId)).data,
  });
  return { posts: successOr(result, []), isLoading: result.kind === 'loading' };
}
