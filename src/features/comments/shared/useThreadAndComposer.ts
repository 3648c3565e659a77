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
  /** Counts the comment; called once for each, also when its screen has been left by then. */
  onPosted: (body: string) => void;
  showToast: (message: string) => void;
}

/** Posts what the composer sends, and passes on what it and the thread above it have to know of each other. */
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

  /** Joins a press for the same words that are still on their way, as from a sheet that was closed and reopened. */
  function post(body: string, parentCommentId: Id | undefined, mentions: MentionRef[]): Promise<Comment> {
    const epoch = currentSessionEpoch();
    const target = kind === 'moment' ? { momentId: contentId } : { contentId };
    const shown = [...loaded.current.values()];
    return once(JSON.stringify(['comment', epoch, target, parentCommentId, body]), async () => {
      const request = postComment(target, body, parentCommentId, mentions, shown);
      const comment = await engagementChanges.whileSaving(contentId, request);
      if (epoch === currentSessionEpoch()) onPosted(body);
      return comment;
    });
  }

  async function send(...comment: Parameters<typeof post>): Promise<boolean> {
    const [, parentCommentId] = comment;
    try {
      const posted = await post(...comment);
      // After a lost answer it may be found on the server when the thread has loaded and counted it already.
      if (!loaded.current.has(posted.id)) setNewComment(posted);
      // The thread loads afresh around a reply whose parent it hasn't loaded, such as one that failed last time.
      if (parentCommentId && !loaded.current.has(parentCommentId)) setHiddenReplyId(posted.id);
      return true;
    } catch (error) {
      if (parentCommentId && isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) {
        showToast(t('errors.parentCommentGone'));
        setReplyTarget(null);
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
