/*
 * Creates, changes, deletes and lists a user's posts through the typed endpoint helpers.
 * `findOwnPost` serves a caller that doesn't know whether its post got through: it looks for a new
 * post with the same text and files.
 */
import type { FeedItem, UserPostRequest } from '@/core/records/contents';
import type { Id, Url, UserId } from '@/core/records/shared';
import { loadData, send, sendForData } from './request/endpoint';
import type { Since } from './request/writeOnce';

export const createUserPost = (post: UserPostRequest) => sendForData('POST users/me/posts', { body: post });

/** The post that the user has just sent, if the server has it. */
export async function findOwnPost(
  { text, media }: UserPostRequest,
  since: Pick<Since, 'isNew'>,
): Promise<FeedItem | undefined> {
  // Without a cursor this is a single page, so a post beyond it isn't found.
  const newest = await loadData('GET users/{id}/posts', { path: { id: 'me' }, query: {} });
  // Compare file names only: the server may serve the files from another origin.
  const namesOf = (urls: readonly Url[]) => urls.map((url) => url.split('?')[0]?.split('/').pop()).join();
  // Names are joined in order, so "a/cat.jpg?v=1" and "b/dog.jpg" give "cat.jpg,dog.jpg", and the
  // same files in another order don't match. No media gives "", which matches a post without
  // images.
  const files = namesOf(media.map(({ url }) => url));
  return newest.find(
    (post) =>
      (post.description ?? '') === text &&
      namesOf(post.videoUrl ? [post.videoUrl] : (post.images ?? [])) === files &&
      since.isNew(post.id, post.publishedAt),
  );
}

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
  // `send` lets an empty response through, which then reads as an empty last page; `load` would
  // reject it.
  const page = await send('GET users/{id}/posts', { path: { id: userId }, query: { cursor } });
  return {
    data: page?.data ?? [],
    nextCursor: page?.meta?.nextCursor ?? null,
    hasMore: page?.meta?.hasMore ?? false,
  };
}
