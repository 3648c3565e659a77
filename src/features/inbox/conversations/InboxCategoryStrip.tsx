/*
 * Draws a row of three tappable shortcuts, each a tinted box with an icon, an unread badge on its
 * corner and a caption below. One constant table drives the row, and each entry ties the category
 * reported on a tap to the field its unread count is read from. The component keeps no state of
 * its own: counts come in through props, and a tap goes straight back to the caller.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import type { InboxCategory, InboxUnreadSummary } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { formatUnreadCount, UnreadBadge } from '@/ui/badges/UnreadBadge';
import { rowStyles } from '@/ui/conversations/ChatRowView';
import {
  INBOX_COMMENTS_MENTIONS_ICON_SVG,
  INBOX_LIKES_SAVES_ICON_SVG,
  INBOX_NEW_FOLLOWERS_ICON_SVG,
} from '@/ui/icons/inboxIcons';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, pageHorizontalPadding, Spacing } from '@/ui/tokens';

/**
 * `category` and `count` are spelled differently because they serve different ends: the first is
 * handed to `onPress` and ends the translation key, the second indexes the unread summary. `as
 * const` keeps them literal types; as a plain string, `count` could not index the summary in a
 * typed way.
 */
const SHORTCUTS = [
  {
    category: 'likes_saves',
    count: 'likesSaves',
    icon: { xml: INBOX_LIKES_SAVES_ICON_SVG, width: 23, height: 21 },
    tint: '#FFE2E2',
  },
  {
    category: 'new_followers',
    count: 'newFollowers',
    icon: { xml: INBOX_NEW_FOLLOWERS_ICON_SVG, width: 22, height: 22 },
    tint: '#F5E4D2',
  },
  {
    category: 'comments_mentions',
    count: 'commentsMentions',
    icon: { xml: INBOX_COMMENTS_MENTIONS_ICON_SVG, width: 30, height: 30 },
    tint: '#CCF0E1',
  },
] as const;

interface InboxCategoryStripProps {
  /**
   * While this is undefined the shortcuts still draw and can be pressed, with 0 as each count.
   */
  counts: InboxUnreadSummary['messageInboxUnreadSummary'] | undefined;
  onPress: (category: InboxCategory) => void;
}

export function InboxCategoryStrip({ counts, onPress }: InboxCategoryStripProps) {
  const { t } = useTranslation('inbox');
  const text = useTextStyles();
  return (
    <View style={styles.strip}>
      {SHORTCUTS.map(({ category, count, icon, tint }) => (
        <Pressable
          key={category}
          accessibilityRole="button"
          accessibilityLabel={t(`categories.${category}`)}
          accessibilityValue={spokenValue(formatUnreadCount(counts?.[count] ?? 0))}
          onPress={() => onPress(category)}
          style={({ pressed }) => [styles.shortcut, pressed && rowStyles.pressed]}
        >
          <View style={[styles.box, { backgroundColor: tint }]}>
            <SvgXml {...icon} />
            <UnreadBadge count={counts?.[count] ?? 0} height={16} style={[rowStyles.unread, styles.unread]} />
          </View>
          <Text numberOfLines={2} allowFontScaling={false} style={[text.caption, styles.label]}>
            {t(`categories.${category}`)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The label is 100 wide in a centred column of 82, so it reaches 9 points past either side. The
 * badge is positioned absolutely, 6 points beyond the box's top right corner, so a count never
 * moves the icon.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingHorizontal: pageHorizontalPadding,
    paddingTop: Spacing.sm,
    paddingBottom: Spacing.lg,
  },
  shortcut: { width: 82, alignItems: 'center', gap: Spacing.sm },
  box: {
    ...cardShadow,
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
  },
  unread: { position: 'absolute', top: -6, right: -6 },
  // "Comments & @" is a little wider than a shortcut and would leave its last sign alone on a line.
  label: { width: 100, maxWidth: 100, textAlign: 'center' },
});
