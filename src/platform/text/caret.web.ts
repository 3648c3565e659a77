import type { TextInputInstance } from 'react-native';

/** In a browser the ref of a text field is the DOM element. */
export function setCaret(input: TextInputInstance | null, at: number): void {
  const element: unknown = input;
  if (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) {
    element.setSelectionRange(at, at);
  }
}
