/*
 * Animates a clipped frame whose height grows to the measured height of its content. The content
 * hangs from the frame's bottom edge, so its lower end appears first. Until there are children the
 * frame stays at its first length; their first layout starts the feed, and onFed reports its end.
 */
import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PAPER_COLOR } from './paperParts';
import { feedDurationMs, LEADER_LENGTH } from './receiptRules';

interface PaperFeedProps {
  /** How much blank paper sticks out until there is something to print. */
  firstLength: number;
  /** The whole paper shows. */
  onFed: () => void;
  children: ReactNode;
}

/** Pushes its paper out of the slot, lower end first. */
export function PaperFeed({ firstLength, onFed, children }: PaperFeedProps) {
  const shownLength = useSharedValue(firstLength);
  const look = useAnimatedStyle(() => ({ height: shownLength.get() }));
  const measured = useRef(0);

  function feed(length: number) {
    // Differences of up to 1 are ignored: after 400, a layout of 400.6 does nothing.
    if (length <= 0 || Math.abs(length - measured.current) <= 1) return;
    const hasStarted = measured.current > 0;
    measured.current = length;
    // Paper that changes its height later, say when a picture drops out, jumps to the new length.
    // Setting the value cancels a running feed, whose callback then gets finished as false, so
    // onFed must be called here.
    if (hasStarted) {
      shownLength.set(length);
      onFed();
      return;
    }
    const timing = { duration: feedDurationMs(length - firstLength), easing: Easing.linear };
    shownLength.set(
      withTiming(length, timing, (finished) => {
        // The callback runs on the UI thread, and onFed has to be handed back to the React Native
        // thread.
        if (finished) scheduleOnRN(onFed);
      }),
    );
  }

  return (
    <Animated.View style={[styles.frame, look]}>
      {children ? (
        <View style={styles.paper} onLayout={({ nativeEvent }) => feed(nativeEvent.layout.height)}>
          {children}
        </View>
      ) : null}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: PAPER_COLOR, boxShadow: '0 4px 12px rgba(0, 0, 0, 0.1)' },
  paper: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: LEADER_LENGTH },
});
