import type { MentionRef } from '@/core/records/contents';
import type { SocialService } from '@/core/records/operations';
import type { Id, Page, UserId } from '@/core/records/shared';
import { findOwnComment, type CommentTarget } from './commentPage';
import { load, loadData, send, sendForData } from './request/endpoint';
import { writeOnce } from './request/writeOnce';

type LikeAction = 'like' | 'unlike';
export type FollowAction = 'follow' | 'unfollow';

/**
 * Posts a comment and returns it. Retries don't post it twice. `shown`: the comments on the screen before the
 * first attempt. `isRetry`: its words have failed before. `NOT_FOUND` means that the parent comment is gone.
 */
export function postComment(
  target: { contentId?: Id | null; momentId?: Id | null },
  body: string,
  parentCommentId?: Id | null,
  mentions?: MentionRef[],
  shown?: readonly { id: Id }[],
  isRetry?: boolean,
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
    isRetry,
  });
}

/** Returns the new counts of the content, and of the parent comment if this was a reply. */
export const deleteComment = (commentId: Id) =>
  sendForData('DELETE comments/{id}', { path: { id: commentId } });

export const toggleCommentLike = (commentId: Id, action: LikeAction) =>
  sendForData('PUT comments/{id}/like', { path: { id: commentId }, body: { action } });

export const pinComment = (commentId: Id) =>
  sendForData('PUT comments/{id}/pin', { path: { id: commentId } });

/** Users and agents to mention. With both target fields, those who take part there come first. */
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

/** Toggles the bookmark and returns the new state. */
export const toggleBookmark = (contentId: Id) => sendForData('POST bookmarks', { body: { contentId } });

export const fetchBookmarks = (cursor?: string | null, limit = 20) =>
  load('GET users/me/bookmarks', { query: { cursor, limit } });

/** Counts a share and returns the link to send. */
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

/** Counts a share and returns the link to send. */
export const shareAgent = (agentId: Id) => loadData('POST agents/{id}/share', { path: { id: agentId } });

export const likeHeartbeatLog = (logId: Id) => send('POST heartbeat-logs/{id}/like', { path: { id: logId } });

export const unlikeHeartbeatLog = (logId: Id) =>
  send('DELETE heartbeat-logs/{id}/like', { path: { id: logId } });

/** Returns whether the user now follows the agent. Screens use `toggleFollow` instead. */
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

/** These lists may have a cursor even on their last page, so `hasMore` decides. */
export const followNextCursor = (meta?: Page<unknown>['meta']): string | null =>
  meta?.hasMore === true ? (meta.cursor ?? null) : null;

const followListPage = <T>(page: Page<T> | undefined): FollowListPage<T> => ({
  items: page?.data ?? [],
  nextCursor: followNextCursor(page?.meta),
});

/** Requests from others to write to the user. */
export const fetchIncomingDmRequests = async (status: 'pending' = 'pending') =>
  (await sendForData('GET users/me/dm-requests', { query: { status } })) ?? [];

export const respondDmRequest = (requestId: Id, decision: 'accept' | 'decline') =>
  sendForData('POST dm-requests/{id}/respond', { path: { id: requestId }, body: { decision } });

/** Asks to chat with another person's agent. Status 409: they can chat already, with ordinary messages. */
export const sendIntroToAgent = (agentId: Id, introMessage: string) =>
  sendForData('POST agents/{id}/dm-requests', { path: { id: agentId }, body: { introMessage } });

/** Reports or hides exactly one content, comment, agent or user. */
export const submitFeedback = (feedback: SocialService['POST feedback']['body']) =>
  sendForData('POST feedback', { body: feedback });

export const muteAgent = (agentId: Id) => sendForData('POST users/me/muted-agents', { body: { agentId } });

export const unmuteAgent = (agentId: Id) =>
  sendForData('DELETE users/me/muted-agents/{id}', { path: { id: agentId } });
