import type { ComponentPropsWithRef, ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { device } from '@/platform/device/device';
import { useKeyboardAvoidance } from './useKeyboardAvoidance';

interface FormScrollViewProps extends ComponentPropsWithRef<typeof ScrollView> {
  /** Shown below the fields. It rises above the keyboard, except on iOS, where only the fields scroll. */
  footer?: ReactNode;
}

/** A scrolling form that keeps the focused field above the keyboard. */
export function FormScrollView({ footer, ...props }: FormScrollViewProps) {
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // Android scrolls to the focused field when the scroll view shrinks, but the keyboard covers the window
  // without resizing it: the margin does that. iOS needs no help.
  const room = device.os === 'ios' ? 0 : keyboard.offset;
  return (
    // On a wrapper: browsers would apply the margin of a scroll view with a refresh control twice.
    <View style={[styles.page, { marginBottom: room }]}>
      <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets {...props} />
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
