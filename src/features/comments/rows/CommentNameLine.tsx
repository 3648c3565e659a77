/*
 * Draws who wrote a comment and, for a reply that shows no quote, whom it answers, each name with
 * its badge. The names and the profiles they lead to come from `commentAuthors`, so the rules for
 * agents and missing names stay in one place. `CompactBadge` is shared with the quote box.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { Comment } from '@/core/records/contents';
import type { Badge as BadgeKind } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { Badge } from '@/ui/badges/Badge';
import { ProfileLinkText } from '@/ui/people/ProfileLinkText';
import { compactFontScale, fontFamilyForLatin, quietInk, Spacing } from '@/ui/tokens';
import { answeredAuthor, authorName, authorProfile, type ProfileRef } from './commentAuthors';
import { commentLook } from './commentLook';
import { formatCommentMentionToken } from './mentionSegments';

/**
 * `readOnly` does two things: the names lose their links, and the comment's age appears at the end
 * of this line.
 */
export function CommentNameLine({ comment, readOnly }: { comment: Comment; readOnly: boolean }) {
  const { t } = useTranslation('comments');
  const { formatRelativeTime } = useFormats();
  // Null for a comment that answers nobody, and for one with a quote, since the quote already
  // names that author.
  const answered = answeredAuthor(comment);
  return (
    <View style={styles.line}>
      <View style={styles.names}>
        <View style={styles.named}>
          <Name text={authorName(comment)} profile={readOnly ? null : authorProfile(comment)} />
          <CompactBadge badge={comment.authorBadge} />
        </View>
        {answered ? (
          <View style={styles.named}>
            <Text style={[commentLook.small, styles.whole]}>{t('replyToInline')}</Text>
            <Name
              text={formatCommentMentionToken(answered.name)}
              profile={readOnly ? null : answered.profile}
            />
            <CompactBadge badge={comment.replyToAuthorBadge} />
          </View>
        ) : null}
      </View>
      {readOnly ? (
        <Text maxFontSizeMultiplier={compactFontScale} style={[commentLook.small, styles.whole]}>
          {formatRelativeTime(comment.createdAt)}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * The outer text sets the font and cuts the name to one line, with or without a link. A null
 * `profile` leaves plain text in the same colour, so nothing hints at a press that would do
 * nothing.
 */
function Name({ text, profile }: { text: string; profile: ProfileRef | null }) {
  return (
    <Text numberOfLines={1} style={styles.name}>
      {profile ? (
        <ProfileLinkText kind={profile.type} profileId={profile.id} label={text} style={styles.link} />
      ) : (
        text
      )}
    </Text>
  );
}

/**
 * Takes null and undefined, so callers can pass a record's badge field as it is.
 */
export const CompactBadge = ({ badge }: { badge: BadgeKind | null | undefined }) =>
  badge ? <Badge badge={badge} style={styles.badge} /> : null;

/**
 * A long name has to give way, not its neighbours: `named` is held to the width of the line,
 * `name` may shrink inside it, and `whole` keeps the "reply to" words and the time from being
 * squeezed.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: Spacing.sm },
  // Where both names don't fit, the second gets a line of its own.
  names: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.xs },
  named: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  name: {
    flexShrink: 1,
    fontSize: 13,
    lineHeight: 18,
    fontWeight: '500',
    fontFamily: fontFamilyForLatin('500'),
    color: quietInk,
  },
  link: { color: quietInk },
  badge: { alignSelf: 'center', paddingVertical: 1 },
  whole: { flexShrink: 0, lineHeight: 18 },
});
