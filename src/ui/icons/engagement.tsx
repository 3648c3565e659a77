/*
 * Turns path data into icon components that take a colour and an optional size. `icon` is called
 * once per icon at module load, and the component it returns draws filled paths first, then
 * stroked ones, then marks on top. Outline icons use their natural box; solid ones share a square
 * of 32 and get their padding from a view box larger than the drawing.
 */
import Svg, { Path } from 'react-native-svg';
import { BUBBLE, BUBBLE_DOTS, BUBBLE_HOLE, GIFT, GIFT_SOLID, HEART, HEART_HOLE } from './shapes';

export interface EngagementIconProps {
  /** Width and height; without it, the icon has its natural size. */
  size?: number;
  color: string;
}

/**
 * Path strings also serve as React keys, so a string mustn't occur twice in the same list.
 */
interface Drawing {
  width: number;
  height: number;
  /** Without it, the box starts at 0 and has the natural size. */
  viewBox?: string;
  /**
   * Each string is one path with an even-odd fill. An inner outline joined to the same string cuts
   * a hole, while a string of its own is painted over the others.
   */
  filled?: readonly string[];
  stroked?: readonly string[];
  /** Stroke width around the filled paths. */
  rim?: number;
  /**
   * Filled with a fixed dark grey; the icon's colour only gives them a thin edge.
   */
  marks?: readonly string[];
}

/**
 * Call this outside of rendering: every call creates a new component type, which React would mount
 * afresh. Sizes are rounded up, so the heart of 21.1214 by 18.9213 takes 22 by 19, while its view
 * box keeps the exact numbers.
 */
const icon = ({ width, height, viewBox, filled = [], stroked = [], rim, marks = [] }: Drawing) =>
  function EngagementIcon({ size, color }: EngagementIconProps) {
    return (
      // Phones truncate a fractional size, which would shrink the drawing.
      <Svg
        width={Math.ceil(size ?? width)}
        height={Math.ceil(size ?? height)}
        viewBox={viewBox ?? `0 0 ${width} ${height}`}
        fill="none"
      >
        {filled.map((d) => (
          <Path
            key={d}
            d={d}
            fill={color}
            fillRule="evenodd"
            stroke={rim ? color : undefined}
            strokeWidth={rim}
          />
        ))}
        {stroked.map((d) => (
          <Path key={d} d={d} stroke={color} strokeWidth={1.9} strokeLinecap="round" strokeLinejoin="round" />
        ))}
        {marks.map((d) => (
          <Path key={d} d={d} fill="#2B2B2B" stroke={color} strokeWidth={0.32} />
        ))}
      </Svg>
    );
  };

const BOOKMARK =
  'M3.2 0H12.16A3.2 3.2 0 0 1 15.36 3.2V18.9A1.2 1.2 0 0 1 13.5 19.9L7.68 16.1L1.86 19.9A1.2 1.2 0 0 1 0 18.9V3.2A3.2 3.2 0 0 1 3.2 0ZM3.2 1.8A1.4 1.4 0 0 0 1.8 3.2V17.8L7.68 13.95L13.56 17.8V3.2A1.4 1.4 0 0 0 12.16 1.8Z';
const ARROW =
  'M11.5 1.1A1 1 0 0 1 13.2.4L18.9 6.2A1 1 0 0 1 18.9 7.6L13.2 13.4A1 1 0 0 1 11.5 12.7V10C7 10 3.9 11.4 1.7 14.6A.9.9 0 0 1 .1 13.9C.9 8.2 5 4.3 11.5 3.9Z';
/**
 * Joined to `ARROW` for the outline icon and left out for the solid one.
 */
const ARROW_HOLE = 'M13.3 3.3V5.6C8.1 5.6 4.4 7.6 2.7 11.3C5.2 9.1 8.5 8.2 13.3 8.2V10.5L16.9 6.9Z';
const LINE_BELOW = 'M3.4 17.4H15.8a.9.9 0 0 1 0 1.8H3.4a.9.9 0 0 1 0-1.8Z';
const SPEAKER =
  'M3.5 8.5H6.8L11.4 4.6A1 1 0 0 1 13 5.4V18.6A1 1 0 0 1 11.4 19.4L6.8 15.5H3.5A1.5 1.5 0 0 1 2 14V10A1.5 1.5 0 0 1 3.5 8.5Z';

const heartBox = { width: 21.1214, height: 18.9213 };
/** The solid icons are shown over videos: the same outlines with padding, in a square of 32. */
const solidBox = { width: 32, height: 32 };

export const HeartOutlineIcon = icon({ ...heartBox, filled: [HEART + HEART_HOLE] });
export const HeartFilledIcon = icon({ ...heartBox, filled: [HEART] });
/**
 * The dots are separate strings here, because they are painted inside the hollow bubble. Joined to
 * a solid bubble, as in the next icon, they are cut out of it.
 */
export const CommentIcon = icon({
  width: 21.6,
  height: 19.4409,
  filled: [BUBBLE + BUBBLE_HOLE, ...BUBBLE_DOTS],
});
/** For the moments of an agent's room; its dots are holes. */
export const CommentFilledIcon = icon({
  width: 21.6,
  height: 19.4409,
  filled: [BUBBLE + BUBBLE_DOTS.join('')],
});
export const GiftIcon = icon({ width: 20, height: 20, filled: GIFT });
export const BookmarkIcon = icon({ width: 15.3589, height: 20.1603, filled: [BOOKMARK] });
export const ShareIcon = icon({ width: 19.1976, height: 19.1977, filled: [ARROW + ARROW_HOLE, LINE_BELOW] });
/**
 * The paths are drawn on a 24 grid; the view box trims 1 from each side and fits the remaining 22
 * into 19.2.
 */
export const AtIcon = icon({
  width: 19.2,
  height: 19.2196,
  viewBox: '1 1 22 22',
  stroked: ['M16 12a4 4 0 1 1-8 0a4 4 0 0 1 8 0ZM16 8v5a3 3 0 0 0 6 0v-1a10 10 0 1 0-4 8'],
});

/**
 * The view box centres the heart: 26 less its width of 21.12 leaves 4.88, so it starts 2.44 to the
 * left.
 */
export const HeartSolidIcon = icon({ ...solidBox, viewBox: '-2.44 -3.2 26 26', filled: [HEART] });
export const CommentSolidIcon = icon({
  ...solidBox,
  viewBox: '-2.2 -3.2 26 26',
  filled: [BUBBLE],
  marks: BUBBLE_DOTS,
});
export const GiftSolidIcon = icon({ ...solidBox, viewBox: '-2.5 -2.5 25 25', filled: [GIFT_SOLID] });
export const ShareSolidIcon = icon({
  ...solidBox,
  viewBox: '-2.9 -2.9 25 25',
  filled: [ARROW, LINE_BELOW],
  rim: 0.32,
});
/**
 * Shares the speaker and the view box with the next icon, so only the part beside the speaker
 * changes when one replaces the other.
 */
export const MuteIcon = icon({
  ...solidBox,
  viewBox: '0 0 24 24',
  filled: [SPEAKER],
  stroked: ['M17 9.5l5 5m0-5l-5 5'],
});
export const VoiceOnIcon = icon({
  ...solidBox,
  viewBox: '0 0 24 24',
  filled: [SPEAKER],
  stroked: ['M16.5 9a4.5 4.5 0 0 1 0 6M19 6.5a8 8 0 0 1 0 11'],
});
