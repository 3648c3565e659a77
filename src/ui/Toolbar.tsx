/*
 * Draws a bar of fixed height with a back arrow on the left, a title or custom content in the
 * middle and an optional slot on the right. The middle lies in a layer of its own behind the other
 * two, so it stays centred on the bar however wide the right side is.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { fontFamilyForLatin, InkBlack } from './tokens';

interface ToolbarProps {
  title?: string;
  /** Takes the place of the title; it receives no touches. */
  center?: ReactNode;
  onBack?: () => void;
  right?: ReactNode;
  isDarkMode?: boolean;
  testID?: string;
}

export function Toolbar({
  title,
  center,
  onBack,
  right,
  isDarkMode = false,
  testID = 'toolbar',
}: ToolbarProps) {
  const color = isDarkMode ? '#FFFFFF' : InkBlack;
  // A title of spaces alone counts as none. It is used only when `center` is null or undefined.
  const text = title?.trim();
  return (
    <View style={styles.row} testID={testID}>
      <View style={styles.center}>
        {center ??
          (text ? (
            <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, { color }]}>
              {text}
            </Text>
          ) : null)}
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Go back"
        testID="toolbar-back"
        hitSlop={12}
        onPress={onBack}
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
      <View style={styles.right}>{right}</View>
    </View>
  );
}

/**
 * The middle starts 52 from each edge: 20 of padding, 24 for the arrow and 8 of space. It takes no
 * touches, so it can't block the arrow's enlarged touch area. The right slot is at least as wide
 * as the arrow, even when empty.
 */
const styles = StyleSheet.create({
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  center: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 52,
    right: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    pointerEvents: 'none',
  },
  title: { fontSize: 16, lineHeight: 20, fontWeight: '500', fontFamily: fontFamilyForLatin('500') },
  right: { minWidth: 24, minHeight: 24, alignItems: 'flex-end', justifyContent: 'center' },
});
