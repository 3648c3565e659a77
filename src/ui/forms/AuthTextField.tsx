import { useState } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { useTextFace } from '../text/useTextFace';
import {
  Colors,
  inkBlackAlpha,
  noFocusFrame,
  quietInk,
  Radius,
  Spacing,
  Typography,
  WarmGold,
} from '../tokens';

interface AuthTextFieldProps extends TextInputProps {
  label: string;
}

/** A one-line text input with a label above. All other props go to the `TextInput`. */
export function AuthTextField({
  label,
  editable = true,
  style,
  onFocus,
  onBlur,
  ...input
}: AuthTextFieldProps) {
  const face = useTextFace();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={styles.field}>
      {/* Screen readers read the label with the input. */}
      <Text aria-hidden style={[styles.label, face('400')]}>
        {label}
      </Text>
      <TextInput
        aria-label={label}
        placeholderTextColor={inkBlackAlpha(0.32)}
        {...input}
        autoCorrect={false}
        editable={editable}
        onFocus={(event) => {
          setIsFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setIsFocused(false);
          onBlur?.(event);
        }}
        style={[styles.frame, face('400'), isFocused && styles.focused, !editable && styles.locked, style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { width: '100%', gap: Spacing.sm },
  label: { ...Typography.Body, color: quietInk, paddingHorizontal: Spacing.xs },
  frame: {
    ...Typography.Body,
    // On Android a line height would move the text of a one-line input off centre.
    lineHeight: undefined,
    fontSize: 15,
    minHeight: 48,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.surfaceElevated,
    color: Colors.text,
    ...noFocusFrame,
  },
  focused: { borderColor: WarmGold },
  locked: { opacity: 0.72 },
});
