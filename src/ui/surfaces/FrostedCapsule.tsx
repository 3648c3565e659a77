/*
 * Draws a pill of frosted glass: a blur at the back, a tinted layer with the children in it, and a
 * light rim on top. The caller gives the height, while the width is measured at layout for the
 * rim.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { CompatBlurView } from './CompatBlurView';
import { LightRim } from './LightRim';

interface FrostedCapsuleProps {
  height: number;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  innerStyle?: StyleProp<ViewStyle>;
  innerBackground?: string;
  blurIntensity?: number;
  androidFallbackColor?: string;
}

export function FrostedCapsule(props: FrostedCapsuleProps) {
  const { height, children, style, innerStyle, blurIntensity = 60, androidFallbackColor } = props;
  const { innerBackground = 'rgba(240, 240, 240, 0.3)' } = props;
  // Stays 0 until the first layout. `LightRim` draws nothing at that width, so the rim comes one
  // render later.
  const [width, setWidth] = useState(0);
  // Half the height gives round ends, such as 20 for a height of 40.
  const borderRadius = height / 2;
  return (
    <View
      style={[{ height, borderRadius }, style]}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
    >
      <CompatBlurView
        tint="light"
        intensity={blurIntensity}
        androidFallbackColor={androidFallbackColor}
        style={[styles.fill, { borderRadius }]}
      >
        <View style={[styles.fill, { backgroundColor: innerBackground }, innerStyle]}>{children}</View>
      </CompatBlurView>
      <LightRim width={width} height={height} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
