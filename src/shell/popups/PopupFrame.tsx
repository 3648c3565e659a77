/*
 * Draws a card of a given width over a dimming layer. The backdrop is a sibling rendered before
 * the card, so a press beside the card reaches the backdrop and a press on the card doesn't.
 * Backdrop and close button share one handler and one spoken label. Nothing here hides the card:
 * what closing means is up to `onClose`.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { Colors } from '@/ui/tokens';

const MARGIN = 16;

interface PopupFrameProps {
  /** Name for screen readers. */
  label: string;
  width: number;
  /** Scale of the close button, which lies over a calm corner of the picture. */
  scale?: number;
  onClose: () => void;
  closeAccessibilityLabel: string;
  testID?: string;
  children: ReactNode;
}

/** A card centred over the dimmed screen. Its content scrolls if the window is too low. */
export function PopupFrame(props: PopupFrameProps) {
  const { label, width, scale = 1, onClose, closeAccessibilityLabel, testID, children } = props;
  const insets = useSafeAreaInsets();
  // The height between the safe areas, less a margin above and below: a window 800 high with
  // insets of 50 and 30 gives 800 - 50 - 30 - 32 = 688.
  const maxHeight = useWindowDimensions().height - insets.top - insets.bottom - 2 * MARGIN;
  // Without a `testID` the parts get none either, rather than names such as `undefined-close`.
  const part = (name: string) => testID && `${testID}-${name}`;
  return (
    <View style={styles.layer} testID={testID} accessibilityViewIsModal>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={closeAccessibilityLabel}
        onPress={onClose}
        testID={part('backdrop')}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View
        role="dialog"
        aria-label={label}
        style={[styles.card, { width, maxHeight }]}
        testID={part('card')}
      >
        <ScrollView style={styles.content} bounces={false} showsVerticalScrollIndicator={false}>
          {children}
        </ScrollView>
        <CloseButton
          accessibilityLabel={closeAccessibilityLabel}
          onPress={onClose}
          size={40 * scale}
          color="rgba(255, 255, 255, 0.6)"
          crossColor={Colors.text}
          reach={8}
          testID={part('close')}
          style={{ position: 'absolute', left: 24 * scale, top: 24 * scale }}
        />
      </View>
    </View>
  );
}

/**
 * `flexGrow: 0` keeps a short card as low as its content, since a ScrollView grows by default.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: { borderRadius: 24, overflow: 'hidden', backgroundColor: Colors.background },
  content: { flexGrow: 0 },
});
