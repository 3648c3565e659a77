/*
 * Draws one message of a thread, with its time beneath if wanted. The side, the colours and the
 * squared corner all follow from fromSelf, while the list decides through showsTime which bubbles
 * carry a time.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { AgentChatThreadMessage } from '@/core/records/chat';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { messageTextOf } from './chatRules';

/** The agent's own messages stand on the right. */
export function MessageBubble({
  message,
  showsTime,
}: {
  message: AgentChatThreadMessage;
  showsTime: boolean;
}) {
  const text = useTextStyles();
  const { formatContextualTime } = useFormats();
  const { fromSelf, createdAt } = message;
  // An empty string means no time line, whether the list did not ask for one or the formatter
  // returned nothing.
  const time = showsTime ? formatContextualTime(createdAt) : '';
  return (
    <View testID="thread-message" style={[styles.row, fromSelf && styles.ownRow]}>
      <View style={[styles.bubble, fromSelf ? styles.own : styles.peers]}>
        <Text style={[text.body, fromSelf && styles.ownText]}>{messageTextOf(message)}</Text>
      </View>
      {time ? <Text style={[text.captionQuiet, styles.time]}>{time}</Text> : null}
    </View>
  );
}

/**
 * A bubble takes at most 78% of the row, about 281 points in a row of 360. The corner radius of 4
 * replaces the general 18 at the top corner on the sender's side.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', gap: Spacing.xs, paddingBottom: Spacing.sm },
  ownRow: { alignItems: 'flex-end' },
  bubble: { maxWidth: '78%', minHeight: 40, paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
  own: { borderTopRightRadius: 4, backgroundColor: Colors.chatBubbleUser },
  peers: { borderTopLeftRadius: 4, backgroundColor: inkBlackAlpha(0.07) },
  ownText: { color: Colors.chatTextOnDark },
  time: { paddingHorizontal: Spacing.xs, fontSize: 11 },
});
