/*
 * Answers an onboarding step with typed text. Each change goes through one handler, which cuts the
 * text to the step's limit, reports an overrun and passes the result to the profile; the field
 * then shows what the profile holds.
 */
import { StyleSheet, TextInput } from 'react-native';
import { cutText } from '@/core/format/text';
import { textOrEmpty } from '@/core/format/untyped';
import { SCROLLS_WHILE_GROWING } from '@/platform/text/growingInput';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, noFocusFrame, Radius, Spacing } from '@/ui/tokens';
import { answerTo } from '../stepRules';
import type { StepProps } from './stepProps';

interface InputStepProps extends StepProps {
  onMaxLengthReached?: (count: number) => void;
}

export function InputStep({ step, profile, onChange, onMaxLengthReached }: InputStepProps) {
  const face = useTextFace();
  const { profileField, input } = step;
  // Compared with true, so a step without input settings gets a single line.
  const isMultiline = input?.multiline === true;

  // The field's own limit would swallow the rest of a pasted text without a word.
  const type = (text: string) => {
    // The field is read-only in this case too, as there is no place to store the text.
    if (!profileField) return;
    // Without a limit this is Infinity, which no length exceeds, so nothing is reported.
    const maxLength = input?.maxLength ?? Infinity;
    // With a limit of 20, a paste that makes 25 characters reports 20, while exactly 20 reports
    // nothing.
    if (text.length > maxLength) onMaxLengthReached?.(maxLength);
    onChange(profileField, cutText(text, maxLength));
  };

  return (
    <TextInput
      aria-label={step.placeholder || step.title}
      value={textOrEmpty(answerTo(step, profile))}
      onChangeText={type}
      readOnly={!profileField}
      multiline={isMultiline}
      scrollEnabled={SCROLLS_WHILE_GROWING}
      placeholder={step.placeholder}
      placeholderTextColor={inkBlackAlpha(0.4)}
      autoCapitalize="sentences"
      style={[styles.field, isMultiline && styles.multiline, face('500')]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 48,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.md,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
    color: Colors.text,
    fontSize: 16,
    textAlign: 'center',
    textAlignVertical: 'center',
    ...noFocusFrame,
  },
  multiline: { minHeight: 148, textAlignVertical: 'top' },
});
