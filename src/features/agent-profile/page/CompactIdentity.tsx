import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { AgentProfile } from '@/core/records/agents';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';

const FADE_MS = 160;

/** Says in the top bar whose page this is, once the header has scrolled away. */
export function CompactIdentity({ profile, visible }: { profile: AgentProfile; visible: boolean }) {
  const text = useTextStyles();
  const opacity = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  useEffect(() => {
    opacity.set(withTiming(visible ? 1 : 0, { duration: FADE_MS }));
  }, [opacity, visible]);

  return (
    <Animated.View aria-hidden={!visible} testID="compact-identity" style={[styles.row, fade]}>
      <Avatar url={profile.avatarUrl} name={profile.name} size={32} tone="night" />
      <Text numberOfLines={1} style={[text.title, styles.name]}>
        {profile.name}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  name: { flexShrink: 1 },
});
