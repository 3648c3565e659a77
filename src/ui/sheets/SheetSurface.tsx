import { useEffect, useEffectEvent, type ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '@/i18n/i18n';
import { useKeyboardAvoidance } from '../forms/useKeyboardAvoidance';
import { Colors, inkBlackAlpha, sheetShadow } from '../tokens';

const CLOSE_MS = 160;
const OPEN_SPRING = { damping: 22, stiffness: 220, mass: 0.9, overshootClamping: true };
/** Where a sheet waits until its height is known: below any of them. */
const UNMEASURED_HEIGHT = 600;
/** What always stays free above a sheet, below the status bar. */
const FREE_ABOVE = 8;
/** A finger counts as dragging after the first of these, and lets go of the sheet for good after the second. */
const DRAG_START = 8;
const DRAG_TO_CLOSE = 80;

export interface SheetSurfaceProps {
  /** Its owner turns this false to let the sheet slide away. */
  isOpen: boolean;
  /** Asked by a press beside the sheet and by dragging it down. */
  onClose: () => void;
  /** The sheet has slid away. */
  onClosed?: () => void;
  /** Its share of the window's height; without it the sheet is as high as its content. */
  heightShare?: number;
  /** Gives the sheet a handle by which it can be dragged down. */
  isDraggable?: boolean;
  /** How dark the screen behind it becomes, from 0 to 1. */
  dim?: number;
  /** Tells screen readers what a press beside the sheet does. */
  closeAccessibilityLabel?: string;
  /** Of the sheet; it brings its own room for the phone's lower edge. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/**
 * The one surface that slides up from the lower edge, above the keyboard while that is up. Within a screen `BottomSheet`
 * shows it; a route that is a sheet draws it by itself.
 */
export function SheetSurface(props: SheetSurfaceProps) {
  const { isOpen, onClose, onClosed, heightShare, isDraggable = false, dim = 0.32, style, children } = props;
  const { t } = useTranslation('common');
  const { closeAccessibilityLabel = t('buttons.close'), testID } = props;
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(window.height);

  const shown = useSharedValue(0);
  const dragged = useSharedValue(0);
  const height = useSharedValue(UNMEASURED_HEIGHT);
  const backdropLook = useAnimatedStyle(() => ({ opacity: dim * shown.get() }));
  const sheetLook = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - shown.get()) * height.get() + dragged.get() }],
  }));

  const tellClosed = useEffectEvent(() => onClosed?.());
  useEffect(() => {
    if (isOpen) {
      dragged.set(withSpring(0, OPEN_SPRING));
      shown.set(withSpring(1, OPEN_SPRING));
      return;
    }
    const end = () => tellClosed();
    shown.set(
      withTiming(0, { duration: CLOSE_MS }, (finished) => {
        if (finished) scheduleOnRN(end);
      }),
    );
  }, [isOpen, shown, dragged]);

  const drag = Gesture.Pan()
    .activeOffsetY(DRAG_START)
    .onChange((event) => {
      dragged.set(Math.max(0, event.translationY));
    })
    .onFinalize((event) => {
      if (event.translationY > DRAG_TO_CLOSE) scheduleOnRN(onClose);
      // Its owner may have a reason to keep it open.
      dragged.set(withSpring(0, OPEN_SPRING));
    });

  const room = Math.max(0, window.height - keyboard.offset - insets.top - FREE_ABOVE);
  const spaceBelow = keyboard.visible ? 8 : Math.max(insets.bottom, 16);
  const size =
    heightShare === undefined
      ? { maxHeight: room }
      : { height: Math.min(Math.round(window.height * heightShare) + spaceBelow, room) };

  return (
    <View style={styles.layer} accessibilityViewIsModal>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropLook]} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={closeAccessibilityLabel}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View
        testID={testID}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
        style={[
          styles.sheet,
          size,
          { marginBottom: keyboard.offset, paddingBottom: spaceBelow },
          style,
          sheetLook,
        ]}
      >
        {isDraggable ? (
          <GestureDetector gesture={drag}>
            <View style={styles.grip}>
              <View style={styles.handle} />
            </View>
          </GestureDetector>
        ) : null}
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  backdrop: { backgroundColor: '#000000', pointerEvents: 'none' },
  sheet: {
    ...sheetShadow,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.background,
  },
  grip: { alignItems: 'center', paddingTop: 8, paddingBottom: 12 },
  handle: { width: 47, height: 4, borderRadius: 2, backgroundColor: inkBlackAlpha(0.16) },
});
