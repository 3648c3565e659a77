import { CommentBottomSheet } from '@/features/comments/shared/CommentBottomSheet';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { analyticsContextOf, type PlacedItem } from './feedCard';

interface FeedCommentSheetProps {
  card: PlacedItem;
  onClose: () => void;
}

/** The comments of a card. The list draws it: a card is handed on to another post when new ones arrive. */
export function FeedCommentSheet({ card, onClose }: FeedCommentSheetProps) {
  const { id, engagement } = card.item;
  const openProfile = useOpenProfile();
  return (
    <CommentBottomSheet
      visible
      source="content"
      contentId={id}
      analyticsContext={analyticsContextOf(card)}
      baselineCommentCount={engagement.commentCount}
      baselineMentionCount={engagement.mentionCount}
      onClose={onClose}
      onMentionPress={(mention) => {
        if (mention.type === 'user' || mention.type === 'agent') openProfile(mention.type, mention.id);
      }}
    />
  );
}
