import { useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import { keyboard, KEYBOARD_EXIT_MS } from '@/platform/text/keyboard';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';

export const LONG_PRESS_MS = 300;

export type OnLongPressMessage = (message: ChatMessage, anchor: MenuAnchor) => void;

/** A phone has forgotten the target by the time that a press counts as long. */
interface LongPress {
  currentTarget: { blur(): void } | number | null;
}

/** Asks for a message's menu at the view that takes `anchorRef`. */
export function useMessageMenuAnchor(
  message: ChatMessage,
  onLongPressMessage: OnLongPressMessage | undefined,
) {
  const anchorRef = useRef<ComponentRef<typeof View>>(null);
  const openMenu = () =>
    anchorRef.current?.measureInWindow((x, y, width, height) =>
      onLongPressMessage?.(message, { x, y, width, height }),
    );
  const onLongPress = (event?: LongPress) => {
    const pressed = event?.currentTarget;
    // A browser would give the focus back when the menu closes, and scroll there: by then the list may have reused the
    // row for another message.
    if (typeof pressed === 'object') pressed?.blur();
    if (!keyboard.current()) return openMenu();
    // The menu's window would close it, and leave the menu beside another message.
    keyboard.dismiss();
    setTimeout(openMenu, KEYBOARD_EXIT_MS);
  };
  return { anchorRef, onLongPress };
}
