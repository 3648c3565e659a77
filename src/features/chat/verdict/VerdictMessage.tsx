/*
 * Shows one verdict in the chat as a card, or as plain text when the message's data isn't a
 * record. That single check decides the role, the label, the tap and whether the preview is
 * mounted at all, so a message without data can't open an empty preview. A long press goes through
 * the menu anchor in both forms.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { isRecord } from '@/core/format/untyped';
import type { ChatMessage } from '@/core/records/chat';
import { keyboard } from '@/platform/text/keyboard';
import { spokenValue } from '@/ui/text/spokenValue';
import { ChatMessageItemTextView } from '../messages/ChatMessageItemTextView';
import {
  LONG_PRESS_MS,
  useMessageMenuAnchor,
  type OnLongPressMessage,
} from '../messages/useMessageMenuAnchor';
import { OracleVerdictCardView } from './OracleVerdictCardView';
import { VerdictCardModal } from './VerdictCardModal';

interface VerdictMessageProps {
  message: Extract<ChatMessage, { messageType: 'oracle_verdict_card' }>;
  onLongPressMessage?: OnLongPressMessage;
}

/** The Oracle's verdict without a bubble; a tap opens its preview. Without its data it is only its text. */
export function VerdictMessage({ message, onLongPressMessage }: VerdictMessageProps) {
  const { anchorRef, onLongPress } = useMessageMenuAnchor(message, onLongPressMessage);
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  // Only the shape is checked here. The fields inside may still be missing or of another type; the
  // card's texts deal with that one by one.
  const data = isRecord(message.data) ? message.data : null;
  const body = message.body ?? '';
  const openPreview = () => {
    // The keyboard goes first, so that it doesn't stay up over the card that is about to open.
    keyboard.dismiss();
    setIsPreviewOpen(true);
  };
  return (
    <>
      <Pressable
        ref={anchorRef}
        role={data ? 'button' : undefined}
        aria-label={data ? 'Open Oracle key preview' : undefined}
        accessibilityValue={spokenValue(data && body, data?.cardTitle, data?.deniedReason)}
        onPress={data ? openPreview : undefined}
        onLongPress={onLongPress}
        delayLongPress={LONG_PRESS_MS}
        style={styles.frame}
      >
        {data ? (
          <OracleVerdictCardView body={body} data={data} side="agent" />
        ) : (
          <ChatMessageItemTextView body={body} side="agent" />
        )}
      </Pressable>
      {data ? (
        <VerdictCardModal visible={isPreviewOpen} data={data} onClose={() => setIsPreviewOpen(false)} />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ frame: { maxWidth: '100%', userSelect: 'none' } });
