import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useModalExit } from '@/platform/screens/modalExit';
import { ScreenModal } from './ScreenModal';
import { SheetSurface, type SheetSurfaceProps } from './SheetSurface';

interface BottomSheetProps extends Omit<SheetSurfaceProps, 'isOpen' | 'label'> {
  visible: boolean;
  /** Name for screen readers. */
  label: string;
}

/** A sheet over the screen that renders it. After `visible` turns false it slides away, and then unmounts. */
export function BottomSheet({ visible, label, onClosed, style, ...props }: BottomSheetProps) {
  const [isMounted, setIsMounted] = useState(visible);
  if (visible && !isMounted) setIsMounted(true);
  // Its modal only goes when it has slid away.
  useModalExit(visible);
  if (!isMounted) return null;

  return (
    <ScreenModal visible label={label} animation="none" onClose={props.onClose}>
      <SheetSurface
        {...props}
        isOpen={visible}
        label={null}
        onClosed={() => {
          setIsMounted(false);
          onClosed?.();
        }}
        style={[styles.sheet, style]}
      />
    </ScreenModal>
  );
}

const styles = StyleSheet.create({ sheet: { paddingTop: 16, paddingHorizontal: 20 } });
