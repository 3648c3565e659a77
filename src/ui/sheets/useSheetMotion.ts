import { useEffect, useEffectEvent } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const DIM_MS = 200;
const CLOSE_MS = 160;
const OPEN_SPRING = { damping: 22, stiffness: 220, mass: 0.9, overshootClamping: true };
const RETURN_SPRING = { damping: 20, stiffness: 200, mass: 1, overshootClamping: true };
/** How far below its place a sheet starts if its height hasn't been measured yet. */
const UNMEASURED_HEIGHT = 600;
/** Distances in points: where a drag starts, and beyond which letting go closes the sheet. */
const DRAG_START = 8;
const DRAG_TO_CLOSE = 80;

export interface SheetMotionOptions {
  /** False slides the sheet away. */
  isOpen: boolean;
  /** Called by a press beside the sheet and by dragging it down. */
  onClose: () => void;
  /** Called when the sheet has slid away. */
  onClosed?: () => void;
  /** How dark the screen behind it becomes, from 0 to 1. */
  dim?: number;
  /** Duration of the opening; without it, the sheet opens with a spring. */
  openMs?: number;
  closeMs?: number;
  /** How far the sheet slides; by default its own height. */
  travel?: number;
  /** Also fades the sheet, for a `travel` too short to take it off the screen. */
  fades?: boolean;
}

export function useSheetMotion(options: SheetMotionOptions) {
  const { isOpen, onClose, onClosed, dim = 0.32, openMs, closeMs = CLOSE_MS, travel, fades } = options;
  const shown = useSharedValue(0);
  const dimmed = useSharedValue(0);
  const dragged = useSharedValue(0);
  const height = useSharedValue(UNMEASURED_HEIGHT);
  const backdropLook = useAnimatedStyle(() => ({ opacity: dim * dimmed.get() }));
  const blurLook = useAnimatedStyle(() => ({ opacity: dimmed.get() }));
  const sheetLook = useAnimatedStyle(() => ({
    opacity: fades ? shown.get() : 1,
    transform: [{ translateY: (1 - shown.get()) * (travel ?? height.get()) + dragged.get() }],
  }));

  const tellClosed = useEffectEvent(() => onClosed?.());
  useEffect(() => {
    if (isOpen) {
      const opening = { duration: openMs ?? DIM_MS, easing: Easing.out(Easing.cubic) };
      dragged.set(withSpring(0, RETURN_SPRING));
      dimmed.set(withTiming(1, opening));
      shown.set(openMs === undefined ? withSpring(1, OPEN_SPRING) : withTiming(1, opening));
      return;
    }
    const closing = { duration: closeMs, easing: Easing.in(Easing.cubic) };
    const end = () => tellClosed();
    // After a drag, the sheet leaves from where the finger let go.
    cancelAnimation(dragged);
    dimmed.set(withTiming(0, closing));
    shown.set(
      withTiming(0, closing, (finished) => {
        if (finished) scheduleOnRN(end);
      }),
    );
  }, [isOpen, openMs, closeMs, shown, dimmed, dragged]);

  const createDrag = (isEnabled: boolean) =>
    Gesture.Pan()
      .enabled(isEnabled)
      .activeOffsetY(DRAG_START)
      .failOffsetY(-DRAG_START)
      .onChange((event) => {
        dragged.set(Math.max(0, event.translationY));
      })
      .onEnd((event, wasReleased) => {
        if (wasReleased && event.translationY > DRAG_TO_CLOSE) scheduleOnRN(onClose);
        // The parent may decide to keep the sheet open.
        dragged.set(withSpring(0, RETURN_SPRING));
      });

  return {
    backdropLook,
    blurLook,
    sheetLook,
    createDrag,
    setHeight: (measured: number) => height.set(measured),
  };
}
