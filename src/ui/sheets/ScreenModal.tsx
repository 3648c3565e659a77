import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { AccessibilityInfo, Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useModalExit } from '@/platform/screens/modalExit';
import { useDoublePressGuard } from './useDoublePressGuard';

interface ScreenModalProps {
  visible: boolean;
  /** Name for screen readers. */
  label: string;
  /** Called by the system's back action. */
  onClose: () => void;
  /** "none" for content with an animation of its own. */
  animation?: 'fade' | 'slide' | 'none';
  testID?: string;
  children: ReactNode;
}

/**
 * The transparent layer of every dialog, sheet and menu. A `Modal` covers the whole app, so this one unmounts
 * with its content while another page covers its screen.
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
  useModalExit(visible && isScreenShown);
  const guard = useDoublePressGuard(visible);
  if (!isScreenShown) return null;
  return (
    <Modal
      transparent
      visible={visible}
      animationType={animation}
      aria-label={label}
      testID={testID}
      onRequestClose={onClose}
      // Native modals ignore `aria-label`.
      onShow={() => AccessibilityInfo.announceForAccessibility(label)}
    >
      {/* On Android a modal is a separate window, which needs a gesture root of its own. */}
      <GestureHandlerRootView style={styles.fill}>
        <View
          {...guard}
          collapsable={false}
          onAccessibilityEscape={onClose}
          style={[styles.fill, !visible && styles.leaving]}
        >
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
