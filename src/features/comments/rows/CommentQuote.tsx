/*
 * Draws the shaded box with the author and the first two lines of the comment being answered. A
 * deleted comment still gets its box, with set phrases in place of name and text and without a
 * badge.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Comment } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { CUT_TEXT_IS_SELECTABLE } from '@/platform/text/cutText';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { authorName } from './commentAuthors';
import { commentLook } from './commentLook';
import { CompactBadge } from './CommentNameLine';
import { formatCommentMentionToken } from './mentionSegments';

/** The comment that a reply answers. */
export function CommentQuote({ quote }: { quote: NonNullable<Comment['replyTo']> }) {
  // `deleted` is tested before the body, so text still present in a deleted record is not shown. A
  // body of spaces alone trims to nothing and gets the phrase for an empty quote.
  const { t } = useTranslation('comments');
  return (
    <View style={styles.quote}>
      <View style={styles.line}>
        <Text style={commentLook.small}>{t('replyToInline')}</Text>
        <Text numberOfLines={1} style={[commentLook.small, styles.source]}>
          {quote.deleted ? t('replyQuote.deleted') : formatCommentMentionToken(authorName(quote))}
        </Text>
        {quote.deleted ? null : <CompactBadge badge={quote.authorBadge} />}
      </View>
      <Text selectable={CUT_TEXT_IS_SELECTABLE} numberOfLines={2} style={commentLook.small}>
        {quote.deleted ? t('replyQuote.deletedBody') : quote.body?.trim() || t('replyQuote.empty')}
      </Text>
    </View>
  );
}

/**
 * `source` may shrink, so a long name is cut at the box's edge instead of running past it.
 */
const styles = StyleSheet.create({
  quote: {
    gap: 2,
    paddingHorizontal: Spacing.sm,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: inkBlackAlpha(0.05),
  },
  // Deep in a thread the name needs a line of its own.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Spacing.xs },
  source: { flexShrink: 1 },
});
