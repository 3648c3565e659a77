/*
 * Draws a pressable frosted capsule with an icon beside a label that may shrink to 0.84 of its
 * size. It keeps no state: the caller passes in whether it is disabled or loading, and the two
 * flags act separately.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { FrostedCapsule } from '@/ui/surfaces/FrostedCapsule';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Spacing, Typography } from '@/ui/tokens';

interface AuthEntryButtonProps {
  label: string;
  /** The whole sentence, where the label is only a word. */
  accessibilityLabel?: string;
  icon: ReactNode;
  height: number;
  /**
   * Stops presses, dims the button and is told to screen readers.
   */
  disabled: boolean;
  /**
   * Puts a spinner in the icon's own 20 by 20 box, so the label does not move. It does not stop
   * presses: a caller that wants none meanwhile has to pass disabled too.
   */
  loading?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** One of the ways in. */
export function AuthEntryButton({
  label,
  accessibilityLabel = label,
  icon,
  height,
  disabled,
  loading = false,
  onPress,
  style,
}: AuthEntryButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      aria-busy={loading}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [style, disabled && styles.disabled, pressed && styles.pressed]}
    >
      <FrostedCapsule height={height} innerBackground={inkBlackAlpha(0.05)} innerStyle={styles.content}>
        <View style={styles.icon}>
          {loading ? <ActivityIndicator size="small" color={Colors.text} /> : icon}
        </View>
        <FittedText minimumFontScale={0.84} style={[styles.label, face('600')]}>
          {label}
        </FittedText>
      </FrostedCapsule>
    </Pressable>
  );
}

/**
 * Where several of these apply, the later one in the style array wins: pressed gives 0.78 opacity,
 * whatever opacity came before it.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.58 },
  pressed: { opacity: 0.78 },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: Spacing.sm,
  },
  icon: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  label: { ...Typography.Body, color: Colors.text, flexShrink: 1 },
});
