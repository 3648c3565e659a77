import { useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha } from '@/ui/tokens';
import { look } from './look';

/** A framed input whose heading stands elsewhere; `label` is its name for screen readers. */
export function TextBox({
  label,
  style,
  ...input
}: Omit<TextInputProps, 'onFocus' | 'onBlur'> & { label: string }) {
  const text = useTextStyles();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      aria-label={label}
      placeholderTextColor={inkBlackAlpha(0.32)}
      {...input}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      style={[
        text.body,
        look.input,
        input.multiline ? styles.lines : styles.line,
        isFocused && styles.focused,
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  // A line height of its own would push the text of a one-line input off its middle on Android.
  line: { lineHeight: undefined },
  lines: { minHeight: 96, textAlignVertical: 'top' },
  focused: { borderColor: Colors.brand },
});
