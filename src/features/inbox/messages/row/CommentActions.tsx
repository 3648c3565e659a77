/*
 * Draws the two pills under a comment message and hands their presses to the caller. Whether the
 * message has a comment id decides everything: it turns on the press handlers, the liked state and
 * the count. The like shown comes straight from `message`, so a press changes the heart only once
 * the caller passes in an updated message.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { MessageInboxItem } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { CommentIcon, HeartFilledIcon, HeartOutlineIcon } from '@/ui/icons/engagement';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

/**
 * Spread before an explicit `color`, so the filled heart can replace the ink with the like colour
 * and keep the size.
 */
const ICON = { size: 14, color: inkBlackAlpha(0.6) };

interface CommentActionsProps {
  message: MessageInboxItem;
  onReply: () => void;
  onToggleLike: () => void;
  rowTestID: string;
}

/** Reply and Like. Without a comment to act on they are plain labels, and a press is one on the row. */
export function CommentActions({ message, onReply, onToggleLike, rowTestID }: CommentActionsProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const hasComment = Boolean(message.commentId);
  const isLiked = hasComment && message.commentLikedByMe === true;
  // A missing comment or count ends up as 0, and 0 shows the word for Like in place of a number.
  // With 5 likes the pill shows 5.
  const likeCount = (hasComment && message.commentLikeCount) || 0;
  return (
    <View style={styles.actions}>
      <Pill
        label={t('engagement.reply')}
        onPress={hasComment ? onReply : undefined}
        testID={`${rowTestID}-reply`}
      >
        <CommentIcon {...ICON} />
        <Text style={text.captionQuiet}>{t('engagement.reply')}</Text>
      </Pill>
      <Pill
        label={t('engagement.like')}
        isSelected={isLiked}
        onPress={hasComment ? onToggleLike : undefined}
        testID={`${rowTestID}-like`}
      >
        {isLiked ? <HeartFilledIcon {...ICON} color={Colors.like} /> : <HeartOutlineIcon {...ICON} />}
        <Text style={[text.captionQuiet, isLiked && styles.liked]}>
          {likeCount > 0 ? likeCount : t('engagement.like')}
        </Text>
      </Pill>
    </View>
  );
}

interface PillProps {
  /**
   * Screen readers hear this instead of the children, so a pill that shows only a number still
   * says what it does.
   */
  label: string;
  isSelected?: boolean;
  onPress?: () => void;
  testID: string;
  children: ReactNode;
}

function Pill({ label, isSelected, onPress, testID, children }: PillProps) {
  // The plain form carries no role, label or test id, so a lookup by the `-reply` or `-like` id
  // finds nothing on a message without a comment.
  if (!onPress) return <View style={styles.pill}>{children}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      {...selectedState(isSelected)}
      hitSlop={Spacing.xs}
      onPress={onPress}
      style={styles.pill}
      testID={testID}
    >
      {children}
    </Pressable>
  );
}

/**
 * `minHeight` lets a pill grow with larger system text, and `flexWrap` moves the second pill down
 * where both don't fit.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.sm },
  pill: {
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  liked: { color: Colors.like },
});
