import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

/** Offset, colour and opacity of each stop; the lower half is counted from the right. */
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

/** The hairline around a frosted pill, which catches light at the upper left and the lower right. */
export function LightRim({ width, height }: { width: number; height: number }) {
  // Gradient names are shared by everything on a web page.
  const id = useId().replace(/\W/g, '');
  const half = height / 2;
  const arc = `A${half - 0.5} ${half - 0.5} 0 0 1`;
  if (width <= 0) return null;
  return (
    // Shrunk Android builds let drawings take touches whatever their style says; a view around them doesn't.
    <View style={[StyleSheet.absoluteFill, styles.rim]}>
      {/* A width in numbers would lose its fraction on phones, and the rim its right end. */}
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={`${id}u`} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={width} y2={0}>
            {stops(UPPER)}
          </LinearGradient>
          <LinearGradient id={`${id}l`} gradientUnits="userSpaceOnUse" x1={width} y1={0} x2={0} y2={0}>
            {stops(LOWER)}
          </LinearGradient>
        </Defs>
        <Path
          d={`M0.5 ${half}${arc} ${half} 0.5L${width - half} 0.5${arc} ${width - 0.5} ${half}`}
          stroke={`url(#${id}u)`}
          fill="none"
        />
        <Path
          d={`M${width - 0.5} ${half}${arc} ${width - half} ${height - 0.5}L${half} ${height - 0.5}${arc} 0.5 ${half}`}
          stroke={`url(#${id}l)`}
          fill="none"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ rim: { pointerEvents: 'none' } });
