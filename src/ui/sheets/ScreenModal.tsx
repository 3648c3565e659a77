import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { AccessibilityInfo, Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

interface ScreenModalProps {
  visible: boolean;
  /** Its name for screen readers. */
  label: string;
  /** Asked by the system's back action. */
  onClose: () => void;
  /** "none" for content that moves in by itself. */
  animation?: 'fade' | 'slide' | 'none';
  testID?: string;
  children: ReactNode;
}

/**
 * The transparent layer of every dialog, sheet and menu. A modal lies over the whole app, so this one steps aside
 * while another page covers its screen, and is back when the screen is. Its content is unmounted meanwhile.
 */
export function ScreenModal({
  visible,
  label,
  onClose,
  animation = 'fade',
  testID,
  children,
}: ScreenModalProps) {
  const isScreenShown = useIsFocused();
  if (!isScreenShown) return null;
  return (
    <Modal
      transparent
      visible={visible}
      animationType={animation}
      aria-label={label}
      testID={testID}
      onRequestClose={onClose}
      // Phones give a modal no name.
      onShow={() => AccessibilityInfo.announceForAccessibility(label)}
    >
      {/* Android gives a modal a window of its own, which gestures outside of it don't reach. */}
      <GestureHandlerRootView style={styles.fill}>
        <View onAccessibilityEscape={onClose} style={[styles.fill, !visible && styles.leaving]}>
          {children}
        </View>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  leaving: { pointerEvents: 'none' },
});
