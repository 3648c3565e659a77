import { useWindowDimensions } from 'react-native';
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { useMessageBeingTypedOn } from '../timeline/cardTyping';

const MIN_BOTTOM_OFFSET = 12;

/** Distances from the bottom edge, which composer and timeline share. */
export interface ChatComposerLayoutMetrics {
  /** Of a dock that ignores the keyboard. */
  composerBottomOffset: number;
  /** Of the composer, which follows the keyboard unless that is up for a card. */
  effectiveBottomOffset: number;
  /** Up to the upper edge of whichever of the two stands under the timeline, once it has followed the keyboard. */
  bottomObstructionHeight: number;
  /** Of the timeline, which takes the composer's room while a card is typed on. */
  timelineBottomOffset: number;
  keyboardVisible: boolean;
  isTypingOnCard: boolean;
}

interface Dock {
  composerChromeHeight: number;
  isMuted?: boolean;
  hasReplacementDock?: boolean;
}

export function useChatComposerLayoutMetrics(dock: Dock): ChatComposerLayoutMetrics {
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // Some phones report no inset while the keyboard is up.
  const composerBottomOffset = Math.max(bottom, initialWindowMetrics?.insets.bottom ?? 0, MIN_BOTTOM_OFFSET);
  const raisedOffset = Math.max(keyboard.offset, composerBottomOffset);
  const contentBottomOffset = dock.isMuted || dock.hasReplacementDock ? composerBottomOffset : raisedOffset;
  const bottomObstructionHeight = contentBottomOffset + dock.composerChromeHeight;
  // A field keeps its focus when Android's back key hides the keyboard.
  const isTypingOnCard = useMessageBeingTypedOn() !== null && keyboard.visible;
  return {
    composerBottomOffset,
    effectiveBottomOffset: isTypingOnCard ? composerBottomOffset : raisedOffset,
    bottomObstructionHeight,
    timelineBottomOffset: isTypingOnCard
      ? Math.max(keyboard.offset, composerBottomOffset + dock.composerChromeHeight)
      : bottomObstructionHeight,
    keyboardVisible: keyboard.visible,
    isTypingOnCard,
  };
}
