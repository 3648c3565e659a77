/*
 * Draws an on/off switch from plain views. It keeps no state: a press asks for the opposite of
 * `value`, and the thumb moves only when the parent passes the new value back.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors, Radius } from '@/ui/tokens';

interface DebugToggleProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel: string;
}

export function DebugToggle({
  value,
  onValueChange,
  disabled = false,
  accessibilityLabel,
}: DebugToggleProps) {
  return (
    <Pressable
      role="switch"
      aria-label={accessibilityLabel}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={8}
      onPress={() => onValueChange(!value)}
      style={({ pressed }) => [
        styles.track,
        value && styles.on,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <View style={styles.thumb} />
    </Pressable>
  );
}

/**
 * The sizes depend on each other: a thumb of 28 plus padding of 2 on both sides fills the height
 * of 32. Across the width of 52, switching `alignItems` moves the thumb by 20.
 */
const styles = StyleSheet.create({
  track: {
    width: 52,
    height: 32,
    padding: 2,
    alignItems: 'flex-start',
    borderRadius: Radius.pill,
    backgroundColor: '#D9D9D9',
  },
  on: { alignItems: 'flex-end', backgroundColor: Colors.brand },
  pressed: { opacity: 0.82 },
  disabled: { opacity: 0.55 },
  thumb: { width: 28, height: 28, borderRadius: Radius.pill, backgroundColor: '#FFFFFF' },
});
