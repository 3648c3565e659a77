import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { useSvgId } from './useSvgId';

/** Offset, colour and opacity of each stop; the lower half runs from right to left. */
const UPPER = [
  [0.06, '#404040', 0.5],
  [0.18, '#404040', 0.35],
  [0.34, '#FFFFFF', 1],
  [0.6, '#FFFFFF', 0.5],
  [1, '#404040', 0.35],
] as const;
const LOWER = [
  [0, '#404040', 0.35],
  [0.16, '#F9F9F9', 1],
  [0.6, '#FFFFFF', 1],
  [0.82, '#F9F9F9', 0.5],
  [1, '#404040', 0.5],
] as const;

const stops = (list: typeof UPPER | typeof LOWER) =>
  list.map(([offset, color, opacity]) => (
    <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
  ));

interface LightRimProps {
  width: number;
  height: number;
  /** Corner radius; without it the shape is a pill. */
  radius?: number;
  /** Turns the light about the centre, clockwise in degrees. */
  turn?: number;
}

/** The hairline around a frosted pill or card, which catches light at the upper left and the lower right. */
export function LightRim({ width, height, radius = Infinity, turn = 0 }: LightRimProps) {
  const id = useSvgId();
  const half = height / 2;
  const corner = Math.min(radius, half, width / 2);
  const arc = `A${corner - 0.5} ${corner - 0.5} 0 0 1`;
  const light = {
    gradientUnits: 'userSpaceOnUse',
    gradientTransform: `rotate(${turn} ${width / 2} ${half})`,
  } as const;
  if (width <= 0) return null;
  return (
    // In minified Android builds an `Svg` takes touches whatever its style says; a view around it doesn't.
    <View style={[StyleSheet.absoluteFill, styles.rim]}>
      {/* Phones truncate a fractional width given as a number, which would cut off the rim's right end. */}
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={`${id}u`} {...light} x1={0} y1={0} x2={width} y2={0}>
            {stops(UPPER)}
          </LinearGradient>
          <LinearGradient id={`${id}l`} {...light} x1={width} y1={0} x2={0} y2={0}>
            {stops(LOWER)}
          </LinearGradient>
        </Defs>
        <Path
          d={`M0.5 ${half}V${corner}${arc} ${corner} 0.5H${width - corner}${arc} ${width - 0.5} ${corner}V${half}`}
          stroke={`url(#${id}u)`}
          fill="none"
        />
        <Path
          d={`M${width - 0.5} ${half}V${height - corner}${arc} ${width - corner} ${height - 0.5}H${corner}${arc} 0.5 ${height - corner}V${half}`}
          stroke={`url(#${id}l)`}
          fill="none"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ rim: { pointerEvents: 'none' } });
