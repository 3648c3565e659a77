/*
 * Drives a banner's position and opacity from one `phase` state. An effect starts the animations
 * that a phase calls for, and the end of the opacity animation moves things on: to "rest" after
 * entering or settling, or to `onHide` after leaving. While the phase is "held", the effect stands
 * back and the pan gesture writes the same shared values; its end sets a new phase, which gives
 * them back to the effect.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { lookDuring, outcomeOf, UPWARD_TRAVEL } from './bannerDrag';

const SHOWN_MS = 4200;
const SLIDE = { duration: 180 };
const SETTLE_SPRING = { damping: 20, stiffness: 200, mass: 1 };
const ENTER_FROM = -16;
const MIN_LEFTWARD_TRAVEL = 320;
/**
 * A single negative offset recognises movement to the left or up only.
 */
const DRAG_START = -8;

/** "left" and "up": on its way out in that direction. */
type Phase = 'enter' | 'rest' | 'held' | 'settle' | 'left' | 'up';

/** A banner slides in, rests, and leaves by itself or by a swipe; `onHide` runs once it is gone. */
export function useBannerMotion(onHide: () => void) {
  const { width } = useWindowDimensions();
  const [phase, setPhase] = useState<Phase>('enter');
  // A banner moves with the pointer, so a drag ends on it, which a browser takes for a press.
  const [wasDragged, setDragged] = useState(false);
  const opacity = useSharedValue(0);
  const x = useSharedValue(0);
  const y = useSharedValue(ENTER_FROM);
  const touch = useSharedValue({ x: 0, y: 0 });
  const look = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));

  const tellHidden = useEffectEvent(onHide);
  // `width` is a dependency, so a window that changes size during "rest" starts the pause anew.
  useEffect(() => {
    if (phase === 'held') return undefined;
    if (phase === 'rest') {
      const timer = setTimeout(() => setPhase('up'), SHOWN_MS);
      return () => clearTimeout(timer);
    }
    const isLeaving = phase === 'left' || phase === 'up';
    // The phase may have changed before this call arrives from the UI thread, so only the phase
    // that started the animation may turn to "rest".
    const next = () => (isLeaving ? tellHidden() : setPhase((now) => (now === phase ? 'rest' : now)));
    const onEnd = (finished?: boolean) => {
      'worklet';
      // An animation that was cancelled or replaced ends with `finished` false and must not
      // advance the phase.
      if (finished) scheduleOnRN(next);
    };
    const move = (to: number, callback?: typeof onEnd) =>
      phase === 'settle' ? withSpring(to, SETTLE_SPRING, callback) : withTiming(to, SLIDE, callback);
    x.set(move(phase === 'left' ? -Math.max(width, MIN_LEFTWARD_TRAVEL) : 0));
    y.set(move(phase === 'up' ? -UPWARD_TRAVEL : 0));
    // Only opacity carries the callback, so one phase reports one end instead of three.
    opacity.set(move(isLeaving ? 0 : 1, onEnd));
    return undefined;
  }, [phase, width, opacity, x, y]);

  const isLeaving = phase === 'left' || phase === 'up';
  // Leaving is final: a late "held" or "settle" can't call the banner back.
  const turnTo = (next: Phase) => setPhase((now) => (now === 'left' || now === 'up' ? now : next));
  const hold = () => {
    setDragged(true);
    turnTo('held');
  };
  const drag = Gesture.Pan()
    .enabled(!isLeaving)
    .activeOffsetX(DRAG_START)
    .activeOffsetY(DRAG_START)
    .onBegin(({ absoluteX, absoluteY }) => {
      touch.set({ x: absoluteX, y: absoluteY });
      // Reset on each touch, or a plain press after a drag would still count as dragged.
      scheduleOnRN(setDragged, false);
    })
    .onStart(() => {
      for (const value of [opacity, x, y]) cancelAnimation(value);
      scheduleOnRN(hold);
    })
    .onChange((event) => {
      const held = lookDuring(event, width);
      x.set(held.x);
      y.set(held.y);
      opacity.set(held.opacity);
    })
    .onEnd((event, wasReleased) => {
      // The translation counts only from where the drag was recognised.
      const translationX = event.absoluteX - touch.get().x;
      // Touched at y 100 and released at y 40, this gives -60, including the stretch before
      // recognition.
      const translationY = event.absoluteY - touch.get().y;
      const outcome = outcomeOf({ ...event, translationX, translationY });
      scheduleOnRN(turnTo, wasReleased ? outcome : 'settle');
    });

  return { look, drag, wasDragged };
}
