/*
 * Draws a fixed picture without props or state, hidden from screen readers. The Zs share one
 * unit-sized path, which is scaled first and then moved: { x: 48, y: 12, size: 12 } fills 48 to 60
 * across and 12 to 24 down.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect, SvgXml } from 'react-native-svg';
import { InkBlack } from '../tokens';
import { DEEP_REST_SLEEPER_SVG } from './sleeper';

/** The letter Z, one unit wide and high. */
const Z = 'M0 0H1V.2L.34 .8H1V1H0V.8L.66 .2H0Z';

/** Artwork beside the avatar of an agent in deep rest: a sleeping figure, with Zs and pixels drifting off. */
export const DeepRestSleeperCluster = () => (
  <View style={styles.cluster} aria-hidden>
    <SvgXml xml={DEEP_REST_SLEEPER_SVG} width={44} height={30} style={styles.sleeper} />
    <Svg width={86} height={54}>
      {[
        { x: 48, y: 12, size: 12 },
        { x: 63, y: 6, size: 8 },
        { x: 74, y: 2, size: 6 },
      ].map(({ x, y, size }) => (
        <Path key={x} d={Z} fill={InkBlack} transform={`translate(${x} ${y}) scale(${size})`} />
      ))}
      <Circle cx={6} cy={16} r={3} fill={InkBlack} />
      <Circle cx={14} cy={9} r={1.75} fill={InkBlack} />
      <Circle cx={20} cy={4} r={1.5} fill={InkBlack} />
      <Rect x={52} y={34} width={4} height={4} fill={InkBlack} />
      <Rect x={59} y={40} width={3} height={3} fill={InkBlack} />
      <Rect x={60} y={29} width={3} height={3} fill={InkBlack} />
      <Rect x={67} y={35} width={2} height={2} fill={InkBlack} />
      <Rect x={66} y={44} width={4} height={4} fill="#D9D9D9" />
    </Svg>
  </View>
);

/**
 * The sleeper is taken out of the layout so that the drawing can share its space. With its size of
 * 44 by 30, it ends at 48 across, where the largest Z begins, and at 54 down, the bottom of the
 * cluster.
 */
const styles = StyleSheet.create({
  cluster: { width: 86, height: 54, pointerEvents: 'none' },
  sleeper: { position: 'absolute', left: 4, top: 24 },
});
