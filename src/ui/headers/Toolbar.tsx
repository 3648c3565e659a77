/*
 * Draws a back button on the left, an optional slot on the right and a title centred on the whole
 * row. The title lies in a layer of its own over the row, so the width of the right slot doesn't
 * push it aside.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BackButton } from '../buttons/BackButton';
import { useTextFace } from '../text/useTextFace';
import { InkBlack } from '../tokens';

interface ToolbarProps {
  title?: string;
  /** Shown instead of the title; it receives no touches. */
  center?: ReactNode;
  onBack?: () => void;
  /** The back button's name for screen readers, if not the usual one. */
  backLabel?: string;
  right?: ReactNode;
  isDarkMode?: boolean;
  testID?: string;
}

export function Toolbar(props: ToolbarProps) {
  const { title, center, onBack, right, isDarkMode = false, testID = 'toolbar' } = props;
  const face = useTextFace();
  const color = isDarkMode ? '#FFFFFF' : InkBlack;
  // A missing title and one of only spaces both end up falsy, so no empty heading is rendered.
  const text = title?.trim();
  return (
    <View style={styles.row} testID={testID}>
      <BackButton color={color} accessibilityLabel={props.backLabel} onPress={onBack} testID="toolbar-back" />
      <View style={styles.center}>
        {center ??
          (text ? (
            <Text
              accessibilityRole="header"
              numberOfLines={1}
              allowFontScaling={false}
              style={[styles.title, face('500'), { color }]}
            >
              {text}
            </Text>
          ) : null)}
      </View>
      <View style={styles.right}>{right}</View>
    </View>
  );
}

/**
 * The centre layer starts 52 from either edge, 32 beyond the padding of 20, so right-hand content
 * wider than 32 would run under the title's area. On a row 390 wide, the layer has 286, and 270
 * after its own padding. It has to ignore touches.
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
  title: { fontSize: 16, lineHeight: 24 },
  right: { minWidth: 24, minHeight: 24, alignItems: 'flex-end', justifyContent: 'center' },
});
