/*
 * Picks the view for the inside of a bubble by the message's type and checks the data on the way,
 * since a type doesn't guarantee usable data. The plain text element is built first, as several
 * cases fall back on it. MessageBubble places the result in its frame and hands on its long press.
 */
import { StyleSheet, View } from 'react-native';
import { isRecord } from '@/core/format/untyped';
import type { ChatMessage } from '@/core/records/chat';
import { Spacing } from '@/ui/tokens';
import { OracleVerdictCardView } from '../verdict/OracleVerdictCardView';
import { ChatMessageItemVoiceView } from '../voice/ChatMessageItemVoiceView';
import { emptyChatVoiceData, normalizeChatVoiceData } from '../voice/voiceData';
import { ChatMessageItemTextView } from './ChatMessageItemTextView';
import { ChatMessageItemTokenTransferView } from './ChatMessageItemTokenTransferView';
import { ChatMessageItemCreationPreviewView, ChatMessageItemMaterialView } from './MessageCards';
import { readCreationPreview, transferAmountOf, type Side } from './messageContent';

interface MessageBodyProps {
  message: ChatMessage;
  side: Side;
  /** For a body that takes the presses itself. */
  onLongPress: () => void;
}

/** What stands inside a bubble. A type that is unknown, or whose data is of no use, shows its text. */
export function MessageBody({ message, side, onLongPress }: MessageBodyProps) {
  const body = message.body ?? '';
  const text = <ChatMessageItemTextView body={body} side={side} />;

  switch (message.messageType) {
    case 'material':
      return message.data ? (
        <ChatMessageItemMaterialView data={message.data} body={body} side={side} />
      ) : (
        text
      );
    // The body stands above the card, and a blank one is left out so that it takes up no line or
    // gap. Missing fields of the data become empty strings in readCreationPreview.
    case 'creation_preview':
      return (
        <View style={styles.stack}>
          {body.trim() ? text : null}
          {message.data ? (
            <ChatMessageItemCreationPreviewView data={readCreationPreview(message.data)} side={side} />
          ) : null}
        </View>
      );
    // MessageBubble uses the same function to drop its padding, so the two agree on when a
    // transfer gets its own card.
    case 'token_transfer': {
      const amount = transferAmountOf(message);
      return amount === null ? (
        text
      ) : (
        <ChatMessageItemTokenTransferView amount={amount} body={body} side={side} />
      );
    }
    // There is no way back to the text here: data that can't be normalised is replaced by an empty
    // record, and the voice view is drawn all the same.
    case 'voice': {
      const data = normalizeChatVoiceData(message.data) ?? emptyChatVoiceData();
      return <ChatMessageItemVoiceView id={message.id} data={data} side={side} onLongPress={onLongPress} />;
    }
    case 'oracle_verdict_card':
      return isRecord(message.data) ? (
        <OracleVerdictCardView body={body} data={message.data} side={side} />
      ) : (
        text
      );
    default:
      return text;
  }
}

const styles = StyleSheet.create({ stack: { gap: Spacing.sm } });
