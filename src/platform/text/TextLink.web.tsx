/*
 * Times each press from pointer down to `onPress`, and opens the link only if it was shorter than
 * `LONG_PRESS_MS`. Enter is handled separately, without a time limit.
 */
import { useRef, type KeyboardEvent } from 'react';
import { Text } from 'react-native';
import type { TextLinkProps } from './TextLink';

const LONG_PRESS_MS = 500;

export function TextLink({ onPress, ...props }: TextLinkProps) {
  const pressedAt = useRef<number | null>(null);
  const pressUnlessLong = () => {
    // A press without a pointer down before it counts as held for 0 ms, so it opens the link.
    const heldMs = pressedAt.current === null ? 0 : Date.now() - pressedAt.current;
    pressedAt.current = null;
    if (heldMs < LONG_PRESS_MS) onPress();
  };
  const browserEvents: object = {
    onPointerDown: () => {
      pressedAt.current = Date.now();
    },
    // Browsers open only real anchors on Enter.
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter') return;
      // Otherwise the card around the link would be pressed, too.
      event.stopPropagation();
      // A key held down repeats its event; only the first one opens the link.
      if (!event.repeat) onPress();
    },
  };
  return <Text {...props} {...browserEvents} role="link" onPress={pressUnlessLong} />;
}
