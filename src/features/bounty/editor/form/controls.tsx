/*
 * Small building blocks for the editor's form: a labelled group, a line of advice, a text link and
 * a counter with two buttons. None of them keeps state. What they show comes in as props, and
 * presses go out through callbacks.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { clamp } from '@/core/format/numbers';
import { announce } from '@/platform/screens/screenReader';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { look } from '../../task/look';

/** A label above its content; `aside` stands at the other end of the label's line. */
export function FieldGroup({
  label,
  aside,
  children,
}: {
  label: string;
  aside?: string;
  children: ReactNode;
}) {
  const text = useTextStyles();
  return (
    <View style={look.stack}>
      <View style={[look.spread, styles.inset]}>
        <Text style={text.bodyQuiet}>{label}</Text>
        {aside ? <Text style={text.captionQuiet}>{aside}</Text> : null}
      </View>
      {children}
    </View>
  );
}

/**
 * A warning differs in style only; the caller also chooses the words to go with it.
 */
export function Hint({ children, isWarning = false }: { children: string; isWarning?: boolean }) {
  const text = useTextStyles();
  return <Text style={[isWarning ? text.error : text.captionQuiet, styles.inset]}>{children}</Text>;
}

/**
 * The text is small, so `hitSlop` widens the area that takes a press by 12 on each side.
 * `alignSelf` keeps the link as wide as its words in a column that would stretch it.
 */
export function LinkButton({ label, onPress }: { label: string; onPress: () => void }) {
  const text = useTextStyles();
  return (
    <Pressable role="button" hitSlop={12} onPress={onPress} style={[styles.link, styles.inset]}>
      <Text style={[text.captionStrong, look.price]}>{label}</Text>
    </Pressable>
  );
}

interface StepperProps {
  /** What is counted, for screen readers. */
  label: string;
  value: number;
  min: number;
  max: number;
  onChange: (value: number) => void;
}

export function Stepper({ label, value, min, max, onChange }: StepperProps) {
  const text = useTextStyles();
  // Builds either button. `next` is computed from the value being drawn, so a further step needs
  // the parent to pass the new value back.
  const renderStep = (sign: string, next: number, disabled: boolean) => (
    <Pressable
      role="button"
      aria-label={`${label} ${sign}`}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={6}
      onPress={() => {
        // The disabled buttons alone don't keep the range, as `value` may come in outside it. With
        // 15 and a maximum of 10, plus is disabled, but minus would give 14; the clamp makes it
        // 10.
        const chosen = clamp(next, min, max);
        onChange(chosen);
        // The focus stays on the button, whose label doesn't contain the number, so the new one
        // has to be spoken.
        announce(String(chosen));
      }}
      style={({ pressed }) => [styles.step, disabled && styles.disabled, pressed && look.pressed]}
    >
      <Text style={text.title}>{sign}</Text>
    </Pressable>
  );
  return (
    <View style={styles.stepper}>
      {renderStep('−', value - 1, value <= min)}
      <Text style={[text.bodyStrong, styles.value]}>{value}</Text>
      {renderStep('+', value + 1, value >= max)}
    </View>
  );
}

/**
 * With its `hitSlop` of 6 a step of 32 takes presses over 44. The least width of `value` keeps the
 * buttons in place when the number goes from 9 to 10.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: Spacing.xs },
  link: { alignSelf: 'flex-start' },
  stepper: { flexDirection: 'row', alignItems: 'center' },
  step: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: inkBlackAlpha(0.06),
  },
  disabled: { opacity: 0.35 },
  value: { minWidth: 36, textAlign: 'center' },
});
