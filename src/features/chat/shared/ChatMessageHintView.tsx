import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import type { ChatMessageHint } from './chatTimelineViewModel';

interface ChatMessageHintViewProps extends ChatMessageHint {
  /** "oracleCooldown" is a strip above the composer, with `actionLabel` as a second text. */
  variant?: 'default' | 'oracleCooldown';
}

export function ChatMessageHintView({
  msg,
  actionLabel,
  onActionClicked,
  variant,
  testID,
}: ChatMessageHintViewProps) {
  const face = useTextFace();
  if (variant === 'oracleCooldown') {
    return (
      <View testID={testID} style={styles.strip}>
        <Text numberOfLines={1} style={[styles.stripText, face('400')]}>
          {msg}
        </Text>
        {actionLabel ? (
          <Text numberOfLines={1} style={[styles.stripValue, face('600')]}>
            {actionLabel}
          </Text>
        ) : null}
      </View>
    );
  }
  return (
    <View testID={testID} style={styles.hint}>
      <Text style={[styles.text, face('400')]}>{msg}</Text>
      {actionLabel?.trim() && onActionClicked ? (
        <Pressable role="button" hitSlop={6} onPress={onActionClicked}>
          <Text style={[styles.action, face('600')]}>{actionLabel}</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  hint: {
    maxWidth: '88%',
    alignSelf: 'center',
    alignItems: 'center',
    gap: Spacing.xs,
    marginBottom: Spacing.lg,
  },
  text: { ...Typography.Caption, color: quietInk, textAlign: 'center' },
  action: { ...Typography.Caption, color: Colors.brandDark },
  strip: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.sm,
    marginHorizontal: Spacing.md,
    marginBottom: Spacing.sm,
    paddingHorizontal: Spacing.lg,
    borderRadius: Radius.card,
    backgroundColor: '#EFEFEF',
  },
  stripText: { ...Typography.Caption, flexShrink: 1, color: quietInk },
  stripValue: { ...Typography.Caption, flexShrink: 0, color: InkBlack },
});
