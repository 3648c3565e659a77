import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, type ColorValue } from 'react-native';
import { Colors, InkBlack, Radius, Spacing } from '../tokens';

export interface AuthButtonProps {
  label: string;
  disabled?: boolean;
  /** Shows a spinner in place of the label; the button can't be pressed meanwhile. */
  loading?: boolean;
  onPress: () => void;
}

interface AuthButtonFrameProps extends AuthButtonProps {
  /** The background while disabled or loading. */
  disabledColor: ColorValue;
  children: ReactNode;
}

/** The dark frame shared by the large buttons of a form. */
export function AuthButton({
  label,
  disabled = false,
  loading = false,
  onPress,
  disabledColor,
  children,
}: AuthButtonFrameProps) {
  const isDisabled = disabled || loading;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={loading}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isDisabled && { backgroundColor: disabledColor },
        pressed && styles.pressed,
      ]}
    >
      {loading ? <ActivityIndicator size="small" color={Colors.background} /> : children}
    </Pressable>
  );
}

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
  pressed: { opacity: 0.88 },
});
