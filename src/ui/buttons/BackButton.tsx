/*
 * Draws an arrow in a pressable that calls `onPress`; where that leads is up to the caller.
 */
import { Pressable } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { InkBlack } from '../tokens';

interface BackButtonProps {
  onPress?: () => void;
  color?: string;
  accessibilityLabel?: string;
  testID?: string;
}

/** The arrow at the upper left that leads out of a page. */
export function BackButton(props: BackButtonProps) {
  // An arrow has no text to read out, so the label needs a default. With the hit slop, presses
  // count on 24 + 2 × 12 = 48 points each way.
  const { onPress, color = InkBlack, accessibilityLabel = 'Go back', testID } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      testID={testID}
      hitSlop={12}
      onPress={onPress}
    >
      <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
        <Path
          d="M20 12H4.5M11 5l-7 7 7 7"
          stroke={color}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    </Pressable>
  );
}
