/*
 * Answers requests to list, write, delete and like comments. Each handler first resolves its
 * target or comment through a lookup that throws when there is none, and then reads or changes the
 * shared state. Replies are linked through parentCommentId, and pathTo walks these links upwards;
 * both deletion and the focused listing rest on that walk. Answers are built after the change is
 * made, so the counts in them already include it.
 */
import type { CommentPage } from '../../../src/core/records/contents.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { forbidden, invalid, notFound } from '../../refusals.ts';
import type { ContentComment } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { isLike } from '../contents/engagement.ts';
import { announceComment } from '../inbox/contentNews.ts';
import { approvedContentOf, contentOf, momentOf, userOf } from '../lookups.ts';
import { cut, instantOf, latest, page, type SortKey } from '../pages.ts';
import { countReaction } from '../people/taskProgress.ts';
import { commentCountsOn, commentFor, commentsOn, replyCountOf } from './commentViews.ts';
import { namedMentions } from './mentions.ts';

const MAX_BODY_LENGTH = 2000;

/** Comments on posts and on the moments of agents' rooms; both follow the same rules. */
export const comments = operations({
  'GET contents/{id}/comments': {
    guests: true,
    answer: ({ me, state, params, query }) => pageOn(state, me, contentOf(state, params.id, me).id, query),
  },

  'GET moments/{id}/comments': {
    guests: true,
    answer: ({ me, state, params, query }) => pageOn(state, me, momentOf(state, params.id).id, query),
  },

  'POST comments': ({ me, state, live, body }) => {
    // A body that is no string counts as empty, so it is refused just as blank text is.
    const text = typeof body.body === 'string' ? body.body.trim() : '';
    if (!text) throw invalid('A comment needs some words.');
    // The length is taken after trimming: 2000 characters pass, 2001 do not.
    if (text.length > MAX_BODY_LENGTH) throw invalid(`A comment has at most ${MAX_BODY_LENGTH} characters.`);
    const contentId = targetOf(state, me, body);
    // A parent or replied-to comment must hang on the same target, or the request fails as not
    // found. A missing id becomes null, which marks a top-level comment.
    const idOnTarget = (id: Id | undefined) => (id ? commentOf(state, id, contentId).id : null);
    const comment: ContentComment = {
      contentId,
      author: { kind: 'user', id: me },
      body: text,
      mentions: namedMentions(state, body.mentions ?? []),
      parentCommentId: idOnTarget(body.parentCommentId),
      replyToCommentId: idOnTarget(body.replyToCommentId ?? body.parentCommentId),
      id: state.newId(),
      createdAt: state.time(),
      likeCount: 0,
      isPinned: false,
    };
    // The checks of text, target, parents and mentions have passed by now, so a comment refused by
    // them leaves no trace.
    state.comments.set(comment.id, comment);
    countReaction(userOf(state, me));
    announceComment(state, live, comment);
    return { data: commentFor(state, me, comment) };
  },

  'DELETE comments/{id}': ({ me, state, params }) => {
    const { id, author, contentId, parentCommentId } = commentOf(state, params.id);
    if (author.id !== me) throw forbidden('Only its author can delete a comment.');
    // The list is complete before anything is deleted, because pathTo needs the parents still in
    // place. With 1 above 2 above 3, the path of 3 is [1, 2, 3], so deleting 2 takes 3 along and
    // leaves 1.
    const gone = commentsOn(state, contentId).filter((comment) => pathTo(state, comment).includes(id));
    for (const comment of gone) {
      state.comments.delete(comment.id);
      state.likes.forget(comment.id);
    }
    // Counted after the deletion, so that the app can show what remains under the parent.
    const parentComment = parentCommentId
      ? { id: parentCommentId, replyCount: replyCountOf(state, parentCommentId) }
      : null;
    return { data: { engagement: commentCountsOn(state, contentId), parentComment } };
  },

  'PUT comments/{id}/like': ({ me, state, params, body }) => {
    const liked = isLike(body.action);
    const comment = commentOf(state, params.id);
    // The count moves only when the like really changed; liking twice adds 1, not 2.
    if (state.likes.set(me, comment.id, liked, state.now())) comment.likeCount += liked ? 1 : -1;
    return { data: { liked, likeCount: comment.likeCount } };
  },
});

/**
 * With onTarget given, a comment that exists elsewhere is treated as if it did not exist.
 */
function commentOf(state: State, id: Id, onTarget?: Id): ContentComment {
  const comment = state.comments.get(id);
  if (!comment || (onTarget !== undefined && comment.contentId !== onTarget)) {
    throw notFound('This comment is not here any more.');
  }
  return comment;
}

/**
 * Exactly one of the two ids must be set; both or neither is refused.
 */
function targetOf(
  state: State,
  me: UserId,
  { contentId, momentId }: { contentId: Id | null; momentId: Id | null },
): Id {
  if (contentId && !momentId) return approvedContentOf(state, contentId, me).id;
  if (momentId && !contentId) return momentOf(state, momentId).id;
  throw invalid('A comment belongs to one post or one moment.');
}

/** The ids from the top-level comment down to this one. */
function pathTo(state: State, { id, parentCommentId }: ContentComment): Id[] {
  // A top-level comment, or one whose parent is not found, starts the path.
  const parent = parentCommentId === null ? undefined : state.comments.get(parentCommentId);
  return parent ? [...pathTo(state, parent), id] : [id];
}

interface Wanted {
  cursor?: string;
  limit?: string;
  parentCommentId?: Id;
  focusCommentId?: Id;
}

/**
 * Comments come newest first, replies in the order of the conversation. The pinned one leads, then whatever lies on
 * the way to the focused comment, so that first pages are enough to reach it.
 */
function pageOn(state: State, viewer: UserId | null, targetId: Id, wanted: Wanted): CommentPage {
  const { parentCommentId = null, focusCommentId } = wanted;
  const all = commentsOn(state, targetId);
  const focused = all.find(({ id }) => id === focusCommentId);
  const path = focused ? pathTo(state, focused) : [];
  // Larger keys come first. Replies negate their time, so instants 1000 and 2000 become -1000 and
  // -2000 and the earlier one leads.
  const keyOf = ({ id, isPinned, createdAt }: ContentComment): SortKey => [
    Number(isPinned),
    Number(path.includes(id)),
    ...(parentCommentId ? [-instantOf(createdAt), -Number(id)] : latest(createdAt, id)),
  ];
  const { data, meta } = page(
    cut(
      all.filter((comment) => comment.parentCommentId === parentCommentId),
      keyOf,
      wanted,
    ),
  );
  // For a comment that is not found the path is empty, and the root falls back to the requested
  // id.
  const focus = focusCommentId
    ? {
        status: focused ? 'focused' : 'not_found',
        isReply: path.length > 1,
        rootCommentId: path[0] ?? focusCommentId,
        focusedCommentId: focusCommentId,
      }
    : null;
  // The total covers the whole target with its replies, not just the level listed here.
  return {
    data: data.map((comment) => commentFor(state, viewer, comment)),
    meta: { ...meta, totalCount: all.length, focus },
  };
}
