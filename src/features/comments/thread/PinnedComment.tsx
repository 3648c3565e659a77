/*
 * Shows the pinned comment as a thread row beside a coloured bar, under a label with its author's
 * name. `mapApiToPage` keeps pinned comments out of the ordinary rows, so this block doesn't
 * repeat one. Likes go through `likeRoot`, which changes the thread head's copy when the id is
 * that of the pinned comment.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Comment } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, Spacing } from '@/ui/tokens';
import { authorName } from '../rows/commentAuthors';
import { commentLook } from '../rows/commentLook';
import { ThreadRow, useThreadScope } from './ThreadRow';

export function PinnedComment({ comment }: { comment: Comment }) {
  const { t } = useTranslation('comments');
  const face = useTextFace();
  const { thread } = useThreadScope();
  return (
    <View style={styles.block}>
      <Text numberOfLines={1} style={[commentLook.small, face('500'), styles.label]}>
        {t('pinnedBy', { name: authorName(comment) })}
      </Text>
      <ThreadRow comment={comment} onLike={thread.likeRoot} onDelete={thread.remove} />
    </View>
  );
}

/**
 * Used in both margin and border: -(`sm` + 3) + 3 + `sm` comes to 0, so the content isn't shifted.
 */
const BAR_WIDTH = 3;

const styles = StyleSheet.create({
  // The bar stands in the margin, so that the avatar lines up with those below.
  block: {
    marginTop: Spacing.xs,
    marginLeft: -(Spacing.sm + BAR_WIDTH),
    paddingLeft: Spacing.sm,
    borderLeftWidth: BAR_WIDTH,
    borderLeftColor: Colors.brand,
  },
  label: { color: Colors.brand },
});
