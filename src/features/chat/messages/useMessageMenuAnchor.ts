import { useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';

export const LONG_PRESS_MS = 300;

export type OnLongPressMessage = (message: ChatMessage, anchor: MenuAnchor) => void;

/** Asks for a message's menu at the view that takes `anchorRef`. */
export function useMessageMenuAnchor(
  message: ChatMessage,
  onLongPressMessage: OnLongPressMessage | undefined,
) {
  const anchorRef = useRef<ComponentRef<typeof View>>(null);
  const onLongPress = () =>
    anchorRef.current?.measureInWindow((x, y, width, height) =>
      onLongPressMessage?.(message, { x, y, width, height }),
    );
  return { anchorRef, onLongPress };
}
