/*
 * Covers its parent with a flat colour and a repeating pattern of dots in one SVG. It takes no
 * touches.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Pattern, Rect } from 'react-native-svg';
import { Colors } from '../tokens';
import { useSvgId } from './useSvgId';

/**
 * Side of one pattern tile. The dot sits at 16 / 2 = 8 from each edge, so neighbouring dots are 16
 * apart.
 */
const CELL = 16;

interface DottedPageBackgroundProps {
  color?: string;
  dotColor?: string;
}

/** The page colour with a faint grid of gold dots, unless given other colours. */
export function DottedPageBackground({
  color = Colors.background,
  dotColor = 'rgba(200, 169, 110, 0.18)',
}: DottedPageBackgroundProps) {
  const id = useSvgId();
  // The flat colour must be painted first, since the pattern is see-through between its dots.
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Svg width="100%" height="100%">
        <Defs>
          <Pattern id={id} width={CELL} height={CELL} patternUnits="userSpaceOnUse">
            <Circle cx={CELL / 2} cy={CELL / 2} r={1} fill={dotColor} />
          </Pattern>
        </Defs>
        <Rect width="100%" height="100%" fill={color} />
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ layer: { pointerEvents: 'none' } });
