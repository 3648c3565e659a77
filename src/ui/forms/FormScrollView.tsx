import { ScrollView, StyleSheet, useWindowDimensions, type ScrollViewProps } from 'react-native';
import { device } from '@/platform/device';
import { useKeyboardAvoidance } from './useKeyboardAvoidance';

/** A page of fields, of which the one that is typed in stays in sight above the keyboard. */
export function FormScrollView({ style, ...props }: ScrollViewProps) {
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // Android scrolls to the focused field when the view gets smaller, but the window lies behind the keyboard and keeps
  // its size. iOS does both by itself.
  const room = device.os === 'ios' ? 0 : keyboard.offset;
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
      {...props}
      style={[styles.page, { marginBottom: room }, style]}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
