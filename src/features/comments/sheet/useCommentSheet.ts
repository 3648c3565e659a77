/*
 * Runs one comment sheet: whether it is open, how it ends, and what a posted comment sets off. A
 * close by the user and a dismissal by the opener both turn `isOpen` off, while the screen is left
 * separately through `leave`. The unmount tells the opener if that hasn't happened yet, and
 * removes the registry record.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { trackContentInteraction } from '@/core/analytics/contentAnalytics';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { keyboard } from '@/platform/text/keyboard';
import { useToast } from '@/ui/useToast';
import { bumpCommentCount } from '../shared/bumpCommentCount';
import { useThreadAndComposer } from '../shared/useThreadAndComposer';
import { removeCommentSheet, type CommentSheetRecord } from './sheetRegistry';

export function useCommentSheet(sheetId: string, record: CommentSheetRecord) {
  const { toast, showToast } = useToast();
  const leave = useLeaveScreen();
  const [isClosedByUser, setIsClosedByUser] = useState(false);
  const isOpen = !isClosedByUser && !record.isDismissed;

  const hasToldOpener = useRef(false);
  const tellOpener = () => {
    if (hasToldOpener.current) return;
    // Set before the call, so that a close followed by the unmount reaches the opener only once.
    hasToldOpener.current = true;
    record.onClose();
  };

  // The system's back action removes the route without asking.
  const end = useEffectEvent(() => {
    tellOpener();
    removeCommentSheet(sheetId);
  });
  // The empty list ties this to the unmount, while the effect event still reads the latest record,
  // which `updateCommentSheet` may have replaced.
  useEffect(() => () => end(), []);

  useEffect(() => {
    if (!isOpen) keyboard.dismiss();
  }, [isOpen]);

  const { source, contentId, focusCommentId, initialReplyTarget } = record;
  const { threadProps, composerProps } = useThreadAndComposer({
    source,
    contentId,
    focusCommentId,
    initialReplyTarget,
    showToast,
    onPosted(body) {
      // A `share_moment` comment skips the count and the analytics, but still reaches
      // `onCommentPosted`.
      if (source !== 'share_moment') {
        bumpCommentCount(contentId, body, record.baselineCommentCount, record.baselineMentionCount);
        if (record.analyticsContext) trackContentInteraction(record.analyticsContext, 'comment');
      }
      record.onCommentPosted?.();
    },
  });

  return {
    isOpen,
    threadProps,
    composerProps,
    // The composer follows every change of the mode, and takes the focus for a reply by itself.
    focusRequest: record.openMode ? { nonce: 1, mode: record.openMode } : null,
    toast,
    close() {
      setIsClosedByUser(true);
      tellOpener();
    },
    /** Without sliding away, to make room for sign-in. */
    closeAtOnce() {
      // `isOpen` isn't turned off on this path, so the effect above wouldn't put the keyboard
      // away.
      keyboard.dismiss();
      tellOpener();
      leave();
    },
    leave: () => leave(),
  };
}
