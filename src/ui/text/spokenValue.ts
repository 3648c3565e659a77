import type { AccessibilityValue } from 'react-native';

/** A control's label hides its texts from screen readers. As its value, those that matter are read after the label. */
export function spokenValue(...texts: (string | null | undefined)[]): AccessibilityValue {
  return { text: texts.filter(Boolean).join(', ') };
}
