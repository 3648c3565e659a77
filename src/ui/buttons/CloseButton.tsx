import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface CloseButtonProps {
  accessibilityLabel: string;
  onPress: () => void;
  /** Diameter of the disc; the cross grows with it. */
  size?: number;
  /** Colour of the disc. */
  color?: string;
  crossColor?: string;
  /** How far around the disc a press still counts. */
  reach?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A disc with a cross, which closes a page, card or sheet. */
export function CloseButton(props: CloseButtonProps) {
  const { accessibilityLabel, onPress, style, testID = 'close-button' } = props;
  const { size = 24, color = '#645751', crossColor = '#FFFFFF', reach = 12 } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      hitSlop={reach}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: color },
        pressed && styles.pressed,
        style,
      ]}
    >
      <Svg width={size} height={size} viewBox="0 0 40 40">
        <Path
          d="M14 14L26 26M26 14L14 26"
          stroke={crossColor}
          strokeWidth={size > 24 ? 2.4 : 3.4}
          strokeLinecap="round"
        />
      </Svg>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.72 },
});
