import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextFace } from '../text/useTextFace';
import { useTextStyles } from '../text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '../tokens';

interface ChoicePillProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  /** Rendered after the label, in the label's colour. */
  icon?: (color: string) => ReactNode;
  /** For a row of tabs: the icon comes before the label, and unselected tabs are paler. */
  isTab?: boolean;
  /** Gives a long label more lines, where it would be cut. */
  wraps?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** One of several choices side by side; the selected one is dark. */
export function ChoicePill(props: ChoicePillProps) {
  const { label, selected, onPress, icon, isTab = false, wraps = false, style, labelStyle, testID } = props;
  const text = useTextStyles();
  const face = useTextFace();
  const color = selected ? '#FFFFFF' : isTab ? inkBlackAlpha(0.5) : Colors.text;
  return (
    <Pressable
      role={isTab ? 'tab' : 'button'}
      {...(isTab ? { 'aria-selected': selected } : selectedState(selected))}
      hitSlop={4}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        wraps && styles.tall,
        selected && styles.selected,
        pressed && styles.pressed,
        style,
      ]}
    >
      {isTab ? icon?.(color) : null}
      <Text
        numberOfLines={wraps ? undefined : 1}
        style={[text.caption, styles.label, isTab && selected && face('500'), { color }, labelStyle]}
      >
        {label}
      </Text>
      {isTab ? null : icon?.(color)}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 64,
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  tall: { paddingVertical: Spacing.xs },
  selected: { backgroundColor: Colors.text },
  pressed: { opacity: 0.72 },
  label: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
});
