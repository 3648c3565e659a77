import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spacing } from '@/ui/tokens';
import { PressScale } from './PressScale';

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

const styles = StyleSheet.create({ card: { padding: Spacing.lg } });
