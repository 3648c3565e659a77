/*
 * Lays out a conversation in three columns: the picture with an optional status emoji, the name
 * above the preview, and the time above the unread count. The middle column takes the room that
 * the others leave. Its text styles and limits are exported, and `SummaryRow` builds its rows from
 * them, so a change to them shows in both kinds of row.
 */
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { Badge as BadgeKind } from '@/core/records/shared';
import { Badge } from '../badges/Badge';
import { formatUnreadCount, UnreadBadge } from '../badges/UnreadBadge';
import { Avatar } from '../people/Avatar';
import { spokenValue } from '../text/spokenValue';
import { Colors, quietInk, Typography } from '../tokens';
import {
  INBOX_ROW_AVATAR_SIZE,
  INBOX_ROW_GAP,
  INBOX_ROW_HEIGHT,
  INBOX_ROW_HORIZONTAL_PADDING,
  INBOX_ROW_ICON_COLUMN_SIZE,
} from './inboxRow';

interface ChatRowViewProps {
  avatarUrl?: string | null;
  /** Shown if there is no picture. */
  fallbackChar: string;
  name: string;
  badge?: BadgeKind | null;
  statusEmoji?: string | null;
  preview: string;
  timeText?: string | null;
  /**
   * Used twice: as the number in the badge and, formatted, at the start of what screen readers
   * hear.
   */
  unreadCount: number;
  onPress: () => void;
  /**
   * Takes the place of the name for screen readers; the count, preview and time are still read
   * after it.
   */
  accessibilityLabel?: string;
}

/** One conversation in a list. */
export function ChatRowView(props: ChatRowViewProps) {
  const { avatarUrl, fallbackChar, name, badge, statusEmoji, preview, timeText, unreadCount, onPress } =
    props;
  // The same cap as the texts have, so that the height worked out from it fits the name as drawn:
  // a font scale of 2 counts as 1.4. The title is then exactly one line high, and a badge that
  // wraps to a second line is hidden instead of pushing the preview down. At a scale of 1 or less
  // no height is set and nothing wraps.
  const scale = Math.min(useWindowDimensions().fontScale, rowText.maxFontSizeMultiplier);
  // With a large system font, the badge may not fit beside a long date: it then wraps and is clipped.
  const nameFirst = scale > 1 && [styles.clipped, { height: Typography.Title.lineHeight * scale }];
  // The label replaces the texts inside the row for screen readers, so whatever else they should
  // hear has to be put into the value.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={props.accessibilityLabel ?? name}
      accessibilityValue={spokenValue(formatUnreadCount(unreadCount), preview, timeText)}
      onPress={onPress}
      style={({ pressed }) => [rowStyles.row, pressed && rowStyles.pressed]}
    >
      <View style={rowStyles.iconColumn}>
        <Avatar url={avatarUrl} name={fallbackChar} size={INBOX_ROW_AVATAR_SIZE} />
        {statusEmoji ? (
          <View style={styles.status}>
            <Text allowFontScaling={false} style={styles.statusEmoji}>
              {statusEmoji}
            </Text>
          </View>
        ) : null}
      </View>
      <View style={rowStyles.content}>
        <View style={[styles.title, nameFirst]}>
          <Text {...rowText} style={rowStyles.name}>
            {name}
          </Text>
          {badge ? <Badge badge={badge} style={styles.badge} /> : null}
        </View>
        <Text {...rowText} style={rowStyles.preview}>
          {preview}
        </Text>
      </View>
      <View style={styles.meta}>
        {timeText ? (
          <Text numberOfLines={2} allowFontScaling={false} style={styles.time}>
            {timeText}
          </Text>
        ) : null}
        <UnreadBadge count={unreadCount} height={16} style={rowStyles.unread} />
      </View>
    </Pressable>
  );
}

/** Rows have a fixed height, so text follows the system's font size only as far as two lines fit. */
export const rowText = { numberOfLines: 1, maxFontSizeMultiplier: 1.4 };

/** Shared with the other kinds of rows in a conversation list. */
export const rowStyles = StyleSheet.create({
  row: {
    height: INBOX_ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: INBOX_ROW_GAP,
    paddingHorizontal: INBOX_ROW_HORIZONTAL_PADDING,
  },
  pressed: { opacity: 0.72 },
  iconColumn: { width: INBOX_ROW_ICON_COLUMN_SIZE, height: INBOX_ROW_ICON_COLUMN_SIZE },
  content: { flex: 1, gap: 4 },
  name: { ...Typography.Title, flexShrink: 1, color: Colors.text },
  preview: { ...Typography.Body, fontSize: 13, lineHeight: 18, color: quietInk },
  unread: { paddingHorizontal: 5 },
});

/**
 * The status bubble is placed absolutely over the picture's upper right corner, so it takes no
 * room and rows with and without it line up. Its emoji and the time ignore the system's font size,
 * as the bubble's height and the time's width are fixed. At the largest text size the preview
 * needs 18 × 1.4 = 25.2 points, which with the gap of 4 leaves 34.8 of the row's 64 for the name.
 */
const styles = StyleSheet.create({
  status: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 2,
    borderRadius: 8,
    backgroundColor: '#FFFFFF',
  },
  statusEmoji: { fontSize: 10, lineHeight: 14 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  clipped: { flexWrap: 'wrap', overflow: 'hidden' },
  badge: { alignSelf: 'center' },
  meta: { flexShrink: 0, alignItems: 'flex-end', gap: 6 },
  // Wraps a full date onto two lines, which leaves room for the name.
  time: { ...Typography.Caption, maxWidth: 114, color: quietInk, textAlign: 'right' },
});
