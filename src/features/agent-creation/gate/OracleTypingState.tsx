import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useTranslation } from '@/i18n/i18n';
import { Avatar } from '@/ui/people/Avatar';
import { InkBlack, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

const DOT_DELAYS_MS = [0, 200, 400];
const FADE_MS = 400;
const RESTING_OPACITY = 0.28;

interface OracleTypingStateProps {
  agentAvatarUrl: string | null;
  agentName: string | null;
  /** "empty" fills a conversation without messages, "inline" stands above the composer. */
  variant?: 'empty' | 'inline';
}

export function OracleTypingState({ agentAvatarUrl, agentName, variant = 'empty' }: OracleTypingStateProps) {
  const { t } = useTranslation('common');
  const isInline = variant === 'inline';
  return (
    <View
      accessible
      role="status"
      aria-label={`${agentName ?? ''} ${t('states.typing')}`.trim()}
      testID={isInline ? 'oracle-typing-inline' : 'oracle-typing-state'}
      style={isInline ? styles.inline : styles.empty}
    >
      <Avatar url={agentAvatarUrl} name={null} size={isInline ? 28 : 88} tone="ink" />
      <View style={[styles.bubble, isInline && styles.smallBubble]}>
        {DOT_DELAYS_MS.map((delayMs) => (
          <TypingDot key={delayMs} delayMs={delayMs} />
        ))}
      </View>
    </View>
  );
}

/** Waits anew in every round, so the dots drift in and out of step. */
function TypingDot({ delayMs }: { delayMs: number }) {
  const opacity = useSharedValue(RESTING_OPACITY);
  const look = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  useEffect(() => {
    const rise = withTiming(1, { duration: FADE_MS, easing: Easing.out(Easing.quad) });
    const fall = withTiming(RESTING_OPACITY, { duration: FADE_MS, easing: Easing.in(Easing.quad) });
    opacity.set(withRepeat(withSequence(withDelay(delayMs, rise), fall), -1));
    return () => cancelAnimation(opacity);
  }, [opacity, delayMs]);
  return <Animated.View style={[styles.dot, look]} />;
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18, pointerEvents: 'none' },
  inline: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.lg,
    paddingBottom: Spacing.sm,
  },
  bubble: {
    flexDirection: 'row',
    gap: 6,
    paddingHorizontal: Spacing.xl,
    paddingVertical: Spacing.lg,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.07),
  },
  smallBubble: { paddingHorizontal: Spacing.md, paddingVertical: 10 },
  dot: { width: 8, height: 8, borderRadius: Radius.pill, backgroundColor: InkBlack },
});
