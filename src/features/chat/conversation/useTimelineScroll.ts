import type { FlashListRef } from '@shopify/flash-list';
import { useRef, useState } from 'react';
import type { ChatMessage } from '@/core/records/chat';
import { keyboard } from '@/platform/text/keyboard';
import { useMessageBeingTypedOn } from '../timeline/cardTyping';

/** New rows and a new height are laid out in the next frame; only after it does the list know its places. */
const afterLayout = (scroll: () => void): void =>
  void requestAnimationFrame(() => requestAnimationFrame(scroll));

/** Whether the list follows the conversation, or the reader has gone back in it. */
export function useTimelineScroll() {
  const listRef = useRef<FlashListRef<ChatMessage>>(null);
  const isNearBottom = useRef(true);
  const [showJumpToLatest, setShowJumpToLatest] = useState(false);
  const typedOnId = useMessageBeingTypedOn();

  const handleNearBottomChange = (isNear: boolean) => {
    isNearBottom.current = isNear;
    setShowJumpToLatest(!isNear);
  };

  const scrollToLatest = (animated = true) => {
    handleNearBottomChange(true);
    afterLayout(() => listRef.current?.scrollToEnd({ animated }));
  };

  const followArrival = () => {
    const isTypingOnCard = typedOnId !== null && keyboard.current() !== null;
    if (isNearBottom.current && !isTypingOnCard) scrollToLatest(false);
    else setShowJumpToLatest(true);
  };

  return { listRef, showJumpToLatest, scrollToLatest, handleNearBottomChange, followArrival };
}
