import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { CARD_WITH_BUTTONS } from '@/ui/buttons/CardButton';

/** Gives way under the finger. In a file of its own, so that the first cards don't wait for the animation library. */
export function PressScale({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  const scale = useSharedValue(1);
  const look = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      onPress={onPress}
      // With a handler for it, a long press that selects words is no press.
      onLongPress={() => undefined}
      onPressIn={() => scale.set(withTiming(0.99, { duration: 100 }))}
      onPressOut={() => scale.set(withTiming(1, { duration: 200 }))}
    >
      <Animated.View style={look}>{children}</Animated.View>
    </Pressable>
  );
}
