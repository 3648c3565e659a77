/*
 * Draws one word with a bar below it and marks the active one by a stronger text style and a
 * coloured bar. It keeps no state: the parent holds the choice and passes `active` to each tab.
 */
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextStyles } from '../text/useTextStyles';
import { Colors } from '../tokens';

interface TextTabProps {
  label: string;
  active: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** One of several words side by side; a short bar stands under the active one. */
export function TextTab({ label, active, onPress, style }: TextTabProps) {
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      {...selectedState(active)}
      hitSlop={8}
      onPress={onPress}
      style={[styles.tab, style]}
    >
      <Text numberOfLines={1} style={[active ? text.bodyStrong : text.bodyQuiet, styles.label]}>
        {capitalizeWords(label)}
      </Text>
      <View style={[styles.bar, active && styles.activeBar]} />
    </Pressable>
  );
}

/**
 * The bar is laid out in inactive tabs too, just without a colour, so switching tabs doesn't
 * change their height. `flexShrink` lets a long word be cut instead of pushing its neighbours out.
 */
const styles = StyleSheet.create({
  tab: { flexShrink: 1, gap: 5 },
  label: { textAlign: 'center' },
  bar: { alignSelf: 'center', width: 16, height: 3, borderRadius: 2 },
  activeBar: { backgroundColor: Colors.text },
});
