/*
 * Draws a wide dark button with a label or, while it loads, a spinner. `disabled` and `loading`
 * are joined into one state that blocks the press, informs screen readers and lightens the
 * background, so a parent only has to set `loading` while its request runs.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { Colors, inkBlackAlpha, InkBlack, Radius, Spacing, Typography } from './tokens';
import { useTextFace } from './useTextFace';

interface AuthPrimaryButtonProps {
  label: string;
  disabled?: boolean;
  /** Shows a spinner in place of the label; the button can't be pressed meanwhile. */
  loading?: boolean;
  onPress: () => void;
}

/** The one button that leads on: the next step of a form, or publishing it. */
export function AuthPrimaryButton({
  label,
  disabled = false,
  loading = false,
  onPress,
}: AuthPrimaryButtonProps) {
  const face = useTextFace();
  const isDisabled = disabled || loading;
  // The label is set on the frame as well, since the spinner takes the text away and the button
  // would otherwise have no name while it loads.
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
        <Text style={[styles.label, face('600'), isDisabled && styles.disabledLabel]}>{label}</Text>
      )}
    </Pressable>
  );
}

/**
 * `minHeight` lets the button grow with a large system font. `disabled` must follow `button` in
 * the style list, because both set the background and the later one wins.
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
  disabled: { backgroundColor: inkBlackAlpha(0.36) },
  pressed: { opacity: 0.88 },
  label: { ...Typography.Title, color: Colors.background, textAlign: 'center' },
  disabledLabel: { color: 'rgba(250, 250, 250, 0.8)' },
});
