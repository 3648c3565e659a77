/*
 * Draws a single join button over the bottom edge of the chat. The dock reports its measured
 * height upwards and gets its distance from the bottom in return, while the joining itself, and
 * the flag that it is under way, belong to the parent.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ReplacementDockProps } from '@/features/chat/shared/ChatConversationSurface';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack, pageHorizontalPadding, Radius, Spacing, Typography } from '@/ui/tokens';

interface JoinDockProps extends ReplacementDockProps {
  isJoining: boolean;
  onJoin: () => void;
}

/** Takes the composer's place once the key is granted. */
export function JoinDock({ bottomOffset, onHeightChange, isJoining, onJoin }: JoinDockProps) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  // onLayout runs on mount and again when the size changes; the height includes the dock's padding
  // but not its bottom offset. While joining, the button is disabled, so a second tap doesn't call
  // onJoin again.
  return (
    <View
      onLayout={({ nativeEvent }) => onHeightChange(nativeEvent.layout.height)}
      style={[styles.dock, { bottom: bottomOffset }]}
    >
      <Pressable
        role="button"
        testID="oracle-gate-join-kestova"
        aria-busy={isJoining}
        aria-disabled={isJoining}
        disabled={isJoining}
        onPress={onJoin}
        style={({ pressed }) => [styles.pill, (pressed || isJoining) && styles.dimmed]}
      >
        <Text numberOfLines={1} style={[styles.label, face('700')]}>
          {t('oracleGate.joinKestova')}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * Placed absolutely, the dock takes no room in the layout, so its surroundings learn its height
 * just through the callback.
 */
const styles = StyleSheet.create({
  dock: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingVertical: Spacing.sm,
    paddingHorizontal: pageHorizontalPadding,
  },
  pill: {
    width: '100%',
    maxWidth: 300,
    height: 58,
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: InkBlack,
  },
  dimmed: { opacity: 0.72 },
  label: { ...Typography.Title, color: '#FFFFFF', textAlign: 'center' },
});
