import { Pressable, StyleSheet, View } from 'react-native';
import type { MentionRef } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { Avatar } from '@/ui/people/Avatar';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { CommentActionLine, type CommentActionLineProps } from '../rows/CommentActionLine';
import { authorName, avatarProfile, quoteOf } from '../rows/commentAuthors';
import { AVATAR_SIZE } from '../rows/commentLook';
import { CommentNameLine } from '../rows/CommentNameLine';
import { CommentQuote } from '../rows/CommentQuote';
import { MentionText } from '../rows/MentionText';

export interface CommentItemProps extends CommentActionLineProps {
  /** Called instead of opening the profile. Ignored in a read-only row. */
  onMentionPress?: (mention: MentionRef) => void;
  /** A row without actions, as in a preview. */
  readOnly?: boolean;
}

/** One comment, without margins. */
export function CommentItem({ onMentionPress, readOnly = false, ...actions }: CommentItemProps) {
  const { comment, testIDPrefix } = actions;
  const { t } = useTranslation('engagement');
  const openProfile = useOpenProfile();
  const name = authorName(comment);
  const profile = avatarProfile(comment);
  const quote = quoteOf(comment);
  const avatar = <Avatar url={comment.authorAvatarUrl} name={name} size={AVATAR_SIZE} radius={Radius.tag} />;

  return (
    <View style={styles.row} testID={testIDPrefix}>
      {profile ? (
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={t('bar.viewProfile', { name })}
          onPress={() => openProfile(profile.type, profile.id)}
        >
          {avatar}
        </Pressable>
      ) : (
        avatar
      )}
      <View style={styles.words}>
        <CommentNameLine comment={comment} readOnly={readOnly} />
        {quote ? <CommentQuote quote={quote} /> : null}
        <MentionText
          text={comment.body}
          mentions={comment.mentions}
          onMentionPress={readOnly ? undefined : onMentionPress}
          mentionStyle={styles.mention}
        />
        {readOnly ? null : <CommentActionLine {...actions} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: Spacing.sm },
  words: { flex: 1, gap: Spacing.xs },
  mention: { color: Colors.brandDark },
});
