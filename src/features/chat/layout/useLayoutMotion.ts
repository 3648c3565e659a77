import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CHAT_LAYOUT_STATES, type ChatLayoutState } from '../shared/chatLayoutState';
import { chatCardTop, desktopCardTop } from './geometry';

const SLIDE_MS = 260;

/** Lets a browser move and fade a view without painting it again, as phones do anyway. */
export const OWN_LAYER = { backfaceVisibility: 'hidden' } as const;

interface LayoutMotionOptions {
  layoutState: ChatLayoutState;
  dockHeight: number;
  hasMessages: boolean;
}

/**
 * Moves the card by transforms alone: a change of size would lay out the timeline again in every frame. While the
 * card comes down to the widgets, the conversation in it moves up as far, so the newest message stays in its place.
 */
export function useLayoutMotion({ layoutState, dockHeight, hasMessages }: LayoutMotionOptions) {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const cardTop = chatCardTop(width, insets.top);
  const lowering = desktopCardTop(width, insets.top) - cardTop;
  // What stands in for messages stays in the middle of the room that is left.
  const rise = hasMessages ? lowering : lowering / 2;

  const target = CHAT_LAYOUT_STATES.indexOf(layoutState);
  const progress = useSharedValue(target);
  useEffect(() => {
    progress.set(withTiming(target, { duration: SLIDE_MS }));
  }, [progress, target]);

  const cardLook = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 1, 1.75, 2], [1, 1, 0.25, 0]),
    transform: [{ translateY: interpolate(progress.get(), [0, 1, 2], [0, lowering, height - cardTop]) }],
  }));
  const conversationLook = useAnimatedStyle(() => ({
    transform: [{ translateY: -rise * Math.min(1, progress.get()) }],
  }));
  const blurLook = useAnimatedStyle(() => ({ opacity: Math.max(0, progress.get() - 1) }));
  const dockLook = useAnimatedStyle(() => ({
    opacity: Math.max(0, progress.get() - 1),
    transform: [{ translateY: dockHeight * Math.min(1, 2 - progress.get()) }],
  }));

  return {
    cardTop,
    /** So much of the conversation's upper end is out of sight. */
    coveredTop: layoutState === 'chat' ? 0 : lowering,
    cardLook,
    conversationLook,
    blurLook,
    dockLook,
  };
}
