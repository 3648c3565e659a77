import type { AccessibilityValue } from 'react-native';

/** A control's label hides its texts from screen readers. As its value, those that matter are read after the label. */
export function spokenValue(...texts: (string | null | undefined)[]): AccessibilityValue {
  // Android would join even an empty value to the label, with a comma.
  return { text: texts.filter(Boolean).join(', ') || undefined };
}
