import type { ComponentPropsWithRef, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useKeyboardMargin } from './useKeyboardAvoidance';

interface FormScrollViewProps extends ComponentPropsWithRef<typeof ScrollView> {
  /** Shown below the fields. It rises above the keyboard, except on iOS, where only the fields scroll. */
  footer?: ReactNode;
}

/** A scrolling form that keeps the focused field above the keyboard. */
export function FormScrollView({ footer, ...props }: FormScrollViewProps) {
  const marginBottom = useKeyboardMargin();
  return (
    // On a wrapper: browsers would apply the margin of a scroll view with a refresh control twice.
    <View style={[styles.page, { marginBottom }]}>
      <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets {...props} />
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
