import { useState } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SheetSurface, type SheetSurfaceProps } from './SheetSurface';

interface BottomSheetProps extends Omit<SheetSurfaceProps, 'isOpen'> {
  visible: boolean;
}

/** A sheet over the screen that holds it. It stays until its owner hides it, and leaves once it has slid away. */
export function BottomSheet({ visible, onClosed, style, ...props }: BottomSheetProps) {
  const [isMounted, setIsMounted] = useState(visible);
  if (visible && !isMounted) setIsMounted(true);
  if (!isMounted) return null;

  return (
    <Modal transparent animationType="none" onRequestClose={props.onClose}>
      {/* Android gives a modal a window of its own, which gestures outside of it don't reach. */}
      <GestureHandlerRootView style={styles.window}>
        <SheetSurface
          {...props}
          isOpen={visible}
          onClosed={() => {
            setIsMounted(false);
            onClosed?.();
          }}
          style={[styles.sheet, style]}
        />
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  sheet: { paddingTop: 16, paddingHorizontal: 20 },
});
