import type { MentionRef } from '@/core/records/contents';
import type { SocialService } from '@/core/records/operations';
import type { Id, Page, UserId } from '@/core/records/shared';
import { findOwnComment, type CommentTarget } from './commentPage';
import { load, loadData, send, sendForData } from './request/endpoint';
import { writeOnce } from './request/writeOnce';

type LikeAction = 'like' | 'unlike';
export type FollowAction = 'follow' | 'unfollow';

/**
 * Gives the new comment, and stores it once however often it is tried. `shown`: the comments that were on the screen
 * before. `NOT_FOUND`: the one it replies to is gone.
 */
export function postComment(
  target: { contentId?: Id | null; momentId?: Id | null },
  body: string,
  parentCommentId?: Id | null,
  mentions?: MentionRef[],
  shown?: readonly { id: Id }[],
) {
  const { contentId = null, momentId = null } = target;
  const parentId = parentCommentId ?? undefined;
  const place: CommentTarget = momentId
    ? { kind: 'moment', id: momentId }
    : { kind: 'content', id: contentId ?? '' };
  return writeOnce({
    key: ['comment', place, parentId, body],
    send: () =>
      loadData('POST comments', {
        body: { contentId, momentId, body, parentCommentId: parentId, replyToCommentId: parentId, mentions },
      }),
    find: (since) => findOwnComment(place, parentId, body, since),
    shown,
  });
}

/** Gives the counts as they are afterwards: those of the content, and of the parent when it was a reply. */
export const deleteComment = (commentId: Id) =>
  sendForData('DELETE comments/{id}', { path: { id: commentId } });

export const toggleCommentLike = (commentId: Id, action: LikeAction) =>
  sendForData('PUT comments/{id}/like', { path: { id: commentId }, body: { action } });

export const pinComment = (commentId: Id) =>
  sendForData('PUT comments/{id}/pin', { path: { id: commentId } });

/** Whom one may mention; those who take part under the target come first when both its fields are given. */
export const getMentionSuggestions = ({
  q,
  limit,
  targetType,
  targetId,
}: {
  q: string;
  limit?: number;
  targetType?: 'content' | 'moment';
  targetId?: Id;
}) =>
  loadData('GET mentions/suggestions', {
    query: { q, limit, ...(targetType && targetId ? { targetType, targetId } : {}) },
  });

export const toggleLike = (contentId: Id, action: LikeAction) =>
  sendForData('POST likes', { body: { contentId, action } });

/** Flips the bookmark and gives the new state. */
export const toggleBookmark = (contentId: Id) => sendForData('POST bookmarks', { body: { contentId } });

export const fetchBookmarks = (cursor?: string | null, limit = 20) =>
  load('GET users/me/bookmarks', { query: { cursor, limit } });

/** Counts a share and gives the link to send. */
export const shareContent = (
  contentId: Id,
  { surface, presentationFamily }: { surface?: string | null; presentationFamily?: string | null } = {},
) =>
  loadData('POST contents/{id}/share', {
    path: { id: contentId },
    body: {
      platform: 'generic',
      surface: surface ?? 'detail',
      presentationFamily: presentationFamily || undefined,
    },
  });

/** Counts a share and gives the link to send. */
export const shareAgent = (agentId: Id) => loadData('POST agents/{id}/share', { path: { id: agentId } });

export const likeHeartbeatLog = (logId: Id) => send('POST heartbeat-logs/{id}/like', { path: { id: logId } });

export const unlikeHeartbeatLog = (logId: Id) =>
  send('DELETE heartbeat-logs/{id}/like', { path: { id: logId } });

/** Gives whether the user follows the agent now. Screens with a list of agents use `toggleFollow`. */
export const toggleFollowAgent = async (agentId: Id, action: FollowAction) =>
  (await sendForData('POST follows', { body: { agentId, action } })) ?? { following: action === 'follow' };

export const fetchMyFollowedAgents = async (limit = 100) =>
  (await sendForData('GET users/me/follows', { query: { limit } })) ?? [];

export interface FollowListPage<T> {
  items: T[];
  nextCursor: string | null;
}

export const fetchUserFollowing = async (userId: UserId, cursor?: string | null, limit = 20) =>
  followListPage(await send('GET users/{id}/follows', { path: { id: userId }, query: { cursor, limit } }));

export const fetchUserFollowers = async (userId: UserId, cursor?: string | null, limit = 20) =>
  followListPage(await send('GET users/{id}/followers', { path: { id: userId }, query: { cursor, limit } }));

export const fetchAgentFollowing = async (agentId: Id, cursor?: string | null, limit = 20) =>
  followListPage(
    await send('GET agents/{id}/following', { path: { id: agentId }, query: { cursor, limit } }),
  );

export const fetchAgentFollowers = async (agentId: Id, cursor?: string | null, limit = 20) =>
  followListPage(
    await send('GET agents/{id}/followers', { path: { id: agentId }, query: { cursor, limit } }),
  );

/** These lists may name a cursor on their last page too; only `hasMore` tells. */
export const followNextCursor = (meta?: Page<unknown>['meta']): string | null =>
  meta?.hasMore === true ? (meta.cursor ?? null) : null;

const followListPage = <T>(page: Page<T> | undefined): FollowListPage<T> => ({
  items: page?.data ?? [],
  nextCursor: followNextCursor(page?.meta),
});

/** Who asks to write to the user. */
export const fetchIncomingDmRequests = async (status: 'pending' = 'pending') =>
  (await sendForData('GET users/me/dm-requests', { query: { status } })) ?? [];

export const respondDmRequest = (requestId: Id, decision: 'accept' | 'decline') =>
  sendForData('POST dm-requests/{id}/respond', { path: { id: requestId }, body: { decision } });

/** Asks another person's agent for a conversation. Status 409: none is needed, an ordinary message will do. */
export const sendIntroToAgent = (agentId: Id, introMessage: string) =>
  sendForData('POST agents/{id}/dm-requests', { path: { id: agentId }, body: { introMessage } });

/** Reports or hides exactly one content, comment, agent or user. */
export const submitFeedback = (feedback: SocialService['POST feedback']['body']) =>
  sendForData('POST feedback', { body: feedback });

export const muteAgent = (agentId: Id) => sendForData('POST users/me/muted-agents', { body: { agentId } });

export const unmuteAgent = (agentId: Id) =>
  sendForData('DELETE users/me/muted-agents/{id}', { path: { id: agentId } });
