/*
 * Lets a card be laid out 170 units wide and shows it at whatever width it is given. The outer
 * view gets its height from an aspect ratio and reports its width, and the inner canvas keeps the
 * design size and is scaled by a transform.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { Colors } from '@/ui/tokens';

export const ME_CARD_DESIGN_SIZE = 170;

interface MeSquareCardProps {
  /** Laid out in design units, as `radius` and `designHeight` are given. */
  children: ReactNode;
  radius: number;
  designHeight?: number;
  style?: StyleProp<ViewStyle>;
}

/** Scales a card that was drawn at a fixed size to the width that its row gives it. */
export function MeSquareCard({
  children,
  radius,
  designHeight = ME_CARD_DESIGN_SIZE,
  style,
}: MeSquareCardProps) {
  const [width, setWidth] = useState(0);
  // Zero until the first layout; until then the corner radius stays unscaled and the children are
  // not drawn.
  const scale = width / ME_CARD_DESIGN_SIZE;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) setWidth(layout.width);
  };
  // A transform scales about the centre, so the canvas is first moved to the card's centre: at
  // width 340 and height 170 the scale is 2, and left and top are both 85.
  const canvas = {
    left: (width - ME_CARD_DESIGN_SIZE) / 2,
    top: (designHeight * (scale - 1)) / 2,
    height: designHeight,
    borderRadius: radius,
    transform: [{ scale }],
  };

  return (
    <View
      onLayout={measure}
      style={[
        styles.card,
        { aspectRatio: ME_CARD_DESIGN_SIZE / designHeight, borderRadius: radius * (scale || 1) },
        style,
      ]}
    >
      {width > 0 ? <View style={[styles.canvas, canvas]}>{children}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: Colors.cardBackground,
    shadowColor: '#919191',
    shadowOffset: { width: -2, height: 4 },
    shadowOpacity: 0.18,
    shadowRadius: 12,
    elevation: 4,
  },
  canvas: { position: 'absolute', width: ME_CARD_DESIGN_SIZE, overflow: 'hidden' },
});
