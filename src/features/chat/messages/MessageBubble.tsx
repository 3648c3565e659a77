/*
 * Frames the content of a message and handles the presses on it. A tap follows the target that
 * tapTargetOf finds in the message, and a long press goes to the handler from
 * useMessageMenuAnchor, whose ref is attached to the frame. The reaction hangs out below the
 * frame, so whoever places a bubble with one must keep REACTION_OVERHANG free beneath it.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { prefetchPictures } from '@/core/media/prefetchPictures';
import type { ChatMessage } from '@/core/records/chat';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { settings } from '@/platform/settings';
import { cardShadow, Colors, InkBlack, Radius, Spacing } from '@/ui/tokens';
import { ChatInputQuoteContentView } from './ChatInputQuoteContentView';
import { MessageBody } from './MessageBody';
import { tapTargetOf, transferAmountOf, type Side } from './messageContent';
import { AGENT_FRAME, SIDE_COLORS } from './sideColors';
import { LONG_PRESS_MS, useMessageMenuAnchor, type OnLongPressMessage } from './useMessageMenuAnchor';

/** So far a reaction hangs out of its bubble. */
export const REACTION_OVERHANG = 12;

interface MessageBubbleProps {
  message: ChatMessage;
  side: Side;
  /** The content stands right on the background. */
  isUnfilled?: boolean;
  reaction?: string;
  onLongPressMessage?: OnLongPressMessage;
}

export function MessageBubble({
  message,
  side,
  isUnfilled,
  reaction,
  onLongPressMessage,
}: MessageBubbleProps) {
  const router = useRouter();
  const { anchorRef, onLongPress } = useMessageMenuAnchor(message, onLongPressMessage);
  // Null for a message that leads nowhere: the frame then has no button role, and a tap passes
  // undefined to openDeeplink.
  const target = tapTargetOf(message, settings.mediaOrigin);
  // A valid transfer draws its own card, so the padding, fill and quote are left out. A malformed
  // one gives null here and keeps the normal bubble around its text.
  const isBare = transferAmountOf(message) !== null;

  const open = () => {
    // Started before the page opens and not awaited, so the navigation doesn't wait for the
    // picture. tapTargetOf names one for images only.
    if (target?.picture) void prefetchPictures([target.picture]);
    // A second tap finds the page open already.
    openDeeplink(target?.link, { push: (path) => router.navigate(path) });
  };

  return (
    <Pressable
      ref={anchorRef}
      // Screen readers would not reach the play button within.
      accessible={message.messageType !== 'voice'}
      role={target ? 'button' : undefined}
      onPress={open}
      onLongPress={onLongPress}
      delayLongPress={LONG_PRESS_MS}
      style={[styles.frame, !isBare && styles.padded, !isBare && !isUnfilled && styles[side]]}
    >
      {message.replyTo && !isBare ? (
        <View style={[styles.quote, { borderBottomColor: SIDE_COLORS[side].line }]}>
          <ChatInputQuoteContentView source={message.replyTo} variant="inline" side={side} />
        </View>
      ) : null}
      <MessageBody message={message} side={side} onLongPress={onLongPress} />
      {reaction ? (
        <View style={styles.reaction}>
          <Text allowFontScaling={false} style={styles.emoji}>
            {reaction}
          </Text>
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * The entries user and agent are looked up as styles[side], so their names must match the values
 * of Side.
 */
const styles = StyleSheet.create({
  // In a browser a long press would select words.
  frame: { flexShrink: 1, maxWidth: '100%', userSelect: 'none' },
  padded: { paddingHorizontal: Spacing.md, paddingVertical: 10 },
  user: { borderRadius: 18, borderTopRightRadius: 0, backgroundColor: Colors.chatBubbleUser },
  agent: AGENT_FRAME,
  quote: { marginBottom: 6, paddingBottom: 6, borderBottomWidth: StyleSheet.hairlineWidth },
  reaction: {
    ...cardShadow,
    position: 'absolute',
    left: Spacing.md,
    bottom: -REACTION_OVERHANG,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: '#FFFFFF',
    pointerEvents: 'none',
  },
  emoji: { fontSize: 12, lineHeight: 16, color: InkBlack },
});
