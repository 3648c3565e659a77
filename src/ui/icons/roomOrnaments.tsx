/*
 * Draws the room's decorations as components from constant path data. The bow has a fixed size,
 * while the flower and the corner scale their viewBox to the width and height given. Only the
 * corner needs gradients, and so an id of its own.
 */
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { useSvgId } from '../surfaces/useSvgId';

interface OrnamentProps {
  width: number;
  height: number;
}

/**
 * One stroke from the knot at 75,24: round the loop, back to the knot, then down the tail to
 * 30,70.
 */
const LEFT_LOOP = 'M75 24C56 2 22-4 18 14C15 30 50 34 75 24C62 38 44 56 30 70';
/**
 * The left loop mirrored, each x becoming 150 - x: the tail ends at 120 instead of 30. Change both
 * together.
 */
const RIGHT_LOOP = 'M75 24C94 2 128-4 132 14C135 30 100 34 75 24C88 38 106 56 120 70';

/** The ribbon over a moment on brown paper. */
export const KraftBow = () => (
  <Svg width={150} height={73} viewBox="0 0 150 73" fill="none" style={{ pointerEvents: 'none' }}>
    {[LEFT_LOOP, RIGHT_LOOP].map((d) => (
      <Path key={d} d={d} stroke="#A38D70" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
    ))}
  </Svg>
);

/**
 * Drawn upwards from the origin. The rotation applies to the points first and the translation
 * second, so petals turn about the flower's centre.
 */
const PETAL = 'M0-1.3C-1.9-2.7-2-5.8 0-6.9C2-5.8 1.9-2.7 0-1.3Z';
const PETAL_TURNS = [0, 45, 90, 135, 180, 225, 270, 315];

/** The flower beside the title of a farewell letter. */
export const NoticeFlowerOrnament = ({ width, height, color }: OrnamentProps & { color: string }) => (
  <Svg width={width} height={height} viewBox="0 0 15.5433 14">
    {PETAL_TURNS.map((turn) => (
      <Path key={turn} d={PETAL} fill={color} transform={`translate(7.77 7) rotate(${turn})`} />
    ))}
  </Svg>
);

/** The upper right corner of the letter, curling over. */
export function NoticeCornerFold({ width, height }: OrnamentProps) {
  // Fills find gradients by id, and in a browser ids are shared by the whole page. The prefix
  // keeps two corners from using each other's gradients.
  const id = useSvgId();
  return (
    <Svg width={width} height={height} viewBox="0 0 42.4478 47.4569" style={{ pointerEvents: 'none' }}>
      <Defs>
        <LinearGradient id={`${id}sheet`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={1} stopColor="#E9E9E9" stopOpacity={0} />
        </LinearGradient>
        <LinearGradient id={`${id}flap`} gradientUnits="userSpaceOnUse" x1={21} y1={23.7} x2={5} y2={38}>
          <Stop offset={0} stopColor="#737373" />
          <Stop offset={0.3} stopColor="#DDDDDD" />
          <Stop offset={1} stopColor="#FFFFFF" />
        </LinearGradient>
      </Defs>
      <Path d="M0 0H34.4a8 8 0 0 1 8 8V47.4Z" fill={`url(#${id}sheet)`} />
      <Path d="M0 0C7 9 9 22 5 37C19 33 33 38 42.4 47.4C28 31 15 17 0 0Z" fill={`url(#${id}flap)`} />
    </Svg>
  );
}
