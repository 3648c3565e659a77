import { useWindowDimensions } from 'react-native';
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';

const MIN_BOTTOM_OFFSET = 12;

/** Distances from the bottom edge, which composer and timeline share. */
export interface ChatComposerLayoutMetrics {
  /** Of a dock that ignores the keyboard. */
  composerBottomOffset: number;
  /** Of the composer, which follows the keyboard. */
  effectiveBottomOffset: number;
  /** Of whichever of the two stands under the timeline. */
  contentBottomOffset: number;
  /** Up to the upper edge of that. */
  bottomObstructionHeight: number;
  keyboardVisible: boolean;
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
  const effectiveBottomOffset = Math.max(keyboard.offset, composerBottomOffset);
  const contentBottomOffset =
    dock.isMuted || dock.hasReplacementDock ? composerBottomOffset : effectiveBottomOffset;
  return {
    composerBottomOffset,
    effectiveBottomOffset,
    contentBottomOffset,
    bottomObstructionHeight: contentBottomOffset + dock.composerChromeHeight,
    keyboardVisible: keyboard.visible,
  };
}
