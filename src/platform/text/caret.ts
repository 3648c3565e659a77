import type { TextInputInstance } from 'react-native';

/** Puts the caret of a text field before the character at the given place (in UTF-16 units). */
export function setCaret(input: TextInputInstance | null, at: number): void {
  input?.setSelection(at, at);
}
