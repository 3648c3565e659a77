/*
 * Draws a pill whose tone picks both the fill and the colour of what stands on it. That one colour
 * goes to the label, the icon and the spinner, so they match in each tone. Being disabled or
 * loading blocks presses in the same way, but loading also swaps the icon and label for a spinner.
 * The caller's `style` comes last and can override the looks.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextStyles } from '../text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '../tokens';

/**
 * The keys are the values that `tone` accepts, so a new entry here is at once a new tone. The
 * borders of `outline` and `quiet` are not part of the table: they are added by name where the
 * pill is styled.
 */
const TONES = {
  dark: { fill: Colors.text, color: '#FFFFFF' },
  light: { fill: inkBlackAlpha(0.07), color: Colors.text },
  red: { fill: 'rgba(217, 79, 79, 0.1)', color: Colors.error },
  plain: { fill: 'transparent', color: Colors.text },
  brand: { fill: Colors.buttonPrimaryBg, color: Colors.buttonPrimaryText },
  outline: { fill: 'transparent', color: Colors.brandDark },
  quiet: { fill: 'transparent', color: inkBlackAlpha(0.6) },
  sand: { fill: Colors.border, color: Colors.text },
  // For black screens:
  white: { fill: '#FFFFFF', color: Colors.text },
  glass: { fill: 'rgba(255, 255, 255, 0.16)', color: '#FFFFFF' },
  /** Looks disabled, whether or not it is. */
  grey: { fill: inkBlackAlpha(0.36), color: '#FFFFFF' },
} as const;

interface PillButtonProps {
  label: string;
  onPress: () => void;
  /** For a button on a card with a long press, which the button would otherwise swallow. */
  onLongPress?: () => void;
  delayLongPress?: number;
  tone?: keyof typeof TONES;
  /**
   * A small pill is at least 32 points high; its hit slop of 6 on each side brings that to 32 + 2
   * × 6 = 44. Its label gets one line instead of two and grows to at most 1.4 times its size.
   */
  isSmall?: boolean;
  /** Rendered before the label, in the label's colour. */
  icon?: (color: string) => ReactNode;
  disabled?: boolean;
  /** Shows a spinner in place of the label; the button can't be pressed meanwhile. */
  loading?: boolean;
  /** For a toggle button. */
  isSelected?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The round-ended button of cards, bars and sheets. */
export function PillButton(props: PillButtonProps) {
  const {
    label,
    onPress,
    tone = 'dark',
    isSmall = false,
    icon,
    disabled = false,
    loading = false,
    style,
  } = props;
  const text = useTextStyles();
  const { fill, color } = TONES[tone];
  // Loading counts as disabled, so a second press can't start the same work again, and the pill
  // fades to half opacity too. The name for screen readers stays, though the visible label is
  // gone.
  const isDisabled = disabled || loading;
  return (
    <Pressable
      role="button"
      testID={props.testID}
      aria-label={label}
      aria-busy={loading}
      {...selectedState(props.isSelected)}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      hitSlop={isSmall ? 6 : undefined}
      onPress={onPress}
      onLongPress={props.onLongPress}
      delayLongPress={props.delayLongPress}
      style={({ pressed }) => [
        styles.pill,
        isSmall && styles.small,
        { backgroundColor: fill },
        tone === 'outline' && styles.outline,
        tone === 'quiet' && styles.quiet,
        tone !== 'grey' && (isDisabled ? styles.disabled : pressed && styles.pressed),
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <>
          {icon?.(color)}
          <Text
            numberOfLines={isSmall ? 1 : 2}
            maxFontSizeMultiplier={isSmall ? 1.4 : undefined}
            style={[isSmall ? text.captionStrong : text.bodyStrong, styles.label, { color }]}
          >
            {label}
          </Text>
        </>
      )}
    </Pressable>
  );
}

/**
 * `disabled` and `pressed` are never applied together, and `grey` gets neither: its fill already
 * looks disabled, and fading it would make it paler still.
 */
const styles = StyleSheet.create({
  pill: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.xs,
    borderRadius: Radius.pill,
  },
  small: { minHeight: 32, paddingHorizontal: 14 },
  outline: { borderWidth: 1, borderColor: Colors.followBorder },
  quiet: { borderWidth: 1, borderColor: inkBlackAlpha(0.2) },
  label: { flexShrink: 1, textAlign: 'center' },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
});
