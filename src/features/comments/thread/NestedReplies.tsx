/*
 * Renders the tree of replies under a comment by recursion: `ReplyList` draws each reply as a row
 * and then a `NestedReplies` for it, one level deeper, until a reply counts no answers. Each list
 * gets its own replies through `useReplies`, while the thread's shared actions come from the
 * context, without which `useThreadScope` throws.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { Spinner } from '@/ui/states/Spinner';
import { Colors, Spacing } from '@/ui/tokens';
import { CommentTextButton } from '../rows/CommentTextButton';
import { ThreadRow, useThreadScope } from './ThreadRow';
import { useReplies } from './useReplies';

/** The comments themselves are level 1. Deeper lists than this wait for a tap. */
const LAST_AUTOMATIC_LEVEL = 4;

interface NestedRepliesProps {
  parent: Comment;
  /**
   * Defaults to the parent's own id and is passed down unchanged, so that a list at any depth can
   * compare it with the focused root.
   */
  rootId?: Id;
  level?: number;
}

/** The replies under a comment, each with its own. */
export function NestedReplies({ parent, rootId = parent.id, level = 2 }: NestedRepliesProps) {
  return parent.replyCount > 0 ? (
    <ReplyList key={parent.id} parent={parent} rootId={rootId} level={level} />
  ) : null;
}

function ReplyList({ parent, rootId, level }: Required<NestedRepliesProps>) {
  const { t } = useTranslation('comments');
  const { thread } = useThreadScope();
  // Level 5 waits for a tap, unless the thread's focused reply lies under this root; then the
  // whole branch counts as automatic.
  const isAutomatic = level <= LAST_AUTOMATIC_LEVEL || rootId === thread.focusedRootId;
  const replies = useReplies(thread, parent.id, isAutomatic);
  const { result, items, hasMore, loadingMore, retry, loadMore } = replies.list;
  // With 5 replies counted and 2 held, 3 are left; a count that lags behind the rows gives 0, not
  // a negative number.
  const unseenCount = Math.max(0, parent.replyCount - items.length);

  const link = (label: string, onPress: () => void) => (
    <CommentTextButton label={label} color={Colors.brandDark} onPress={onPress} />
  );
  const renderWayOn = () => {
    const showMore = t('showMore', { count: unseenCount });
    if (!replies.isOpen) return link(showMore, replies.show);
    if (result.kind === 'loading' || loadingMore) return <Spinner size={16} color={Colors.brand} />;
    // With rows already on screen an error gets no message here; the `showMore` link stays if more
    // pages remain.
    if (result.kind === 'error' && items.length === 0) return link(t('states.error'), retry);
    return hasMore ? link(showMore, loadMore) : null;
  };
  const wayOn = renderWayOn();

  return (
    <View style={level <= LAST_AUTOMATIC_LEVEL && styles.indented}>
      {items.map((reply) => (
        <Fragment key={reply.id}>
          <ThreadRow comment={reply} onLike={replies.like} onDelete={replies.remove} />
          <NestedReplies parent={reply} rootId={rootId} level={level + 1} />
        </Fragment>
      ))}
      {wayOn || items.length > 0 ? (
        <View style={styles.links}>
          {wayOn}
          {items.length > 0 ? <CommentTextButton label={t('actions.hide')} onPress={replies.hide} /> : null}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  // Only the first levels: further in, a phone has no width left for the words.
  indented: { paddingLeft: 40 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.lg, paddingVertical: 6 },
});
