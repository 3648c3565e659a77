import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTextStyles } from '../text/useTextStyles';
import { Spacing } from '../tokens';
import { Avatar } from './Avatar';

const FADE_MS = 160;

interface CompactIdentityProps {
  name: string;
  avatarUrl: string | null;
  visible: boolean;
  /** For the header of an agent's app: a small picture, and text that ignores the system's font size. */
  isSmall?: boolean;
}

/** The owner of a page, shown in the top bar once the page's header has scrolled away. */
export function CompactIdentity({ name, avatarUrl, visible, isSmall = false }: CompactIdentityProps) {
  const text = useTextStyles();
  const opacity = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  useEffect(() => {
    opacity.set(withTiming(visible ? 1 : 0, { duration: FADE_MS }));
  }, [opacity, visible]);

  return (
    <Animated.View aria-hidden={!visible} testID="compact-identity" style={[styles.row, fade]}>
      {isSmall ? (
        <Avatar url={avatarUrl} name={null} size={24} tone="ink" />
      ) : (
        <Avatar url={avatarUrl} name={name} size={32} tone="night" />
      )}
      <Text numberOfLines={1} allowFontScaling={!isSmall} style={[text.title, styles.name]}>
        {name}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  name: { flexShrink: 1 },
});
