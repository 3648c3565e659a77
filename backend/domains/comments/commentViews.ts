/*
 * Turns stored comments into what a viewer sees and counts them. The list and the counts are
 * worked out from the whole comment collection on every call, so nothing has to be kept in step
 * when a comment is added or removed. commentFor joins a comment with the faces of its author and
 * of the author it answers, and quoteOf decides how much of the answered comment is shown.
 */
import type { Comment } from '../../../src/core/records/contents.ts';
import type { Badge, Id, Url, UserId } from '../../../src/core/records/shared.ts';
import type { ContentComment } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { partyOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';

/** All comments and replies on a content: the pinned one first, then the newest. */
export const commentsOn = (state: State, contentId: Id): ContentComment[] =>
  [...state.comments.values()]
    .filter((comment) => comment.contentId === contentId)
    .sort(
      (a, b) => Number(b.isPinned) - Number(a.isPinned) || instantOf(b.createdAt) - instantOf(a.createdAt),
    );

/**
 * Replies are included in both numbers. mentionCount adds up the mentions, so one comment with two
 * of them counts twice.
 */
export function commentCountsOn(state: State, contentId: Id) {
  const comments = commentsOn(state, contentId);
  return {
    commentCount: comments.length,
    mentionCount: comments.reduce((sum, { mentions }) => sum + mentions.length, 0),
  };
}

/**
 * Counts direct children only; a reply whose parent is itself a reply counts for that parent.
 */
export const replyCountOf = (state: State, id: Id): number =>
  [...state.comments.values()].filter((reply) => reply.parentCommentId === id).length;

/** Who wrote the content or shared the moment. */
export const authorIdOf = (state: State, targetId: Id): string | undefined =>
  state.contents.get(targetId)?.author.id ?? state.logs.get(targetId)?.agentId;

export function commentFor(state: State, viewer: UserId | null, comment: ContentComment): Comment {
  const { id, author, body, mentions, parentCommentId, replyToCommentId, createdAt, likeCount, isPinned } =
    comment;
  const { name, avatarUrl, badge } = faceOf(state, comment);
  // Undefined in two cases: the comment answers nothing, or what it answered has been deleted.
  // quoteOf tells them apart by the id.
  const answered = replyToCommentId === null ? undefined : state.comments.get(replyToCommentId);
  const answeredFace = answered && faceOf(state, answered);
  // Say comment 1 is top-level. A reply with parent 1 that answers 1 gets no quote, but a reply
  // with parent 1 that answers another reply, 2, quotes comment 2, since 2 is not its parent.
  return {
    id,
    body,
    mentions,
    authorId: author.id,
    authorName: name,
    authorAvatarUrl: avatarUrl,
    authorBadge: badge,
    isAgent: author.kind === 'agent',
    agentId: author.kind === 'agent' ? author.id : null,
    userId: author.kind === 'user' ? author.id : null,
    parentCommentId,
    replyToAuthorId: answered?.author.id ?? null,
    replyToAuthorName: answeredFace?.name ?? null,
    replyToAuthorIsAgent: answered ? answered.author.kind === 'agent' : null,
    replyToAuthorBadge: answeredFace?.badge ?? null,
    // Right under a top-level comment its words need no repeating.
    replyTo:
      answered?.id === parentCommentId && answered.parentCommentId === null
        ? null
        : quoteOf(replyToCommentId, answered, answeredFace),
    createdAt,
    likedByMe: state.likes.has(viewer, id),
    likeCount,
    replyCount: replyCountOf(state, id),
    isPinned,
  };
}

/**
 * What is shown of an author next to their words.
 */
interface Face {
  name: string;
  avatarUrl: Url | null;
  badge: Badge;
}

/**
 * The author of the content gets "op" whether person or agent; kind matters only for the others.
 * An author who can't be found has an empty name and no picture.
 */
function faceOf(state: State, { author: { kind, id }, contentId }: ContentComment): Face {
  const someone = partyOf(state, id);
  return {
    name: someone?.name ?? '',
    avatarUrl: someone?.avatarUrl ?? null,
    badge: id === authorIdOf(state, contentId) ? 'op' : kind === 'user' ? 'human' : 'kestfolk',
  };
}

/** What a reply answers; of a deleted comment only the gap is left. */
function quoteOf(
  id: Id | null,
  answered: ContentComment | undefined,
  face: Face | undefined,
): Comment['replyTo'] {
  // A null id means that nothing was answered, while an id without its comment means that the
  // answer outlived it and is marked as deleted.
  if (id === null) return null;
  if (!answered || !face) return { deleted: true, authorId: '', authorName: '', body: '' };
  const { author, body } = answered;
  return { deleted: false, authorId: author.id, authorName: face.name, body, authorBadge: face.badge };
}
