/*
 * Provides the round button of the composer's bar along with the height and the frame that the
 * bar's parts share. The button holds no state: the caller decides whether it is filled, expanded
 * or disabled.
 */
import type { ReactNode, Ref } from 'react';
import { Pressable, StyleSheet, type HostInstance } from 'react-native';
import { cardShadow, Colors, InkBlack, inkBlackAlpha, Spacing } from '@/ui/tokens';

/** The height of everything in the bar. */
export const CONTROL = 32;

interface BarButtonProps {
  ref?: Ref<HostInstance>;
  label: string;
  isFilled?: boolean;
  /**
   * Left undefined, `aria-expanded` stays unset, which suits a button that opens nothing.
   */
  isExpanded?: boolean;
  disabled: boolean;
  onPress: () => void;
  /** The icon. */
  children: ReactNode;
}

/** A round button at either end of the composer's bar, while writing and while recording. */
export const BarButton = ({
  ref,
  label,
  isFilled,
  isExpanded,
  disabled,
  onPress,
  children,
}: BarButtonProps) => (
  <Pressable
    ref={ref}
    role="button"
    aria-label={label}
    aria-expanded={isExpanded}
    disabled={disabled}
    hitSlop={6}
    onPress={onPress}
    style={[styles.button, isFilled && styles.filled, disabled && styles.disabled]}
  >
    {children}
  </Pressable>
);

/**
 * The bar aligns its children to the bottom, so the buttons stay on the lowest line when something
 * beside them grows taller. With a slop of 6 around its 32 points, a button responds within 44.
 */
const styles = StyleSheet.create({
  bar: {
    ...cardShadow,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Spacing.sm,
    marginHorizontal: Spacing.md,
    padding: Spacing.sm,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    backgroundColor: Colors.surfaceElevated,
  },
  button: {
    width: CONTROL,
    height: CONTROL,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CONTROL / 2,
    backgroundColor: inkBlackAlpha(0.06),
  },
  filled: { backgroundColor: InkBlack },
  disabled: { opacity: 0.42 },
});

/**
 * Exported so that other contents of the bar can wear the same frame.
 */
export const barFrame = styles.bar;
