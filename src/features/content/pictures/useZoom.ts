import { useEffect, useEffectEvent, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clampOffset, type Size } from './previewRules';

const MIN_SCALE = 1;
const DOUBLE_TAP_SCALE = 2.4;
const MAX_SCALE = 4;
const ZOOM_EPSILON = 0.01;
const LONG_PRESS_MS = 480;
const TAP_MS = 260;
/** Without a limit two quick strokes over a zoomed picture would count as a double tap. */
const TAP_DISTANCE = 32;

export interface ZoomOptions extends Size {
  isActive: boolean;
  onZoomChange: (isZoomed: boolean) => void;
  onLongPressSave: () => void;
}

/** The gestures of one page. They run on the animation thread, which tells React only when the zoom begins or ends. */
export function useZoom({ width, height, isActive, onZoomChange, onLongPressSave }: ZoomOptions) {
  const [isZoomed, setIsZoomed] = useState(false);
  const isZoomedShared = useSharedValue(false);
  const scale = useSharedValue(MIN_SCALE);
  const scaleStart = useSharedValue(MIN_SCALE);
  const translateX = useSharedValue(0);
  const translateY = useSharedValue(0);
  const translateStartX = useSharedValue(0);
  const translateStartY = useSharedValue(0);

  const syncZoomState = (zoomed: boolean) => {
    setIsZoomed(zoomed);
    onZoomChange(zoomed);
  };
  const report = (reachedScale: number) => {
    'worklet';
    const zoomed = reachedScale > MIN_SCALE + ZOOM_EPSILON;
    if (zoomed === isZoomedShared.get()) return;
    isZoomedShared.set(zoomed);
    scheduleOnRN(syncZoomState, zoomed);
  };
  const centreAt = (target: number, isAnimated: boolean) => {
    'worklet';
    scale.set(isAnimated ? withTiming(target) : target);
    translateX.set(isAnimated ? withTiming(0) : 0);
    translateY.set(isAnimated ? withTiming(0) : 0);
    report(target);
  };
  const moveTo = (x: number, y: number) => {
    'worklet';
    translateX.set(clampOffset(x, width, scale.get()));
    translateY.set(clampOffset(y, height, scale.get()));
  };

  const zoomOut = useEffectEvent(() => {
    if (isZoomed || scale.get() > MIN_SCALE) centreAt(MIN_SCALE, true);
  });
  useEffect(() => {
    if (!isActive) zoomOut();
  }, [isActive, isZoomed]);

  const pinch = Gesture.Pinch()
    .onStart(() => {
      scaleStart.set(scale.get());
    })
    .onUpdate((event) => {
      scale.set(Math.min(MAX_SCALE, Math.max(MIN_SCALE, scaleStart.get() * event.scale)));
      moveTo(translateX.get(), translateY.get());
    })
    .onEnd(() => {
      report(scale.get());
    });
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .minDistance(2)
    .onStart(() => {
      translateStartX.set(translateX.get());
      translateStartY.set(translateY.get());
    })
    .onUpdate((event) => {
      moveTo(translateStartX.get() + event.translationX, translateStartY.get() + event.translationY);
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDuration(TAP_MS)
    .maxDistance(TAP_DISTANCE)
    .onEnd((_, hasSucceeded) => {
      if (hasSucceeded) centreAt(scale.get() > MIN_SCALE + ZOOM_EPSILON ? MIN_SCALE : DOUBLE_TAP_SCALE, true);
    });
  const longPress = Gesture.LongPress()
    .enabled(!isZoomed)
    .minDuration(LONG_PRESS_MS)
    .maxDistance(12)
    .onStart(() => {
      scheduleOnRN(onLongPressSave);
    });

  const zoomLook = useAnimatedStyle(() => ({
    transform: [{ translateX: translateX.get() }, { translateY: translateY.get() }, { scale: scale.get() }],
  }));

  return {
    isZoomed,
    zoomLook,
    gesture: Gesture.Race(longPress, Gesture.Exclusive(doubleTap, Gesture.Simultaneous(pinch, pan))),
    resetZoom: () => centreAt(MIN_SCALE, false),
  };
}
