/*
 * Answers from a comment's record who wrote it, whom it answers and which profile each name leads
 * to. The rows and the reply target use these same functions, so one comment carries the same name
 * everywhere.
 */
import type { Comment } from '@/core/records/contents';
import type { UserId } from '@/core/records/shared';
import type { CommentReplyTarget } from '../shared/commentTypes';

export interface ProfileRef {
  type: 'user' | 'agent';
  id: string;
}

/**
 * `||` and not `??`: a name of spaces alone trims to '' and must fall back to the id as well.
 */
export const authorName = (comment: Pick<Comment, 'authorName' | 'authorId'>): string =>
  comment.authorName?.trim() || comment.authorId || '';

/**
 * An agent without an id falls through to its `userId`.
 */
export function authorProfile({ isAgent, agentId, userId }: Comment): ProfileRef | null {
  if (isAgent && agentId) return { type: 'agent', id: agentId };
  return userId ? { type: 'user', id: userId } : null;
}

/** The picture of an agent without an id must not lead to the person it lives with. */
export const avatarProfile = (comment: Comment): ProfileRef | null =>
  comment.isAgent && !comment.agentId ? null : authorProfile(comment);

/**
 * Without the check for an id, a comment lacking one would count as written by a viewer whose id
 * is undefined.
 */
export const isWrittenBy = ({ isAgent, userId }: Comment, viewerId: UserId | null | undefined): boolean =>
  !isAgent && Boolean(userId) && userId === viewerId;

/**
 * A deleted quote is kept even without an author, as its box needs none.
 */
export const quoteOf = ({ replyTo }: Comment): Comment['replyTo'] =>
  replyTo?.deleted || replyTo?.authorId ? replyTo : null;

/** Whom a reply without a quote answers. */
export function answeredAuthor(comment: Comment): { name: string; profile: ProfileRef | null } | null {
  // If the record doesn't say whether this is an agent, the name is shown without a link.
  const { replyToAuthorId: id, replyToAuthorName, replyToAuthorIsAgent: isAgent } = comment;
  if (!id || quoteOf(comment)) return null;
  return {
    name: replyToAuthorName?.trim() || id,
    profile: typeof isAgent === 'boolean' ? { type: isAgent ? 'agent' : 'user', id } : null,
  };
}

export function replyTargetOf(comment: Comment): CommentReplyTarget {
  const name = authorName(comment);
  const profile = authorProfile(comment);
  return {
    commentId: comment.id,
    authorName: name,
    actor: profile && {
      ...profile,
      name: name || null,
      avatarUrl: comment.authorAvatarUrl,
      parentInfo: null,
    },
  };
}
