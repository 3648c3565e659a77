import { useSyncExternalStore } from 'react';
import { useWindowDimensions } from 'react-native';
import { device } from '@/platform/device/device';
import { keyboard, type KeyboardFrame } from '@/platform/text/keyboard';

export interface KeyboardAvoidance {
  /** How far content at the bottom of the window has to rise. */
  offset: number;
  visible: boolean;
}

const known = (value: number | undefined) => (Number.isFinite(value) ? value : undefined);

/** Some keyboards report less height than they cover, so the larger of both measures counts. */
export function keyboardOffset(frame: Partial<KeyboardFrame> | null, windowHeight: number): number {
  if (!frame) return 0;
  const height = Math.max(0, Math.ceil(known(frame.height) ?? 0));
  const top = known(frame.screenY);
  return top === undefined ? height : Math.max(height, Math.ceil(windowHeight - top));
}

export function useKeyboardAvoidance(windowHeight: number): KeyboardAvoidance {
  const frame = useSyncExternalStore(keyboard.subscribe, keyboard.current, keyboard.current);
  return { offset: keyboardOffset(frame, windowHeight), visible: frame !== null };
}

/**
 * The bottom margin of a page that scrolls to its focused field by itself. On Android it does so when it shrinks, but
 * the keyboard covers the window without resizing it. iOS needs no help.
 */
export function useKeyboardMargin(): number {
  const { offset } = useKeyboardAvoidance(useWindowDimensions().height);
  return device.os === 'ios' ? 0 : offset;
}
