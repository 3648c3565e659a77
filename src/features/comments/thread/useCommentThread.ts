import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { fetchCommentPage, type CommentTarget } from '@/core/api/commentPage';
import { ErrorCode, failureText, isApiException } from '@/core/api/request/errors';
import { deleteComment, toggleCommentLike } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Comment, CommentPage } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useTranslation } from '@/i18n/i18n';
import { reportLateWrite, useFollowThrough, useOnLateWrite } from '@/navigation/useFollowThrough';
import { showAlert } from '@/platform/screens/alert';
import { createMarkToggle } from '../engagement/contentMarks';
import type { Mark } from '../engagement/engagementRules';
import { isWrittenBy } from '../rows/commentAuthors';
import {
  addPosted,
  changeComment,
  headOf,
  joinThreadPage,
  mapApiToPage,
  removeDeleted,
  withLike,
  type Deletion,
} from './threadRules';
import type { RevealRequest } from './useReveal';

export interface CommentThreadOptions {
  target: CommentTarget;
  focusCommentId?: Id;
  newComment?: Comment | null;
  refreshToken?: number;
  onLoaded?: (comments: readonly Comment[]) => void;
  onToast: (message: string) => void;
}

export type ThreadActions = ReturnType<typeof useCommentThread>['actions'];

/** A comment that is gone already, as after a deletion whose answer was lost, counts as deleted. */
const deleteIfThere = (id: Id) =>
  deleteComment(id).catch((error: unknown) => {
    if (isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) return undefined;
    throw error;
  });

/** The comments of one target. Its view is mounted anew for another. */
export function useCommentThread(options: CommentThreadOptions) {
  const { target, focusCommentId, newComment, refreshToken, onLoaded, onToast } = options;
  const { t } = useTranslation('comments');
  const { followThrough, isLeft } = useFollowThrough();
  const { t: common } = useTranslation('common');
  const { identity, isAuthenticated } = useAuthIdentity();
  const [revealRequest, setRevealRequest] = useState<RevealRequest | null>(null);
  const [posted, setPosted] = useState<Comment | null>(null);
  const [recounted, setRecounted] = useState<Deletion['parentComment']>(null);
  // What the host still holds from before belongs to another target, or comes with the first page.
  const [takenIds, setTakenIds] = useState(newComment ? [newComment.id] : []);
  const [pressLike] = useState(createMarkToggle);

  async function fetchPage(cursor: string | null, parentCommentId?: Id): Promise<CommentPage> {
    const page = await fetchCommentPage(target, cursor, { parentCommentId, focusCommentId });
    onLoaded?.(page.data);
    return page;
  }

  const list = usePagedList({
    key: `${target.kind}:${target.id}:${focusCommentId}`,
    load: async ({ cursor }) => mapApiToPage(await fetchPage(cursor)),
    idOf: (comment) => comment.id,
    merge: joinThreadPage,
    silentDepth: 'shown',
    onPage({ extra: { focus } }, mode) {
      if (mode === 'more' || mode === 'silent' || !focus) return;
      if (focus.status !== 'focused') {
        if (focusCommentId) onToast(t('states.focusUnavailable'));
      } else if (focus.rootCommentId && focus.focusedCommentId) {
        setRevealRequest({ rowId: focus.rootCommentId, commentId: focus.focusedCommentId });
      }
    },
  });

  // Unlike the list, these stay the same when a row changes.
  const { retry, reload, update } = list;

  useOnLateWrite(() => void reload());

  // The screen below may show the same comments, or their count. It reads them again once this thread has gone.
  const hasChanged = useRef(false);
  useEffect(
    () => () => {
      if (hasChanged.current) setTimeout(() => reportLateWrite(null));
    },
    [],
  );

  const [tokenAtMount] = useState(refreshToken);
  useEffect(() => {
    if (refreshToken && refreshToken !== tokenAtMount) void retry();
  }, [refreshToken, tokenAtMount, retry]);

  if (newComment && !takenIds.includes(newComment.id)) {
    const { id, parentCommentId } = newComment;
    setTakenIds([...takenIds, id]);
    setPosted(newComment);
    setRevealRequest({ rowId: parentCommentId ?? id, commentId: id });
  }
  const takeIn = useEffectEvent((comment: Comment) => {
    // Behind an error the comment would stay unseen, and a load that is still running may hang and fail, too.
    if (list.result.kind !== 'success') void retry();
    update((thread) => addPosted(thread, comment, list));
    hasChanged.current = true;
  });
  useEffect(() => {
    if (posted) takeIn(posted);
  }, [posted]);

  const like = ({ id, likedByMe, likeCount }: Comment, show: (mark: Mark) => void) =>
    pressLike(
      id,
      { isOn: likedByMe, count: likeCount },
      { show, send: (wish) => toggleCommentLike(id, wish.isOn ? 'like' : 'unlike').then(() => wish) },
    );

  const deletion = useCommand(
    async (id: Id) => {
      const answer = await followThrough(deleteIfThere(id), t('errors.deleteFailed'));
      const { setCounts, noteDeletedComment } = useEngagementOverridesStore.getState();
      if (answer && target.kind === 'content') setCounts(target.id, answer.engagement);
      noteDeletedComment(id);
      hasChanged.current = true;
      update((thread) => removeDeleted(thread, id, answer));
      setRecounted(answer?.parentComment ?? null);
      setPosted((comment) => (comment?.id === id ? null : comment));
      // Without an answer the counts are still those from before.
      if (!answer) void reload();
    },
    { key: (id) => id },
  );

  const { pinnedComment, totalCount, focus } = headOf(list);
  const explainRefusal = (error: unknown) => {
    if (!isLeft())
      showAlert(t('actions.delete'), failureText(error, t('states.error')), [{ text: common('buttons.ok') }]);
    return false;
  };

  return {
    list,
    pinnedComment,
    totalCount,
    revealRequest,
    /** For the rows and the reply lists: all of them render when this changes, so it holds nothing of the list. */
    actions: {
      /** The way to a focused reply may lead through lists that otherwise wait for a tap. */
      focusedRootId: focus?.isReply ? focus.rootCommentId : null,
      postedReply: posted?.parentCommentId ? posted : null,
      /** The parent of a deleted reply; when it is a reply itself, another list holds it. */
      recounted,
      deletingCommentIds: deletion.running,
      canDelete: (comment: Comment) => isWrittenBy(comment, identity),
      /** Likes a reply, which its own list shows. */
      like,
      likeRoot: (comment: Comment) =>
        like(comment, (mark) =>
          update((thread) => changeComment(thread, comment.id, (row) => withLike(row, mark))),
        ),
      /** Answers whether the comment is gone. */
      remove: async (id: Id) => isAuthenticated && deletion(id).then(({ ran }) => ran, explainRefusal),
      async loadRepliesPage(parentCommentId: Id, cursor: string | null) {
        const { data, meta } = await fetchPage(cursor, parentCommentId);
        return listPage(data, meta);
      },
    },
  };
}
