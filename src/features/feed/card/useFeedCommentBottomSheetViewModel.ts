/*
 * Keeps the open state of a card's comment sheet and builds the props that the sheet takes.
 * `openComments` stores the post's id, `visible` compares it with the id of the card at hand, and
 * closing clears it.
 */
import { useState } from 'react';
import type { Id } from '@/core/records/shared';
import type { CommentBottomSheetProps } from '@/features/comments/shared/CommentBottomSheet';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { analyticsContextOf, type PlacedItem } from './feedCard';

export function useFeedCommentBottomSheetViewModel(card: PlacedItem) {
  const { id, engagement } = card.item;
  const openProfile = useOpenProfile();
  // By id: when the list hands this card on to another post, the sheet closes instead of following it.
  const [openedId, setOpenedId] = useState<Id | null>(null);

  const commentBottomSheetProps: CommentBottomSheetProps = {
    source: 'content',
    visible: openedId === id,
    contentId: id,
    analyticsContext: analyticsContextOf(card),
    baselineCommentCount: engagement.commentCount,
    baselineMentionCount: engagement.mentionCount,
    onClose: () => setOpenedId(null),
    // Only users and agents have a profile to open; a press on another kind of mention does
    // nothing.
    onMentionPress(mention) {
      if (mention.type === 'user' || mention.type === 'agent') openProfile(mention.type, mention.id);
    },
  };
  return { commentBottomSheetProps, openComments: () => setOpenedId(id) };
}
