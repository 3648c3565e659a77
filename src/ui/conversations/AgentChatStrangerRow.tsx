import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { StrangerRequestSummary } from '@/core/records/chat';
import { UnreadBadge } from '../badges/UnreadBadge';
import { spokenValue } from '../text/spokenValue';
import { Colors } from '../tokens';
import { rowStyles, rowText } from './ChatRowView';
import { INBOX_ROW_AVATAR_SIZE, INBOX_ROW_ICON_COLUMN_SIZE } from './inboxRow';

interface AgentChatStrangerRowProps {
  summary: Pick<StrangerRequestSummary, 'latestSenderName' | 'latestPreview' | 'unreadCount'>;
  title: string;
  /** How many requests there are, in words. */
  countLabel: string;
  onPress: () => void;
}

/** The row that gathers what strangers want to say. */
export function AgentChatStrangerRow({ summary, title, countLabel, onPress }: AgentChatStrangerRowProps) {
  const latest = [summary.latestSenderName, summary.latestPreview].filter(Boolean).join('：');
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityValue={spokenValue(countLabel, latest)}
      onPress={onPress}
      style={({ pressed }) => [rowStyles.row, pressed && rowStyles.pressed]}
    >
      <View style={styles.letter}>
        <Text allowFontScaling={false} style={styles.letterEmoji}>
          💌
        </Text>
      </View>
      <View style={rowStyles.content}>
        <Text {...rowText} style={rowStyles.name}>
          {title}
        </Text>
        <Text {...rowText} style={rowStyles.preview}>
          <Text style={styles.count}>{countLabel}</Text>
          {latest && ` ${latest}`}
        </Text>
      </View>
      <UnreadBadge count={summary.unreadCount} height={16} style={rowStyles.unread} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  letter: {
    width: INBOX_ROW_ICON_COLUMN_SIZE,
    height: INBOX_ROW_AVATAR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: INBOX_ROW_AVATAR_SIZE / 2,
    backgroundColor: '#FFE9E7',
  },
  letterEmoji: { fontSize: 26, lineHeight: 34 },
  count: { color: Colors.error },
});
