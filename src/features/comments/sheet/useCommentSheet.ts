import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { trackContentInteraction } from '@/core/analytics/contentAnalytics';
import { failureText } from '@/core/api/request/errors';
import { postComment } from '@/core/api/social';
import type { Comment, MentionRef } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { keyboard } from '@/platform/text/keyboard';
import { useToast } from '@/ui/useToast';
import { bumpCommentCount } from '../shared/bumpCommentCount';
import { removeCommentSheet, type CommentSheetRecord } from './sheetRegistry';

export function useCommentSheet(sheetId: string, record: CommentSheetRecord) {
  const { t } = useTranslation('common');
  const { toast, showToast } = useToast();
  const leave = useLeaveScreen();
  const [replyTarget, setReplyTarget] = useState(record.initialReplyTarget ?? null);
  const [postedComment, setPostedComment] = useState<Comment | null>(null);
  const [isClosedByUser, setIsClosedByUser] = useState(false);
  const isOpen = !isClosedByUser && !record.isDismissed;

  const hasToldOpener = useRef(false);
  const tellOpener = () => {
    if (hasToldOpener.current) return;
    hasToldOpener.current = true;
    record.onClose();
  };

  // The system's back action removes the route without asking.
  const end = useEffectEvent(() => {
    tellOpener();
    removeCommentSheet(sheetId);
  });
  useEffect(() => () => end(), []);

  useEffect(() => {
    if (!isOpen) keyboard.dismiss();
  }, [isOpen]);

  async function post(body: string, parentCommentId: Id | undefined, mentions: MentionRef[]) {
    const { source, contentId, analyticsContext } = record;
    const isMoment = source === 'share_moment';
    const target = isMoment ? { momentId: contentId } : { contentId };
    setPostedComment(await postComment(target, body, parentCommentId, mentions));
    if (!isMoment) {
      bumpCommentCount(contentId, body, record.baselineCommentCount, record.baselineMentionCount);
      if (analyticsContext) trackContentInteraction(analyticsContext, 'comment');
    }
    record.onCommentPosted?.();
  }

  return {
    isOpen,
    replyTarget,
    setReplyTarget,
    postedComment,
    // The composer follows every change of the mode, and takes the focus for a reply by itself.
    focusRequest: record.openMode ? { nonce: 1, mode: record.openMode } : null,
    toast,
    send: (...comment: Parameters<typeof post>) =>
      post(...comment).catch((error: unknown) => {
        showToast(failureText(error, t('states.error')));
        return false;
      }),
    close() {
      setIsClosedByUser(true);
      tellOpener();
    },
    /** Without sliding away, to make room for sign-in. */
    closeAtOnce() {
      keyboard.dismiss();
      tellOpener();
      leave();
    },
    leave: () => leave(),
  };
}
