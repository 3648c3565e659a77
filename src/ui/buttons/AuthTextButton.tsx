/*
 * Draws a button of bare coloured text, without fill or border. `disabled` stops presses, is told
 * to screen readers and pales the label, while a press fades the whole button.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { useTextFace } from '../text/useTextFace';
import { Colors, inkBlackAlpha, Spacing, Typography } from '../tokens';

interface AuthTextButtonProps {
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

export function AuthTextButton({ label, disabled = false, onPress }: AuthTextButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Text style={[styles.label, face('600'), disabled && styles.disabledLabel]}>{label}</Text>
    </Pressable>
  );
}

/**
 * In a style array the later entry wins, so `disabledLabel` has to follow `label` to replace the
 * brand colour.
 */
const styles = StyleSheet.create({
  button: { minHeight: 40, justifyContent: 'center', paddingHorizontal: Spacing.xs },
  pressed: { opacity: 0.72 },
  label: { ...Typography.Body, color: Colors.brand },
  disabledLabel: { color: inkBlackAlpha(0.28) },
});
