import type { screen } from '@testing-library/react-native';

/** Whether a touch reaches its target: on a phone it passes what lies around that first. */
export function isTouchable(target: ReturnType<typeof screen.getByText> | null): boolean {
  if (!target) return true;
  return !target.props.onStartShouldSetResponderCapture?.() && isTouchable(target.parent);
}
