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
/** Where a sheet waits until its height is known: below any of them. */
const UNMEASURED_HEIGHT = 600;
/** A finger counts as dragging after the first of these, and lets go of the sheet for good after the second. */
const DRAG_START = 8;
const DRAG_TO_CLOSE = 80;

export interface SheetMotionOptions {
  /** Its owner turns this false to let the sheet slide away. */
  isOpen: boolean;
  /** Asked by a press beside the sheet and by dragging it down. */
  onClose: () => void;
  /** The sheet has slid away. */
  onClosed?: () => void;
  /** How dark the screen behind it becomes, from 0 to 1. */
  dim?: number;
  /** Without it the sheet springs up. */
  openMs?: number;
  closeMs?: number;
  /** From how far below it comes; its own height unless given. */
  travel?: number;
  /** It fades in and out as it moves, for a `travel` too short to take it off the screen. */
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
    // A sheet that was dragged away leaves from where the finger let go.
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
        // Its owner may have a reason to keep it open.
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
