import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { cancelPressAfterDrag } from '@/platform/scrolling/pressAfterDrag';

/** The thumb rolls by some points when it taps what lies in the area. */
const DRAG_START = 10;

interface VerticalSwipeProps {
  /** Both are negative upwards. */
  onSwipe: (translation: number, velocity: number) => void;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** An area that tells how a finger was drawn up or down on it, once the finger lets go. */
export function VerticalSwipe({ onSwipe, style, children }: VerticalSwipeProps) {
  const end = (translation: number, velocity: number) => {
    cancelPressAfterDrag();
    onSwipe(translation, velocity);
  };
  const swipe = Gesture.Pan()
    .enabled(useIsFocused())
    .activeOffsetY([-DRAG_START, DRAG_START])
    .onEnd(({ translationY, velocityY }, wasReleased) => {
      if (wasReleased) scheduleOnRN(end, translationY, velocityY);
    });
  return (
    <GestureDetector gesture={swipe}>
      <View collapsable={false} style={style}>
        {children}
      </View>
    </GestureDetector>
  );
}
