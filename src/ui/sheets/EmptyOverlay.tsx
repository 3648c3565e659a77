import { Pressable, StyleSheet } from 'react-native';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';

/** For an overlay route that has nothing to show: it closes itself as soon as it is laid out. */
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
