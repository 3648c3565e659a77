/*
 * Draws filled icons as components, scaling a fixed square viewBox to `size`. A viewBox larger
 * than the drawing leaves a margin around it, so at size 20 a box of 24 shrinks each unit to 0.83.
 */
import Svg, { Path } from 'react-native-svg';
import { InkBlack } from '../tokens';
import { BUBBLE, BUBBLE_DOTS, GIFT } from './shapes';

interface PillIconProps {
  size?: number;
  color?: string;
}

/** Icons of the pills on an agent's page, on a grid of 20. */

export const GiftProfileIcon = ({ size = 20, color = '#FFFFFF' }: PillIconProps) => (
  <Svg width={size} height={size} viewBox="-1 -1 22 22">
    {GIFT.map((d) => (
      <Path key={d} d={d} fill={color} fillRule="evenodd" />
    ))}
  </Svg>
);

/**
 * The dots come after the bubble because later paths cover earlier ones.
 */
export const ChatProfileIcon = ({
  size = 20,
  color = InkBlack,
  dotColor = '#FFFFFF',
}: PillIconProps & { dotColor?: string }) => (
  <Svg width={size} height={size} viewBox="-1.2 -2 24 24">
    <Path d={BUBBLE} fill={color} />
    {BUBBLE_DOTS.map((d) => (
      <Path key={d} d={d} fill={dotColor} />
    ))}
  </Svg>
);

/**
 * Disc and plus share one even-odd path, so the plus is a hole that shows the background.
 */
export const FollowProfileIcon = ({ size = 20, color = '#FFFFFF' }: PillIconProps) => (
  <Svg width={size} height={size} viewBox="0 0 20 20">
    <Path
      d="M10 1A9 9 0 1 1 10 19A9 9 0 1 1 10 1ZM9.1 5.9V9.1H5.9a.9.9 0 0 0 0 1.8H9.1V14.1a.9.9 0 0 0 1.8 0V10.9H14.1a.9.9 0 0 0 0-1.8H10.9V5.9a.9.9 0 0 0-1.8 0Z"
      fill={color}
      fillRule="evenodd"
    />
  </Svg>
);
