import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { CARD_WITH_BUTTONS } from '@/ui/buttons/CardButton';
import { Spacing } from '@/ui/tokens';

interface LayeredFeedCardProps {
  onPress?: () => void;
  contentGap?: number;
  children: ReactNode;
}

/** A card's margins. One that can be pressed gives way a little under the finger. */
export function LayeredFeedCard({ onPress, contentGap = Spacing.sm, children }: LayeredFeedCardProps) {
  const content = (
    <View role="article" style={[styles.card, { gap: contentGap }]}>
      {children}
    </View>
  );
  return onPress ? <PressScale onPress={onPress}>{content}</PressScale> : content;
}

function PressScale({ onPress, children }: Pick<LayeredFeedCardProps, 'onPress' | 'children'>) {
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

const styles = StyleSheet.create({ card: { padding: Spacing.lg } });
