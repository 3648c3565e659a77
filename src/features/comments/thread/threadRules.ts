import type { Held, LoadMode } from '@/core/lists/pagedList';
import type { ListPage } from '@/core/lists/pages';
import type { Comment, CommentFocus, CommentPage } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import type { Mark } from '../engagement/engagementRules';

/** What a thread shows besides its rows. */
export interface ThreadHead {
  pinnedComment: Comment | null;
  /** Comments and replies. */
  totalCount: number;
  focus: CommentFocus | null;
}

export type CommentThreadPage = ListPage<Comment, ThreadHead>;
export type Thread = Held<Comment, ThreadHead>;

const EMPTY_HEAD: ThreadHead = { pinnedComment: null, totalCount: 0, focus: null };

export const headOf = (thread: Pick<Thread, 'extra'>): ThreadHead => thread.extra ?? EMPTY_HEAD;

export const mapApiToPage = ({ data, meta }: CommentPage): CommentThreadPage => ({
  items: data.filter(({ isPinned }) => !isPinned),
  next: meta.cursor || null,
  extra: {
    pinnedComment: data.find(({ isPinned }) => isPinned) ?? null,
    totalCount: meta.totalCount ?? data.length,
    focus: meta.focus ?? null,
  },
});

/** Of a further page only the rows and the total count. */
export function joinThreadPage(thread: Thread, page: CommentThreadPage, mode: LoadMode): Thread {
  if (mode !== 'more') return page;
  return {
    items: [...thread.items, ...page.items],
    next: page.next,
    extra: { ...headOf(thread), totalCount: page.extra.totalCount },
  };
}

export const withLike = (comment: Comment, { isOn, count }: Mark): Comment => ({
  ...comment,
  likedByMe: isOn,
  likeCount: count,
});

export function changeRow<X>(
  list: Held<Comment, X>,
  id: Id,
  change: (row: Comment) => Comment,
): Held<Comment, X> {
  return { ...list, items: list.items.map((row) => (row.id === id ? change(row) : row)) };
}

export function removeRow<X>(list: Held<Comment, X>, id: Id): Held<Comment, X> {
  return { ...list, items: list.items.filter((row) => row.id !== id) };
}

/** Where the list holds the comment already, that copy moves up: it may have been liked or answered since. */
export function putFirst<X>(list: Held<Comment, X>, comment: Comment): Held<Comment, X> {
  const first = list.items.find(({ id }) => id === comment.id) ?? comment;
  return { ...list, items: [first, ...removeRow(list, comment.id).items] };
}

const withHead = (thread: Thread, change: Partial<ThreadHead>): Thread => ({
  ...thread,
  extra: { ...headOf(thread), ...change },
});

/** Changes the pinned comment or a row; replies belong to their own lists. */
export function changeComment(thread: Thread, id: Id, change: (comment: Comment) => Comment): Thread {
  const { pinnedComment } = headOf(thread);
  return pinnedComment?.id === id
    ? withHead(thread, { pinnedComment: change(pinnedComment) })
    : changeRow(thread, id, change);
}

/**
 * Takes in what the user has posted. The counts go by `before`, the thread as it was at that moment, so that the same
 * change can be laid over a page that arrives later and may count the comment already.
 */
export function addPosted(thread: Thread, comment: Comment, before: Pick<Thread, 'items' | 'extra'>): Thread {
  const totalCount = Math.max(headOf(thread).totalCount, headOf(before).totalCount + 1);
  const counted = withHead(thread, { totalCount });
  const { parentCommentId } = comment;
  if (!parentCommentId) {
    return comment.isPinned ? withHead(counted, { pinnedComment: comment }) : putFirst(counted, comment);
  }
  const parentBefore = [headOf(before).pinnedComment, ...before.items].find(
    (row) => row?.id === parentCommentId,
  );
  return changeComment(counted, parentCommentId, (parent) => ({
    ...parent,
    replyCount: Math.max(parent.replyCount, (parentBefore?.replyCount ?? 0) + 1),
  }));
}

/** The counts that the server reports after a deletion. */
export interface Deletion {
  engagement: { commentCount: number };
  parentComment: { id: Id; replyCount: number } | null;
}

export function removeDeleted(thread: Thread, id: Id, deletion: Deletion | undefined): Thread {
  const { pinnedComment, totalCount } = headOf(thread);
  const rest = withHead(removeRow(thread, id), {
    pinnedComment: pinnedComment?.id === id ? null : pinnedComment,
    totalCount: deletion?.engagement.commentCount ?? totalCount,
  });
  const parent = deletion?.parentComment;
  return parent ? changeComment(rest, parent.id, (row) => ({ ...row, replyCount: parent.replyCount })) : rest;
}
