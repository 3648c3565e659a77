/*
 * Draws the line under a comment: its age, the words for replying and deleting, and at the right
 * the report flag and the heart. It changes nothing itself but passes each press to a callback,
 * except for reporting, which `ReportFlag` handles from question to toast. The heart and its count
 * are read from `comment`, so a like becomes visible only when the parent passes a changed record.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { HeartFilledIcon, HeartOutlineIcon } from '@/ui/icons/engagement';
import { useAgentSpectatorMode } from '@/ui/spectatorMode';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import type { CommentReplyTarget } from '../shared/commentTypes';
import { isWrittenBy, replyTargetOf } from './commentAuthors';
import { commentLook } from './commentLook';
import { CommentTextButton } from './CommentTextButton';
import { ReportFlag } from './ReportFlag';

export interface CommentActionLineProps {
  comment: Comment;
  onReply?: (target: CommentReplyTarget) => void;
  onLike?: (commentId: Id) => void;
  onDelete?: (commentId: Id) => void;
  /**
   * The parent's decision alone: it isn't derived from `isOwn`, which only governs the report
   * flag.
   */
  canDelete?: boolean;
  /**
   * Disables "Delete" while it stays in place, so a second press can't call `onDelete` again
   * during the first.
   */
  deletePending?: boolean;
  /** Shows a toast in the list around the row. */
  onToast?: (message: string) => void;
  testIDPrefix?: string;
}

/**
 * Spectator mode disables replying and liking here. Deleting depends on `canDelete` and
 * `deletePending` instead, and the flag gets no word of the mode.
 */
export function CommentActionLine(props: CommentActionLineProps) {
  const { comment, onReply, onLike, onDelete, canDelete, deletePending, onToast, testIDPrefix } = props;
  // A count of 0 is neither drawn nor read out. Above that the plain number appears, so 1200 stays
  // "1200".
  const { id, likedByMe, likeCount } = comment;
  const { t } = useTranslation('comments');
  const { formatRelativeTime } = useFormats();
  const isSpectator = useAgentSpectatorMode();
  // Without a profile the viewer's id is undefined and this is false, so a guest gets the report
  // flag on every comment. The same goes for agents' comments, even where the user id matches.
  const isOwn = useUserProfileStore(({ profile }) => isWrittenBy(comment, profile?.id));
  const Heart = likedByMe ? HeartFilledIcon : HeartOutlineIcon;
  // The prefix "row" gives "row-like". Without a prefix the value stays undefined, and the buttons
  // carry no test id.
  const testID = (action: string) => testIDPrefix && `${testIDPrefix}-${action}`;

  return (
    <View style={styles.line}>
      <Text style={commentLook.small}>{formatRelativeTime(comment.createdAt)}</Text>
      <CommentTextButton
        label={t('actions.reply')}
        disabled={isSpectator}
        onPress={() => onReply?.(replyTargetOf(comment))}
        testID={testID('reply')}
      />
      {canDelete ? (
        <CommentTextButton
          label={t('actions.delete')}
          disabled={deletePending}
          onPress={() => onDelete?.(id)}
          testID={testID('delete')}
        />
      ) : null}
      <View style={styles.marks}>
        {/* The key keeps a recycled row from showing the report of the comment before. */}
        {isOwn ? null : <ReportFlag key={id} commentId={id} onToast={onToast} testID={testID('report')} />}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('actions.like')}
          accessibilityValue={likeCount > 0 ? { text: String(likeCount) } : undefined}
          {...selectedState(likedByMe)}
          disabled={isSpectator}
          hitSlop={{ top: 12, bottom: 12, left: 8, right: 16 }}
          onPress={() => onLike?.(id)}
          testID={testID('like')}
          style={styles.like}
        >
          <Heart size={15} color={likedByMe ? Colors.like : inkBlackAlpha(0.6)} />
          {likeCount > 0 ? (
            <Text style={[commentLook.small, likedByMe && styles.liked]}>{likeCount}</Text>
          ) : null}
        </Pressable>
      </View>
    </View>
  );
}

/**
 * `marginLeft: 'auto'` takes up the free width, which holds the flag and the heart at the right
 * edge even after they have wrapped to a second line.
 */
const styles = StyleSheet.create({
  // Replies deep in a thread have little width left.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: Spacing.md,
    rowGap: Spacing.xs,
  },
  marks: { flexDirection: 'row', alignItems: 'center', gap: Spacing.lg, marginLeft: 'auto' },
  like: { flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  liked: { color: Colors.like },
});
