import type { AccessibilityValue } from 'react-native';

/** An accessibility label hides a control's texts from screen readers. Its value is read after the label. */
export function spokenValue(...texts: (string | null | undefined)[]): AccessibilityValue {
  // Android would append even an empty value to the label, with a comma.
  return { text: texts.filter(Boolean).join(', ') || undefined };
}
