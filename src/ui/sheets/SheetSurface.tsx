import type { ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { useKeyboardAvoidance } from '../forms/useKeyboardAvoidance';
import { CompatBlurView } from '../surfaces/CompatBlurView';
import { Colors, inkBlackAlpha, sheetShadow } from '../tokens';
import { useDoublePressGuard } from './useDoublePressGuard';
import { useSheetMotion, type SheetMotionOptions } from './useSheetMotion';

/** The least gap between the status bar and a sheet. */
const FREE_ABOVE = 8;

/** What `height` and `spaceBelow` may depend on. */
export interface SheetSurroundings {
  windowHeight: number;
  bottomInset: number;
  isKeyboardUp: boolean;
}

export interface SheetSurfaceProps extends SheetMotionOptions {
  /** Name for screen readers; null within a `ScreenModal`, which has the name. */
  label: string | null;
  /** Desired height, by default the content's. Limited to the room above the keyboard. */
  height?: (surroundings: SheetSurroundings) => number;
  /** Maximum height as a share of the window's, from 0 to 1. Ignored if `height` is given. */
  maxHeightShare?: number;
  /** Blurs the screen behind it with this strength. */
  blur?: number;
  /** Padding below the content, included in the height. */
  spaceBelow?: (surroundings: SheetSurroundings) => number;
  /** Shows a handle, and sets what drags the sheet down: nothing, the handle or the whole sheet. */
  handle?: 'decoration' | 'dragsHandle' | 'dragsSheet';
  /**
   * True while a list in the sheet is scrolled down: dragging then scrolls the list, not the sheet. With the keyboard
   * up, only the handle drags the sheet.
   */
  isContentScrolled?: boolean;
  /** Tells screen readers what a press beside the sheet does. */
  closeAccessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

const usualSpaceBelow = ({ bottomInset, isKeyboardUp }: SheetSurroundings) =>
  isKeyboardUp ? 8 : Math.max(bottomInset, 16);

/**
 * The surface of every sheet. It slides up from the bottom edge and stays above the keyboard. Screens use
 * `BottomSheet`; a route that is itself a sheet renders this.
 */
export function SheetSurface(props: SheetSurfaceProps) {
  const { label, onClose, height, spaceBelow = usualSpaceBelow, handle, isContentScrolled } = props;
  const { t } = useTranslation('common');
  const { closeAccessibilityLabel = t('buttons.close'), style, testID, children } = props;
  const { maxHeightShare = 1, blur } = props;
  const windowHeight = useWindowDimensions().height;
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(windowHeight);
  const { backdropLook, blurLook, sheetLook, createDrag, setHeight } = useSheetMotion(props);
  const guard = useDoublePressGuard(props.isOpen);

  const surroundings = { windowHeight, bottomInset: insets.bottom, isKeyboardUp: keyboard.visible };
  const room = Math.max(0, windowHeight - keyboard.offset - insets.top - FREE_ABOVE);
  const size = height
    ? { height: Math.min(height(surroundings), room) }
    : { maxHeight: Math.min(windowHeight * maxHeightShare, room) };
  const place = { marginBottom: keyboard.offset, paddingBottom: spaceBelow(surroundings) };

  const sheet = (
    <Animated.View
      role={label === null ? undefined : 'dialog'}
      aria-label={label ?? undefined}
      testID={testID}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.sheet, size, place, style, sheetLook]}
    >
      {handle ? (
        <GestureDetector gesture={createDrag(handle !== 'decoration')}>
          <View style={styles.grip}>
            <View style={styles.handle} />
          </View>
        </GestureDetector>
      ) : null}
      {children}
    </Animated.View>
  );

  return (
    <View {...guard} style={styles.layer} accessibilityViewIsModal onAccessibilityEscape={onClose}>
      {blur ? (
        <Animated.View style={[StyleSheet.absoluteFill, blurLook]}>
          <CompatBlurView
            tint="dark"
            intensity={blur}
            androidFallbackColor="transparent"
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      ) : null}
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropLook]} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={closeAccessibilityLabel}
        onPress={onClose}
        // VoiceOver would tap the middle of the backdrop, where the sheet lies.
        onAccessibilityTap={onClose}
        style={StyleSheet.absoluteFill}
      />
      {handle === 'dragsSheet' ? (
        <GestureDetector gesture={createDrag(!isContentScrolled && !keyboard.visible)}>
          {sheet}
        </GestureDetector>
      ) : (
        sheet
      )}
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
