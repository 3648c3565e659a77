import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface PlayMarkProps {
  /** Diameter of the disc. */
  size: number;
  /** Colour of the disc: dark over light pictures, translucent white over dark ones. */
  color?: string;
  /** Colour of the triangle or the bars. */
  markColor?: string;
  isPlaying?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A disc with a triangle, or with two bars while playing. */
export const PlayMark = ({
  size,
  color = 'rgba(0, 0, 0, 0.45)',
  markColor = '#FFFFFF',
  isPlaying = false,
  style,
}: PlayMarkProps) => (
  <View style={[styles.disc, { width: size, height: size, backgroundColor: color }, style]}>
    <Svg width={size} height={size} viewBox="0 0 40 40">
      <Path
        d={
          isPlaying
            ? 'M14.5 13h2a1.5 1.5 0 0 1 1.5 1.5v11a1.5 1.5 0 0 1-1.5 1.5h-2a1.5 1.5 0 0 1-1.5-1.5v-11a1.5 1.5 0 0 1 1.5-1.5ZM23.5 13h2a1.5 1.5 0 0 1 1.5 1.5v11a1.5 1.5 0 0 1-1.5 1.5h-2a1.5 1.5 0 0 1-1.5-1.5v-11a1.5 1.5 0 0 1 1.5-1.5Z'
            : 'M15 13.7a2 2 0 0 1 3.05-1.7L28 18.3a2 2 0 0 1 0 3.4L18.05 28A2 2 0 0 1 15 26.3Z'
        }
        fill={markColor}
      />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', borderRadius: 999, pointerEvents: 'none' },
});
