import type { ComponentPropsWithRef, ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { device } from '@/platform/device/device';
import { useKeyboardAvoidance } from './useKeyboardAvoidance';

interface FormScrollViewProps extends ComponentPropsWithRef<typeof ScrollView> {
  /** Stands under the fields and rises with them. On iOS, where the keyboard only adds to their end, it stays. */
  footer?: ReactNode;
}

/** A page of fields, of which the one that is typed in stays in sight above the keyboard. */
export function FormScrollView({ footer, ...props }: FormScrollViewProps) {
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  // Android scrolls to the focused field when the view gets smaller, but the window lies behind the keyboard and keeps
  // its size. iOS does both by itself.
  const room = device.os === 'ios' ? 0 : keyboard.offset;
  return (
    // Not the scroll view's own margin: with a refresh control, browsers would apply that twice.
    <View style={[styles.page, { marginBottom: room }]}>
      <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets {...props} />
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
