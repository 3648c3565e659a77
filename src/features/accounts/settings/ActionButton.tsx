import { Pressable, StyleSheet, Text } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, Spacing, Typography } from '@/ui/tokens';
import { DANGER, PRESSED_HIGHLIGHT } from './settingsColors';

interface ActionButtonProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  destructive?: boolean;
}

export function ActionButton({ label, onPress, disabled = false, destructive = false }: ActionButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        !destructive && styles.plain,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Text style={[styles.label, face('400'), destructive && styles.destructiveLabel]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: Spacing.xs,
    borderRadius: 8,
  },
  plain: { backgroundColor: Colors.cardBackground },
  pressed: { backgroundColor: PRESSED_HIGHLIGHT },
  disabled: { opacity: 0.55 },
  label: { ...Typography.Body, color: Colors.text, textAlign: 'center' },
  destructiveLabel: { color: DANGER },
});
