import type { ReactElement } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

export interface LineCounterProps {
  text: string;
  style?: StyleProp<TextStyle>;
  /** Called again when the text, its style or the width changes. */
  onCount: (lines: number) => void;
}

/** Counts the lines of a text at the width of the parent view. Renders nothing visible. */
export function LineCounter({ text, style, onCount }: LineCounterProps): ReactElement {
  return (
    <View aria-hidden style={styles.unseen}>
      <Text style={style} onTextLayout={({ nativeEvent }) => onCount(nativeEvent.lines.length)}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
