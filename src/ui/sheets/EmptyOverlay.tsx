import { Pressable, StyleSheet } from 'react-native';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';

/** For a route over another screen that has nothing to show: it leaves as soon as the stack holds it. */
export function EmptyOverlay() {
  const leave = useLeaveScreen();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Dismiss"
      onLayout={() => leave()}
      onPress={() => leave()}
      style={StyleSheet.absoluteFill}
    />
  );
}
