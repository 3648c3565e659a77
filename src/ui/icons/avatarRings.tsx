/*
 * Makes the ring components from plain descriptions of size, stroke and gradients. `ring` runs
 * once for each style at module load and returns a component without props, which draws the same
 * rounded square once per gradient. Later gradients cover earlier ones where they are opaque. The
 * result is positioned absolutely, so it needs a parent to lie over.
 */
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useSvgId } from '../surfaces/useSvgId';

/**
 * Side of the drawing. For each ring, `side` plus `width` comes to exactly this, so the stroke
 * touches the edge without being cut off.
 */
const FRAME = 108;

/** The opacity defaults to 1. */
type Stops = readonly (readonly [offset: number, color: string, opacity?: number])[];

/**
 * Sizes refer to the middle of the stroke, as SVG lays half of it on either side of the outline.
 */
interface Ring {
  side: number;
  radius: number;
  width: number;
  dashes?: string;
  /** Gradients drawn on top of each other, diagonally or straight down. */
  paints: readonly { stops: Stops; isDiagonal: boolean }[];
}

/** A rounded square around the avatar on an agent's page; its style shows the agent's status. */
const ring = ({ side, radius, width, dashes, paints }: Ring) =>
  function AvatarRing() {
    // Gradients are found by id, and on the web ids count for the whole document. An id for each
    // mounted ring, plus the gradient's index, keeps two rings from taking each other's colours.
    const id = useSvgId();
    // For a side of 106 this is 1; with a stroke of 2, the ring then covers 0 to 2 at the left
    // edge.
    const inset = (FRAME - side) / 2;
    return (
      <Svg width={FRAME} height={FRAME} style={styles.ring}>
        <Defs>
          {paints.map(({ stops, isDiagonal }, index) => (
            <LinearGradient key={index} id={`${id}${index}`} x1={0} y1={0} x2={isDiagonal ? 1 : 0} y2={1}>
              {stops.map(([offset, color, opacity = 1]) => (
                <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
              ))}
            </LinearGradient>
          ))}
        </Defs>
        {paints.map((_, index) => (
          <Rect
            key={index}
            x={inset}
            y={inset}
            width={side}
            height={side}
            rx={radius}
            fill="none"
            stroke={`url(#${id}${index})`}
            strokeWidth={width}
            strokeLinecap="round"
            strokeDasharray={dashes}
          />
        ))}
      </Svg>
    );
  };

/**
 * The second gradient is opaque at the top and bottom and vanishes at 0.6 of the height, where the
 * diagonal one shows through.
 */
export const ActiveAvatarRing = ring({
  side: 106,
  radius: 29,
  width: 2,
  paints: [
    {
      isDiagonal: true,
      stops: [
        [0, '#FF1080'],
        [1, '#42C4FF'],
      ],
    },
    {
      isDiagonal: false,
      stops: [
        [0, '#FF9124'],
        [0.2, '#FF9798', 0.5191],
        [0.4, '#EE988B', 0.2],
        [0.6, '#ED90A9', 0],
        [0.8, '#EC88C5', 0.2],
        [1, '#EA7AFA'],
      ],
    },
  ],
});

/**
 * Round caps add half the stroke's width to both ends, so dashes of 9 look 12 long and gaps of 7
 * look 4.
 */
export const LowPowerAvatarRing = ring({
  side: 105,
  radius: 28.5,
  width: 3,
  dashes: '9 7',
  paints: [
    {
      isDiagonal: true,
      stops: [
        [0, '#FF9124'],
        [1, '#FF3B30'],
      ],
    },
  ],
});

/**
 * Dashes of 0.1 are almost nothing but their round caps, which makes them dots about 3.5 across.
 */
export const DeepRestAvatarRing = ring({
  side: 104.5,
  radius: 28.5,
  width: 3.5,
  dashes: '0.1 8',
  paints: [
    {
      isDiagonal: true,
      stops: [
        [0, '#2B2B2B'],
        [1, '#B8B8B8'],
      ],
    },
  ],
});

const styles = StyleSheet.create({ ring: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' } });
