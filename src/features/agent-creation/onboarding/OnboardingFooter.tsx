/*
 * Draws the bar under a step, with a primary button and, where asked, a back button to its left.
 * The caller decides labels and states, while the footer itself only animates the primary button's
 * width and holds back repeated presses. When showBackButton changes, the target width is worked
 * out anew and the shared width glides to it as the back button fades in or out.
 */
import { useEffect } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { DOUBLE_PRESS_MS, useCommand } from '@/core/commands/commands';
import { wait } from '@/core/commands/wait';
import { FittedText } from '@/platform/text/FittedText';
import { ArrowLeftIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { STEP_MARGIN } from './steps/stepProps';

/**
 * Also the width of the back button, which with the pill radius makes it a circle.
 */
const BUTTON_HEIGHT = 48;
const MAX_WIDTH_BESIDE_BACK = 237;
/**
 * The back button fades in from 100 to 220 ms, so it is fully visible only after this resize has
 * ended.
 */
const RESIZE_MS = 180;
const FADE_MS = 120;
/** The primary button makes room first. */
const FADE_IN_DELAY_MS = 100;

interface OnboardingFooterProps {
  primaryLabel: string;
  primaryDisabled: boolean;
  /**
   * Only announced through aria-busy; presses are stopped by primaryDisabled.
   */
  primaryBusy?: boolean;
  showBackButton: boolean;
  backAccessibilityLabel: string;
  onPrimaryPress: () => void;
  onBackPress: () => void;
}

/**
 * Supposing a gap of 16, a full width of 350 would leave 286 beside the back button and is capped
 * at 237, while 280 leaves 216. The floor of 0 keeps a very narrow window from giving a negative
 * width.
 */
function primaryWidth(windowWidth: number, showBackButton: boolean): number {
  const full = windowWidth - 2 * STEP_MARGIN;
  return Math.max(
    0,
    showBackButton ? Math.min(MAX_WIDTH_BESIDE_BACK, full - BUTTON_HEIGHT - Spacing.lg) : full,
  );
}

export function OnboardingFooter(props: OnboardingFooterProps) {
  const { primaryLabel, primaryDisabled, primaryBusy = false, showBackButton } = props;
  const face = useTextFace();
  const targetWidth = primaryWidth(useWindowDimensions().width, showBackButton);
  // Starts at the target, so the first render shows the final width without a glide.
  const width = useSharedValue(targetWidth);
  const frame = useAnimatedStyle(() => ({ width: width.get() }));
  useEffect(() => width.set(withTiming(targetWidth, { duration: RESIZE_MS })), [width, targetWidth]);

  // The second of two quick taps would answer the next step.
  const pressPrimary = useCommand(async () => {
    // The step changes at once; the wait after it only keeps the command running, and the button
    // is disabled as long as running has an entry.
    props.onPrimaryPress();
    await wait(DOUBLE_PRESS_MS);
  });

  return (
    <View style={styles.band}>
      {showBackButton ? (
        <Animated.View
          entering={FadeIn.duration(FADE_MS).delay(FADE_IN_DELAY_MS)}
          exiting={FadeOut.duration(FADE_MS)}
        >
          <Pressable
            role="button"
            aria-label={props.backAccessibilityLabel}
            hitSlop={8}
            onPress={props.onBackPress}
            style={({ pressed }) => [styles.button, styles.back, pressed && styles.pressed]}
          >
            <ArrowLeftIcon size={22} color={Colors.text} />
          </Pressable>
        </Animated.View>
      ) : null}
      <Animated.View style={[styles.primaryFrame, frame]}>
        <Pressable
          role="button"
          aria-disabled={primaryDisabled}
          aria-busy={primaryBusy}
          disabled={primaryDisabled || pressPrimary.running.size > 0}
          onPress={() => void pressPrimary()}
          style={({ pressed }) => [
            styles.button,
            styles.primary,
            primaryDisabled ? styles.disabled : pressed && styles.pressed,
          ]}
        >
          <FittedText minimumFontScale={0.82} style={[styles.label, face('500')]}>
            {primaryLabel}
          </FittedText>
        </Pressable>
      </Animated.View>
    </View>
  );
}

/**
 * The primary frame is absolute and pinned to the right, so it grows and shrinks at its left edge
 * without moving the back button.
 */
const styles = StyleSheet.create({
  band: { height: 60, flexDirection: 'row', alignItems: 'center', marginHorizontal: STEP_MARGIN },
  button: { height: BUTTON_HEIGHT, justifyContent: 'center', borderRadius: Radius.pill },
  back: { width: BUTTON_HEIGHT, alignItems: 'center', backgroundColor: inkBlackAlpha(0.05) },
  primaryFrame: { position: 'absolute', right: 0 },
  primary: { paddingHorizontal: Spacing.lg, backgroundColor: Colors.text },
  disabled: { backgroundColor: inkBlackAlpha(0.4) },
  pressed: { opacity: 0.72 },
  label: { ...Typography.Body, color: '#FFFFFF', textAlign: 'center' },
});
