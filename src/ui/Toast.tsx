import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { appState } from '@/platform/app/appState';
import { useKeyboardAvoidance } from './forms/useKeyboardAvoidance';
import { SpokenText } from './text/SpokenText';
import { Colors, Spacing, Typography } from './tokens';

const SHOW_MS = 2500;
/** What slow readers need for a letter. */
const LETTER_MS = 60;
/** A server's message may have thousands of letters. */
const LONGEST_MS = 8000;
const FADE_MS = 180;
const SLIDE = 12;

export interface ToastProps {
  message: string;
  /** Milliseconds until it starts to hide. A long message stays for as long as it takes to read. */
  duration?: number;
  onHide?: () => void;
  position?: 'center' | 'top';
}

/** A short message over the screen that hides by itself. Screens show it through `useToast`. */
export function Toast({ message, duration = SHOW_MS, onHide, position = 'center' }: ToastProps) {
  const insets = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const keyboard = useKeyboardAvoidance(height);
  const shown = useSharedValue(0);
  const look = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: SLIDE * (shown.get() - 1) }],
  }));

  const stayMs = Math.max(duration, Math.min(message.length * LETTER_MS, LONGEST_MS));
  // The timer runs only in the foreground, so that the user doesn't miss the message.
  const isAppAway =
    useSyncExternalStore(appState.subscribe, appState.current, appState.current) === 'background';

  useEffect(() => {
    if (isAppAway) return undefined;
    shown.set(withTiming(1, { duration: FADE_MS }));
    let isUp = true;
    const end = () => {
      if (isUp) onHide?.();
    };
    const timer = setTimeout(() => {
      shown.set(
        withTiming(0, { duration: FADE_MS }, (finished) => {
          if (finished) scheduleOnRN(end);
        }),
      );
    }, stayMs);
    return () => {
      isUp = false;
      clearTimeout(timer);
    };
  }, [isAppAway, stayMs, onHide, shown]);

  const place =
    position === 'top'
      ? { paddingTop: insets.top + Spacing.sm }
      : {
          justifyContent: 'center' as const,
          paddingTop: insets.top,
          paddingBottom: Math.max(insets.bottom, keyboard.offset),
        };
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, place]}>
      <Animated.View style={[styles.bubble, look]}>
        <SpokenText role="alert" numberOfLines={Math.ceil(3 * fontScale)} style={styles.text}>
          {message}
        </SpokenText>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 9999, alignItems: 'center', pointerEvents: 'none' },
  bubble: {
    maxWidth: '88%',
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.sm,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.82)',
  },
  text: { ...Typography.Body, color: Colors.background, fontSize: 13, lineHeight: 18, textAlign: 'center' },
});
