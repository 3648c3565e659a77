import { useState } from 'react';
import { trackContentInteraction, type ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { ErrorCode, failureText, isApiException } from '@/core/api/request/errors';
import { postComment } from '@/core/api/social';
import type { Comment, ContentDetail, MentionRef } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { bumpCommentCount } from '@/features/comments/shared/bumpCommentCount';
import type {
  CommentReplyTarget,
  ComposerFocusRequest,
  ComposerMode,
} from '@/features/comments/shared/commentTypes';
import { useTranslation } from '@/i18n/i18n';

interface DetailCommentsOptions {
  content: ContentDetail;
  context: ContentAnalyticsContext;
  /** How a link wants the composer to open. */
  firstFocus: ComposerMode | null;
  showToast: (message: string) => void;
}

/** What passes between the thread of the detail page and its composer. */
export function useDetailComments({ content, context, firstFocus, showToast }: DetailCommentsOptions) {
  const { t } = useTranslation('comments');
  const [replyTarget, setReplyTarget] = useState<CommentReplyTarget | null>(null);
  const [newComment, setNewComment] = useState<Comment | null>(null);
  const [refreshToken, setRefreshToken] = useState(0);
  const [focusRequest, setFocusRequest] = useState<ComposerFocusRequest | null>(
    firstFocus && { nonce: 1, mode: firstFocus },
  );
  const reloadThread = () => setRefreshToken((token) => token + 1);

  function send(body: string, parentCommentId: Id | undefined, mentions: MentionRef[]): Promise<boolean> {
    return postComment({ contentId: content.id }, body, parentCommentId, mentions).then(
      (comment) => {
        setNewComment(comment);
        bumpCommentCount(content.id, body, content.engagement.commentCount, content.engagement.mentionCount);
        trackContentInteraction(context, 'comment');
        return true;
      },
      (error: unknown) => {
        if (parentCommentId && isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) {
          showToast(t('errors.parentCommentGone'));
          setReplyTarget(null);
          reloadThread();
        } else showToast(failureText(error, t('common:states.error')));
        return false;
      },
    );
  }

  return {
    replyTarget,
    setReplyTarget,
    newComment,
    refreshToken,
    reloadThread,
    focusRequest,
    focusComposer: () => setFocusRequest((last) => ({ nonce: (last?.nonce ?? 0) + 1, mode: 'comment' })),
    send,
  };
}
