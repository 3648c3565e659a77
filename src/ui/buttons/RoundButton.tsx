/*
 * Draws the caller's icon centred on a disc that fades while pressed. The icon carries no text, so
 * `label` is required and is used for screen readers alone.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { inkBlackAlpha, Radius } from '../tokens';

interface RoundButtonProps {
  /** Name for screen readers. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The icon. */
  children: ReactNode;
}

/** An icon on a faint disc. */
export function RoundButton({ label, onPress, disabled = false, style, children }: RoundButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.disc, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  );
}

/**
 * The caller's `style` is applied after these, so it can change the size or fill. Disabling
 * changes nothing visible here; a caller who wants it seen passes that in `style`.
 */
const styles = StyleSheet.create({
  disc: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.07),
  },
  pressed: { opacity: 0.6 },
});
