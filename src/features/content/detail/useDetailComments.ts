/*
 * Joins the comment thread of one content with requests to focus its composer. A posted comment
 * raises the content's counts and is reported to analytics. The page spreads the result into its
 * view and calls `focusComposer` when the reader wants to write.
 */
import { useState } from 'react';
import { trackContentInteraction, type ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { ContentDetail } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { bumpCommentCount } from '@/features/comments/shared/bumpCommentCount';
import type { ComposerFocusRequest, ComposerMode } from '@/features/comments/shared/commentTypes';
import { useThreadAndComposer } from '@/features/comments/shared/useThreadAndComposer';

interface DetailCommentsOptions {
  content: ContentDetail;
  context: ContentAnalyticsContext;
  focusCommentId?: Id;
  /** How a link wants the composer to open. */
  firstFocus: ComposerMode | null;
  showToast: (message: string) => void;
}

/** The thread of the detail page and its composer, which the page can give the focus. */
export function useDetailComments(options: DetailCommentsOptions) {
  const { content, context, focusCommentId, firstFocus, showToast } = options;
  // Starts at nonce 1 if a link asks for the composer, otherwise at null, which is no request.
  const [focusRequest, setFocusRequest] = useState<ComposerFocusRequest | null>(
    firstFocus && { nonce: 1, mode: firstFocus },
  );
  const comments = useThreadAndComposer({
    source: 'content',
    contentId: content.id,
    focusCommentId,
    showToast,
    onPosted(body) {
      // The body goes along with the counts the record had at that time, as the bump starts from
      // them.
      bumpCommentCount(content.id, body, content.engagement.commentCount, content.engagement.mentionCount);
      trackContentInteraction(context, 'comment');
    },
  });

  return {
    ...comments,
    focusRequest,
    // The nonce rises with each call, so that asking again for the same mode still differs from
    // the last request. After a link's 1 comes 2, and without a link the first is 1.
    focusComposer: () => setFocusRequest((last) => ({ nonce: (last?.nonce ?? 0) + 1, mode: 'comment' })),
  };
}
