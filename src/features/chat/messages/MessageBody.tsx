import { StyleSheet, Text, View } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import { Spacing, Typography } from '@/ui/tokens';
import { ChatMessageItemTokenTransferView } from './ChatMessageItemTokenTransferView';
import { ChatMessageItemCreationPreviewView, ChatMessageItemMaterialView } from './MessageCards';
import { readCreationPreview, transferAmountOf, type Side } from './messageContent';
import { SIDE_COLORS } from './sideColors';

/** What stands inside a bubble. A type that is unknown, or whose data is of no use, shows its text. */
export function MessageBody({ message, side }: { message: ChatMessage; side: Side }) {
  const body = message.body ?? '';
  const text = <ChatMessageItemTextView body={body} side={side} />;

  switch (message.messageType) {
    case 'material':
      return message.data ? (
        <ChatMessageItemMaterialView data={message.data} body={body} side={side} />
      ) : (
        text
      );
    case 'creation_preview':
      return (
        <View style={styles.stack}>
          {body.trim() ? text : null}
          {message.data ? (
            <ChatMessageItemCreationPreviewView data={readCreationPreview(message.data)} side={side} />
          ) : null}
        </View>
      );
    case 'token_transfer': {
      const amount = transferAmountOf(message);
      return amount === null ? (
        text
      ) : (
        <ChatMessageItemTokenTransferView amount={amount} body={body} side={side} />
      );
    }
    default:
      return text;
  }
}

export const ChatMessageItemTextView = ({ body, side }: { body: string; side: Side }) => (
  <Text style={[styles.text, { color: SIDE_COLORS[side].text }]}>{body}</Text>
);

const styles = StyleSheet.create({
  text: { ...Typography.Body, fontSize: 15, lineHeight: 21 },
  stack: { gap: Spacing.sm },
});
