import { useRef, useState } from 'react';
import { ErrorCode, failureText, isApiException } from '@/core/api/request/errors';
import { postComment } from '@/core/api/social';
import { once } from '@/core/commands/commands';
import type { Comment, MentionRef } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import { engagementChanges } from '@/core/stores/engagementOverridesStore';
import { useTranslation } from '@/i18n/i18n';
import { commentTargetOf, type CommentReplyTarget, type CommentSource } from './commentTypes';

interface Options {
  source: CommentSource;
  contentId: Id;
  focusCommentId?: Id;
  initialReplyTarget?: CommentReplyTarget;
  /** Called once for each posted comment, to count it, even if its screen has been unmounted by then. */
  onPosted: (body: string) => void;
  showToast: (message: string) => void;
}

/** Connects a composer with the thread above it, and posts what the user writes. */
export function useThreadAndComposer(options: Options) {
  const { source, contentId, focusCommentId, initialReplyTarget, onPosted, showToast } = options;
  const { t } = useTranslation('comments');
  const { kind } = commentTargetOf(source, contentId);
  const [newComment, setNewComment] = useState<Comment | null>(null);
  const [replyTarget, setReplyTarget] = useState(initialReplyTarget ?? null);
  const [refreshToken, setRefreshToken] = useState(0);
  const [hiddenReplyId, setHiddenReplyId] = useState<Id>();
  const loaded = useRef(new Map<Id, Comment>());
  const reloadThread = () => setRefreshToken((token) => token + 1);

  /** Joins a running request with the same text, such as one from a sheet that was closed and reopened. */
  function post(
    body: string,
    parentCommentId: Id | undefined,
    mentions: MentionRef[],
    isRetry: boolean,
  ): Promise<Comment> {
    const epoch = currentSessionEpoch();
    const target = kind === 'moment' ? { momentId: contentId } : { contentId };
    const shown = [...loaded.current.values()];
    return once(JSON.stringify(['comment', epoch, target, parentCommentId, body]), async () => {
      const request = postComment(target, body, parentCommentId, mentions, shown, isRetry);
      const comment = await engagementChanges.whileSaving(contentId, request);
      if (epoch === currentSessionEpoch()) onPosted(body);
      return comment;
    });
  }

  async function send(...comment: Parameters<typeof post>): Promise<boolean> {
    const [, parentCommentId] = comment;
    try {
      const posted = await post(...comment);
      // After a lost response the comment is read back from the server, and the thread may have loaded it by then.
      if (!loaded.current.has(posted.id)) setNewComment(posted);
      // Without the reply's parent, as on a retry after reopening, the thread reloads around the reply.
      if (parentCommentId && !loaded.current.has(parentCommentId)) setHiddenReplyId(posted.id);
      // The user may answer it next, and no page has brought it.
      loaded.current.set(posted.id, posted);
      return true;
    } catch (error) {
      if (parentCommentId && isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) {
        showToast(t('errors.parentCommentGone'));
        // By now the user may be answering another comment.
        setReplyTarget((latest) => (latest?.commentId === parentCommentId ? null : latest));
        reloadThread();
      } else showToast(failureText(error, t('common:states.error')));
      return false;
    }
  }

  return {
    reloadThread,
    threadProps: {
      source,
      contentId,
      focusCommentId: hiddenReplyId ?? focusCommentId,
      newComment,
      refreshToken,
      onReply: setReplyTarget,
      onLoaded(comments: readonly Comment[]) {
        for (const comment of comments) loaded.current.set(comment.id, comment);
      },
    },
    composerProps: {
      targetType: kind,
      targetId: contentId,
      replyTarget,
      onSend: send,
      onCancelReply: () => setReplyTarget(null),
      onRestoreReply: setReplyTarget,
    },
  };
}
