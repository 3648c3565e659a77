import type { FeedItem, UserPostRequest } from '@/core/records/contents';
import type { Id, UserId } from '@/core/records/shared';
import { send, sendForData } from './request/endpoint';

export const createUserPost = (post: UserPostRequest) => sendForData('POST users/me/posts', { body: post });

export const updateUserPostVisibility = (postId: Id, visibility: 'public' | 'self') =>
  sendForData('PATCH users/me/posts/{id}/visibility', { path: { id: postId }, body: { visibility } });

export const deleteUserPost = (postId: Id) =>
  sendForData('DELETE users/me/posts/{id}', { path: { id: postId } });

export interface UserPostPage {
  data: FeedItem[];
  nextCursor: string | null;
  hasMore: boolean;
}

/** "me" names the signed-in user. */
export async function listUserPosts(userId: UserId, cursor?: string | null): Promise<UserPostPage> {
  const page = await send('GET users/{id}/posts', { path: { id: userId }, query: { cursor } });
  return {
    data: page?.data ?? [],
    nextCursor: page?.meta?.nextCursor ?? null,
    hasMore: page?.meta?.hasMore ?? false,
  };
}
