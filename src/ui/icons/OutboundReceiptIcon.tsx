/*
 * Shows one of four delivery states in a 16 by 16 icon, chosen by the `receipt` prop alone. Three
 * of them are still drawings; only the sending state runs an animation, which starts and ends with
 * its component.
 */
import { useEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';
import { BADGE_RED } from '../badges/UnreadBadge';
import { InkBlack } from '../tokens';

export type OutboundReceipt = 'failed' | 'sending' | 'sent' | 'read';

const TURN_MS = 1000;

/** The delivery state of a message that the user has sent. */
export function OutboundReceiptIcon({ receipt }: { receipt: OutboundReceipt }) {
  if (receipt === 'sending') return <Sending />;
  if (receipt === 'failed') {
    return (
      <Svg width={16} height={16}>
        <Circle cx={8} cy={8} r={7} fill={BADGE_RED} />
        <Path d="M8 4.4V8.8" stroke="#FFFFFF" strokeWidth={1.8} strokeLinecap="round" />
        <Circle cx={8} cy={11.4} r={1} fill="#FFFFFF" />
      </Svg>
    );
  }
  // Sent and read share the circle; read adds the tick and is drawn at twice the opacity.
  return (
    <Svg width={16} height={16} opacity={receipt === 'read' ? 0.4 : 0.2} fill="none">
      <Circle cx={8} cy={8} r={6.25} stroke={InkBlack} strokeWidth={1.5} />
      {receipt === 'read' ? (
        <Path
          d="M5.3 8.2L7.2 10.1L10.8 6.3"
          stroke={InkBlack}
          strokeWidth={1.5}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ) : null}
    </Svg>
  );
}

/**
 * A component of its own, so that its hooks run only while a message is being sent and stay clear
 * of the early returns above.
 */
function Sending() {
  const turn = useSharedValue(0);
  // `turn` counts whole turns: 0.25 gives 90 degrees.
  const look = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 360}deg` }] }));

  // The -1 repeats without end, so the cleanup has to cancel it. Each round jumps from 1 back to
  // 0, which can't be seen, as 360 and 0 degrees look alike; linear easing keeps the speed even
  // across that point.
  useEffect(() => {
    turn.set(withRepeat(withTiming(1, { duration: TURN_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(turn);
  }, [turn]);

  return (
    <Animated.View style={look}>
      <Svg width={16} height={16} opacity={0.4} fill="none">
        <Path d="M8 1.75A6.25 6.25 0 1 1 1.75 8" stroke={InkBlack} strokeWidth={1.5} strokeLinecap="round" />
      </Svg>
    </Animated.View>
  );
}
