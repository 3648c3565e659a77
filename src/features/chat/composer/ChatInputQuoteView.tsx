import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { ChatInputQuoteContentView } from '../messages/ChatInputQuoteContentView';

/** The message that the next one answers. */
export function ChatInputQuoteView({
  quotedMessage,
  onClear,
}: {
  quotedMessage: ChatMessage;
  onClear: () => void;
}) {
  return (
    <View style={styles.chip}>
      <ChatInputQuoteContentView source={quotedMessage} />
      <CloseButton
        accessibilityLabel="Clear quoted message"
        size={20}
        color="#A0A0A0"
        reach={8}
        onPress={onClear}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    marginHorizontal: Spacing.lg,
    marginBottom: Spacing.sm,
    padding: Spacing.sm,
    paddingLeft: Spacing.lg,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.06),
  },
});
