/*
 * Draws a full-width dark button for one sign-in provider, with its mark and label, or a spinner
 * while loading. It holds no state: the caller decides when it is disabled or loading and what a
 * press does.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Colors, inkBlackAlpha, InkBlack, Radius, Spacing, Typography } from '@/ui/tokens';
import { useTextFace } from '@/ui/useTextFace';
import type { SocialAuthMethod } from './authFlowLock';
import { ProviderMark } from './ProviderMark';

interface AuthSocialButtonProps {
  provider: SocialAuthMethod;
  label: string;
  disabled: boolean;
  /**
   * The spinner replaces the visible label, but `aria-label` still names the button to screen
   * readers.
   */
  loading: boolean;
  onPress: () => void;
}

export function AuthSocialButton({ provider, label, disabled, loading, onPress }: AuthSocialButtonProps) {
  const face = useTextFace();
  // Loading alone is enough to block presses, so a second tap can't start another attempt even if
  // the caller leaves `disabled` false.
  const isDisabled = disabled || loading;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={loading}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, isDisabled && styles.disabled, pressed && styles.pressed]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={Colors.background} />
      ) : (
        <View style={[styles.content, isDisabled && styles.disabledContent]}>
          <ProviderMark provider={provider} color={Colors.background} />
          <Text style={[styles.label, face('500')]}>{label}</Text>
        </View>
      )}
    </Pressable>
  );
}

/**
 * The minimum height keeps the button from collapsing around the small spinner. The label may
 * shrink, so a long translation wraps beside the mark instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.sm,
    borderRadius: Radius.buttonLg,
    backgroundColor: InkBlack,
  },
  disabled: { backgroundColor: inkBlackAlpha(0.22) },
  pressed: { opacity: 0.88 },
  content: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  disabledContent: { opacity: 0.45 },
  label: { ...Typography.Headline, color: Colors.background, flexShrink: 1, textAlign: 'center' },
});
