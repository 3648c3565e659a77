import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTextStyles } from '../text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '../tokens';

interface ChoicePillProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  /** Stands after the label; it is given the label's colour. */
  icon?: (color: string) => ReactNode;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** One of several choices side by side; the selected one is dark. */
export function ChoicePill({ label, selected, onPress, icon, style, labelStyle, testID }: ChoicePillProps) {
  const text = useTextStyles();
  const color = selected ? '#FFFFFF' : Colors.text;
  return (
    <Pressable
      role="button"
      aria-selected={selected}
      hitSlop={4}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, selected && styles.selected, pressed && styles.pressed, style]}
    >
      <Text numberOfLines={1} style={[text.caption, styles.label, { color }, labelStyle]}>
        {label}
      </Text>
      {icon?.(color)}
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
  selected: { backgroundColor: Colors.text },
  pressed: { opacity: 0.72 },
  label: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
});
