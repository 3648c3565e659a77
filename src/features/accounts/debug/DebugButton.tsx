/*
 * A pressable box with the button role that leaves its content, text style included, to the
 * caller.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Colors, Spacing } from '@/ui/tokens';

interface DebugButtonProps {
  disabled: boolean;
  onPress: () => void;
  /** Its words. */
  children: ReactNode;
}

export function DebugButton({ disabled, onPress, children }: DebugButtonProps) {
  // `disabled` blocks the press itself, while `aria-disabled` reports the state to assistive
  // technology. Later styles win, so the disabled opacity of 0.55 overrides the pressed 0.82.
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Spacing.lg,
    borderRadius: 8,
    backgroundColor: Colors.text,
  },
  pressed: { opacity: 0.82 },
  disabled: { opacity: 0.55 },
});
